using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Npcs;

public class FriendLetterTests
{
    [Theory]
    [InlineData(8, "_letter_Reme_triumph_")]
    [InlineData(5, "_letter_Reme_own_")]
    [InlineData(2, "_letter_Reme_flop_")]
    public void A_friend_writes_about_a_video_once_a_day(int score, string occasion)
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        TimeManager.get.CheatForceSetTime(20.3f);
        DataManager.get.db.Clipcaster.GetByID(ClipcasterID.Reme)!.relation_level = SocialRelationLevel.Buddy;
        var recipe = new Video { screenplay = "Recipe", score = score };

        var published = game.Assets.Load<VideoStatusChangedEvent>("VideoPublished")!;
        published.Broadcast(new VideoStatusChangedEventData(recipe));
        published.Broadcast(new VideoStatusChangedEventData(recipe));

        var letter = Assert.Single(Letters());
        Assert.Equal(ClipcasterID.Reme, letter.owner);
        Assert.StartsWith(occasion, letter.text);

        static IEnumerable<Notification> Letters() =>
            NotificationManager.get.GetNotifications(NotificationQueueType.NotificationHUD).Where(message => message.text.StartsWith("_letter_"));
    }

    [Fact]
    public void The_street_has_seen_a_known_channels_newest_video()
    {
        using var game = TestGame.Start("Scenes/Street_CityCenter");
        var data = DataManager.get;
        Assert.DoesNotContain("Soup", Say());
        data.db.Video.Save(
            new Video
            {
                title = "Stew",
                publish_time = -3,
                state = VideoPublishState.Ended,
            }
        );
        data.db.Video.Save(
            new Video
            {
                title = "Soup",
                publish_time = 0,
                state = VideoPublishState.Published,
            }
        );
        Assert.DoesNotContain("Soup", Say());
        data.vidoraChannel.AddFollowers(1_000);
        Assert.Contains("“Soup”", Say());
        // The card of the morning has promised a word on the player's shoes.
        while (Wordings.Next("_ui_luck_2") != "_ui_luck_2_11") { }
        Assert.Contains("Lovely shoes! Both of them!", new[] { Say(), Say() });

        string Say()
        {
            GameStateDialogue.LaunchDialogue(
                game.Assets.Load<DialogueGraph>("talk_passerby"),
                ClipcasterID.None,
                body: NPCManager.get.randomNPC.People[0].charBase
            );
            game.PlayUntil(() => game.IsTalking, atMost: 6);
            return game.ReadTalk().Single();
        }
    }

    [Fact]
    public void Who_wrote_comes_back_to_it_in_the_next_days_first_talk()
    {
        using var game = TestGame.StartAt(SceneType.Shop_Lumen, 11, day: 22);
        DataManager.get.db.Clipcaster.GetByID(ClipcasterID.Runa)!.relation_level = SocialRelationLevel.Buddy;
        game.Assets.Load<VideoStatusChangedEvent>("VideoPublished")!.Broadcast(new VideoStatusChangedEventData(new Video { screenplay = "Recipe", score = 8 }));
        string letter = NotificationManager.get.GetNotifications(NotificationQueueType.NotificationHUD).Single(news => news.owner == ClipcasterID.Runa).text;
        Assert.Single(game.TalkTo(ClipcasterID.Runa));

        game.Visit(SceneType.Shop_Lumen, 11, day: 23);
        string other = LocaleManager.getLiteral(letter.EndsWith('1') ? "_letter_Runa_triumph_2" : "_letter_Runa_triumph_1");
        Assert.Equal(other, game.TalkTo(ClipcasterID.Runa)[0]);
        Assert.Single(game.TalkTo(ClipcasterID.Runa));
    }
}
