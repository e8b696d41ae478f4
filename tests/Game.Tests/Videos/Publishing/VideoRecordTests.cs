using Clipcaster.Game.Career;
using Clipcaster.Game.Channels;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Tests.Videos;

public class VideoRecordTests
{
    [Fact]
    public void Pins_are_shared_between_both_sides_and_vary_by_one()
    {
        using var game = TestGame.Empty();
        var clip = new VideoClip();
        var totals = new HashSet<int>();
        for (int i = 0; i < 100; i++)
        {
            clip.GeneratePins(4);
            Assert.Matches("^[01]{3},[01]{3}$", $"{clip.connections_in},{clip.connections_out}");
            totals.Add((clip.connections_in + clip.connections_out).Count(pin => pin == '1'));
        }
        Assert.Equal([3, 4, 5], totals.Order());
        Assert.Equal(1, VideoClipDAO.GetConnectionScore(new() { connections_out = "110" }, new() { connections_in = "101" }));
    }

    [Theory]
    [InlineData("100", "001", "100")]
    [InlineData("010", "001", "010")]
    [InlineData("100", "011", "110")]
    [InlineData("101", "011", "011")]
    [InlineData("000", "010", "001")]
    public void In_the_first_take_neighbours_that_have_pins_meet(string left, string right, string turned)
    {
        var clip = new VideoClip { connections_in = right };
        clip.TurnPinsTowards(new() { connections_out = left });
        Assert.Equal(turned, clip.connections_in);
    }

    [Fact]
    public void An_effect_remembers_what_it_first_replaced()
    {
        var clip = new VideoClip { effect_data = "{}" };
        VideoEffectUtility.AddEffect(clip, VideoEffect.Postpro, 6);
        VideoEffectUtility.AddEffect(clip, VideoEffect.OutBumper, "010");
        VideoEffectUtility.AddEffect(clip, VideoEffect.Postpro, 9);
        Assert.Equal(
            """{"Effects":[{"Effect":1,"IsActive":true,"DataInt":6,"DataStr":""},{"Effect":2,"IsActive":true,"DataInt":0,"DataStr":"010"}]}""",
            clip.effect_data
        );

        VideoEffectUtility.RemoveEffect(clip, VideoEffect.Postpro);
        Assert.Equal((VideoEffect.OutBumper, null), (clip.effect, VideoEffectUtility.GetEffectData(clip, VideoEffect.Postpro)));
    }

    [Fact]
    public void The_editors_badge_takes_its_percent_off_an_effect()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var db = DataManager.get.db;
        db.Load(
            "###Badges\nid\tbadge_type\ttier\tvalue\t\n999\tEditor\t9\t20\t\n\n###VideoEffectBalance\nid\teffect\tpurchase_cost\t\n2\tOutBumper\t150\t\n\n"
        );
        db.CurrentBadges.Save(new CurrentBadges { badge_type = BadgeType.Editor, current_tier = 9 });
        Assert.Equal(120, VideoEffectUtility.GetEffectPurchaseCost(VideoEffect.OutBumper));
    }

    [Fact]
    public void A_clip_never_gets_the_id_of_a_picture_that_the_album_keeps()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        DataManager.get.db.TrendVariation.Save(new TrendVariation { image_section = "VideoClip", image_id = "VideoClip_41_0" });
        Assert.Equal(42, VideoClip.GetUniqueId());
    }

    [Fact]
    public void Recordings_rise_with_the_deck_and_streams_with_practice()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var db = DataManager.get.db;
        var screenplay = Screenplay.Load("JustChatting")!;
        var locked = ReactionUnlockedDAO.Cards.FindAll(card => !db.ReactionUnlocked.IsUnlocked(card.Name));
        foreach (var card in locked.Where(card => card.isTalentReaction).Concat(locked.Where(card => !card.isTalentReaction).Take(14)))
            db.ReactionUnlocked.UnlockReaction(card);
        db.ScreenplayDiscovery.IncrementNumVideos(screenplay, 50);
        Assert.Equal((1, 1), (screenplay.CurrentLevel!.level, db.ScreenplayDiscovery.GetByID("JustChatting")!.level));
        db.ReactionUnlocked.UnlockReaction(locked.Last(card => !card.isTalentReaction));
        Assert.Equal(2, screenplay.CurrentLevel!.level);

        screenplay.channelType = ChannelType.streemo;
        db.ScreenplayDiscovery.IncrementNumVideos(screenplay, 1);
        Assert.Equal(3, screenplay.CurrentLevel!.level);
    }
}
