using Clipcaster.Engine.Input;
using Clipcaster.Game.Career;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Items;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Missions;

[Collection(LongestFirst.Long)]
public class WholeStoryTests
{
    static DataManager Data => DataManager.get;

    [Fact]
    public void The_chain_leads_to_the_credits_with_a_reload_after_every_mission()
    {
        using var game = StartAfter("onboarding_live");
        var you = new StoryRunner(game) { Choice = "It's yours. Nobody has a copy." };
        Data.db.Variable.SetVariable(DepotVariables.Open, 0);
        Data.db.Variable.SetVariable("archive_open", 0);

        foreach (var (index, date) in Clerk(game).chain.Where(date => date.followers > 0).Index())
        {
            game.ExpectOnHUD($"We find out at {LocaleManager.formatNumber(date.followers)} followers");
            // By turns the slow player's day comes and the quick player's followers do.
            if (index % 2 == 0)
                you.Day = date.day % 7 == 0 ? date.day : date.day - 1;
            else
                Data.vidoraChannel.AddFollowers(date.followers - Data.vidoraChannel.followers);
            you.Visit(SceneType.Home_Basic, 9);
            you.Raise("HourChanged");
            you.Finish(date.mission.Name, step => Do(game, you, $"{date.mission.Name} {step}"));
            if (date.mission.Name == "story_premiere")
                break;
            you.Visit(SceneType.Home_Basic, 9);
            game.Reload();
        }

        Assert.IsType<UICredits>(UIManager.get.currentScreen);
        game.PlayUntil(() => game.IsTalking, atMost: 200, what: "The drone's last word");
        you.Settle();
        Assert.Equal((5, 1), (Data.db.Variable.GetVariable("medal_fifths"), Data.db.Variable.GetVariable("kathia_is_home")));
        Assert.All(
            ReactionUnlockedDAO.Cards.Where(card => card.Name.StartsWith("Story")),
            card => Assert.NotNull(Data.db.ReactionUnlocked.First(row => row.reaction_name == card.Name))
        );
        Assert.True(Data.inventory.HasItemInAnySpace(new ItemID("item_dronefeature_idealist")));
        Assert.All(MissionManager.get.GetTrackedMissions(), mission => Assert.Equal(Game.Logic.MissionType.Secondary, mission.missionType));
        GameStateManager.get.ChangeGameState(MissionStates.Log);
        game.WaitForScreen<UIQuests>();
        Assert.True(game.Shows("The story is told. What comes next is up to you."));
    }

