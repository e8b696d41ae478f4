using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Npcs;

public class FriendLetterTests
{
    [Theory]
    [InlineData("Gameplay", 8, "_letter_Reme_triumph_")]
    [InlineData("Recipe", 5, "_letter_Reme_own_")]
    [InlineData("Recipe", 2, "_letter_Reme_flop_")]
    public void A_friend_writes_about_a_video_once_a_day(string screenplay, int score, string occasion)
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        TimeManager.get.CheatForceSetTime(20.3f);
        DataManager.get.db.Clipcaster.GetByID(ClipcasterID.Reme)!.relation_level = SocialRelationLevel.Buddy;
        var video = new Video { screenplay = screenplay, score = score };
        Publish(game, video);
        Publish(game, video);

        var letter = Assert.Single(Letters);
        Assert.Equal(ClipcasterID.Reme, letter.owner);
        Assert.StartsWith(occasion, letter.text);
    }

    [Fact]
    public void Who_knows_about_a_triumph_writes_of_its_subject_every_other_time()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        DataManager.get.db.Clipcaster.GetByID(ClipcasterID.Reme)!.relation_level = SocialRelationLevel.Buddy;
        for (int day = 20; day < 24; day++)
        {
            TimeManager.get.CheatForceSetTime(day + 0.3f);
            Publish(game, new Video { screenplay = "Recipe", score = 8 });
        }
        Assert.Equal((2, 2), (Letters.Count(IsOwn), Letters.Count(letter => !IsOwn(letter))));
        Assert.Distinct(Letters.Select(letter => letter.text));

        static bool IsOwn(Notification letter) => letter.text.Contains("_own_");
    }

    [Fact]
    public void Who_posts_about_no_kind_of_video_writes_of_a_place_of_theirs_and_not_the_same_for_two_weeks()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        foreach (var friend in new[] { ClipcasterID.Edgar, ClipcasterID.Alcaldesa })
            DataManager.get.db.Clipcaster.GetByID(friend)!.relation_level = SocialRelationLevel.Buddy;
        var video = new Video { screenplay = "FirstVlog", score = 5 };
        DataManager.get.db.Video.Save(video);
        DataManager.get.db.VideoTrend.Save(new VideoTrend { id_video = video.id, trend = TrendName.Buenaluz });
        TimeManager.get.CheatForceSetTime(20.3f);
        Publish(game, video);
        Assert.Empty(Letters);
        DataManager.get.db.VideoTrend.Save(new VideoTrend { id_video = video.id, trend = TrendName.Lighthouse });
        for (int day = 21; day < 34; day++)
        {
            TimeManager.get.CheatForceSetTime(day + 0.3f);
            Publish(game, video);
        }
        Assert.Equal(["_letter_Edgar_own_1", "_letter_Edgar_own_2"], Letters.Select(letter => letter.text).Order());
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
        Publish(game, new Video { screenplay = "Recipe", score = 8 });
        string letter = NotificationManager.get.GetNotifications(NotificationQueueType.NotificationHUD).Single(news => news.owner == ClipcasterID.Runa).text;
        Assert.Single(game.TalkTo(ClipcasterID.Runa));

        game.Visit(SceneType.Shop_Lumen, 11, day: 23);
        var others = Wordings.Of("_letter_Runa_triumph_").Except([letter]).Select(words => LocaleManager.getLiteral(words));
        Assert.Contains(game.TalkTo(ClipcasterID.Runa)[0], others);
        Assert.Single(game.TalkTo(ClipcasterID.Runa));
    }

    static List<Notification> Letters =>
        NotificationManager.get.GetNotifications(NotificationQueueType.NotificationHUD).FindAll(message => message.text.StartsWith("_letter_"));

    static void Publish(TestGame game, Video video) =>
        game.Assets.Load<VideoStatusChangedEvent>("VideoPublished")!.Broadcast(new VideoStatusChangedEventData(video));
}