    [Fact]
    public void Whoever_presses_on_when_Kathia_asks_about_her_reel_can_still_choose()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Data.db.Variable.SetVariable("first_talk_to_katzia", 1);
        game.Give("item_usb_ancla_reel");
        var mission = game.OpenMission("story_third_reel");
        mission.SetProgress(mission.FindStep("choose"));
        game.Visit(SceneType.Bar_Ancla, 21);
        game.TalkTo(ClipcasterID.Kathia);
        for (int presses = 0; game.IsTalking && presses < 100; presses++)
            game.PressAll(0.1f, Key.Space);
        Assert.Equal(("choose", 1), (mission.CurrentStep?.id, game.Count("item_usb_ancla_reel")));
    }

    [Fact]
    public void The_third_reel_can_be_sold_instead_even_after_it_was_thrown_away()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var you = new StoryRunner(game) { Choice = "People should see it. I'm publishing it.", Day = 3 };
        Data.db.Variable.SetVariable("first_talk_to_katzia", 1);
        Screenplay.Load("LostReels")!.Discover();
        game.OpenMission("story_third_reel");
        you.Finish(
            "story_third_reel",
            step =>
            {
                Data.inventory.RemoveAnyItem(new ItemID("item_usb_ancla_reel"), InventorySpace.Bag, 1);
                you.Visit(SceneType.Home_Basic, 12);
                Assert.Equal(1, game.Count("item_usb_ancla_reel"));
                PublishReel(game, you, stick: null);
                game.ExpectOnHUD("It only lacked the film");
                game.ExpectStep("story_third_reel", "publish");
                PublishReel(game, you, "item_usb_ancla_reel");
            }
        );
        Assert.True(Data.inventory.HasItemInAnySpace(new ItemID("item_dronefeature_hedonist")));
        Assert.True(Data.progress.KarmaLevel < 0);
    }

    [Fact]
    public void The_second_reel_is_enough_however_long_ago_the_first_was_published()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var mission = game.OpenMission("story_reels");
        mission.SetProgress(mission.FindStep("first"));
        Publish(TrendName.BeachReel).DeleteVideo(Data.db, soft: false);
        Publish(TrendName.BeachReel);
        game.ExpectStep("story_reels", "second");
        Data.db.Video.Fill().ForEach(video => video.DeleteVideo(Data.db, soft: false));
        Publish(TrendName.GardenReel);
        game.ExpectStep("story_reels", "third");

        static Video Publish(TrendName reel)
        {
            var video = new Video { screenplay = "LostReels", state = VideoPublishState.Project };
            Data.db.Video.Save(video);
            Data.db.VideoTrend.Save(new VideoTrend { id_video = video.id, trend = reel });
            Data.videosQueue.PublishVideo(video);
            return video;
        }
    }

    static StoryClerkLogic Clerk(TestGame game) => game.Assets.Load<StoryClerkLogic>("story_clerk")!;

    /// <summary>A game in which the chain is done up to this mission, and so is all that stands beside it.</summary>
    static TestGame StartAfter(string last)
    {
        var game = TestGame.Start("Scenes/Home_Basic");
        var clerk = Clerk(game);
        Data.db.MissionState.DeleteData(row => row.complete);
        foreach (var date in clerk.chain.Take(clerk.chain.FindIndex(date => date.mission.Name == last) + 1).Concat(clerk.asides))
            Data.db.MissionState.Save(
                new MissionState
                {
                    mission_name = date.mission.Name,
                    complete = true,
                    successful = true,
                }
            );
        game.Give("item_scooter_permit", InventorySpace.Wallet);
        game.OpenMission(clerk.Name);
        return game;
    }

    static void PublishReel(TestGame game, StoryRunner you, string? stick)
    {
        var player = new Newcomer(game);
        if (stick != null)
            player.FromBag(stick, "Take in hand");
        player.UseComputer(Key.Space);
        player.Record("LostReels");
        // For Kathia, later on.
        game.Give("item_food_bun");
        you.PublishAll();
    }

    internal static void Do(TestGame game, StoryRunner you, string step)
    {
        switch (step)
        {
            case "story_skip_it square":
                you.RecordAt("SpotFountain", "FirstVlog");
                break;
            case "story_skip_it centre":
                you.RecordAt("SpotTramStop", "FirstVlog");
                break;
            case "story_skip_it port":
                you.RecordAt("SpotQuay", "FirstVlog");
                break;
            case "story_skip_it publish" or "story_voices publish":
                you.PublishAll();
                break;
            case "story_depot terminal":
                Build(() => Data.network.AddUpgradeToBuild(NetworkUpgradeId.VideoTerminal), "builders");
                break;
            case "story_voices edgar" or "story_voices balta" or "story_voices reme":
                var seat = game.Scenes.FindObject("SpotTerrace")!.GetInChildren<NPCSpawner>()!;
                var guest = seat.GetNPCSpawnedCharacterBase()!;
                // The stranger who stands there on other days has made room.
                Assert.Null(seat.Object.GetInChildren<CharacterBase>());
                Assert.EndsWith(guest.Get<StoryNPCController>()!.ClipcasterId.ToString(), step, StringComparison.OrdinalIgnoreCase);
                you.RecordAt("SpotTerrace", "Interview");
                break;
            case "story_shelf read":
                new Newcomer(game).FromBag("item_unique_overdue_book", "Read");
                game.Press(Key.Escape);
                game.Play(0.5f);
                game.WaitForScreen<UIInventory>();
                game.Press(Key.Escape);
                break;
            case "story_shelf clock":
                you.Photograph("TownClock");
                break;
            case "story_shelf roses":
                you.Photograph("RoseBed");
                break;
            case "story_shelf lighthouse":
                you.Photograph("Lighthouse");
                break;
            case "story_shelf shelf":
                you.StandAt("Tomos_Shelf");
                game.Press(Key.Space);
                game.WaitForPlace(SceneType.Tomos_Archive);
                break;
            case "story_reels first":
                PublishReel(game, you, "item_usb_garden_reel");
                break;
            case "story_reels second":
                PublishReel(game, you, "item_usb_beach_reel");
                break;
            case "story_crew workshop":
                Build(Data.network.UpgradeNetworkLevel, "builders");
                break;
            case "story_crew desk":
                Build(() => Data.network.AddUpgradeToBuild(NetworkUpgradeId.ClipcasterSlot), "joiners");
                break;
            case "story_crew badge":
                game.Use("Cut the ribbon");
                you.Settle();
                game.Use("Ring for Xavier");
                game.ReadTalk();
                game.Answer("I'd like a crew pass, to hire somebody.");
                break;
            case "story_crew hire":
                Data.db.Clipcaster.GetByID(ClipcasterID.Xavier)!.relation_level = SocialRelationLevel.Friend;
                you.Visit(SceneType.Network_Depot, 17);
                game.HandTo(ClipcasterID.Xavier, "item_crew_badge");
                break;
            case "story_crew terminal":
                game.Use("Video terminal");
                game.Play(1);
                game.Press(Key.Escape);
                break;
            case "story_visitor darts":
                you.Raise("DartsFinished", new DartsGameFinishedEventData { score = 3 });
                break;
            case "story_on_air stream":
                you.StreamAt("SpotQuay", "Vod_Screenplay_19");
                break;
            case "story_invitations dress":
                you.Wear("item_hat_top");
                break;
            case "story_premiere stream":
                you.StreamAt("SpotPremiere", "Vod_Screenplay_19");
                break;
            default:
                Assert.Fail($"Nobody knows how to do {step}.");
                break;
        }

        void Build(Func<bool> order, string waiting)
        {
            Data.money.AddMoney(10_000);
            Assert.True(order());
            // The mission looks again when a screen closes, as that of the plans does.
            game.OpenScreen<UIInventory>(ItemStates.Bag);
            game.Press(Key.Escape);
            game.ExpectStep(step.Split(' ')[0], waiting);
            you.Sleep();
            you.Sleep();
        }
    }
}
