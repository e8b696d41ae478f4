using Clipcaster.Engine.Input;
using Clipcaster.Game.Career;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Tests.Missions;
using Clipcaster.Game.Trends;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.WholeGame;

/// <summary>The later chapters, and the Depot that they open.</summary>
sealed partial class Resident
{
    public void FinishTheStory()
    {
        foreach (var date in game.Assets.Load<StoryClerkLogic>("story_clerk")!.chain.Where(date => date.followers > 0))
        {
            string name = date.mission.Name;
            WakeUpOnMonday();
            runner.Choice = name == "story_third_reel" ? "It's yours. Nobody has a copy." : "";
            if (name == "story_third_reel")
            {
                GoTo(SceneType.Street_CityCenter);
                Buy("PanSol", "item_food_bun");
            }
            runner.Finish(name, step => Do($"{name} {step}"));
            if (name != "story_shelf")
                continue;
            game.PlayUntilLoaded();
            runner.Settle();
            float before = Data.money.GetMoney();
            game.Use("Look inside");
            runner.Settle();
            Assert.True(Data.money.GetMoney() > before);
        }
        game.PlayUntil(() => game.IsTalking, atMost: 200, what: "The drone's last word");
        runner.Settle();
        runner.Finish("side_gulls", Do);
    }

    public void UseTheDepot()
    {
        Order("SkillTerminal", "KarmaTerminal", "Merchandising", "SelfieTerminal", "BrandSofa");
        game.Use("Skill terminal");
        game.WaitForScreen<UISkills>();
        hands.GoBack();
        game.Use("Take a selfie");
        game.WaitForScreen<UIPhoto>();
        hands.GoBack();

        Assert.True(Data.progress.KarmaLevel > 0);
        game.Use("Karma terminal");
        Say("Start afresh.");
        Assert.Equal(0, Data.progress.KarmaLevel);

        UseSpotOf(game.Scenes.FindAll<BrandDealerController>().Single(seat => seat.sofa == 1));
        Say("Deal.");
        var (place, spot) = ((SponsorLogic)Missions.GetOpenMissionByName("side_sponsor")!).Trend switch
        {
            TrendName.DownTown => (SceneType.Street_CityCenter, "SpotTramStop"),
            TrendName.Port => (SceneType.Street_CityPort, "SpotQuay"),
            TrendName.HallPlaza => (SceneType.Street_CityHall, "SpotFountain"),
            TrendName.Beach => (SceneType.Street_Beach, "SpotShore"),
            _ => (SceneType.Wedding_Garden, "SpotPergola"),
        };
        GoTo(place);
        runner.RecordAt(spot, "FirstVlog");
        runner.PublishAll();
        Assert.True(Data.db.MissionState.Last(row => row.mission_name == "side_sponsor")!.successful);
    }

    /// <summary>The steps that the story's own test takes a short cut for; the others are its.</summary>
    void Do(string step)
    {
        switch (step)
        {
            case "story_depot terminal":
                Order("VideoTerminal");
                break;
            case "story_reels first" or "story_reels second":
                hands.FromBag(step.EndsWith("first") ? "item_usb_garden_reel" : "item_usb_beach_reel", "Take in hand");
                hands.UseComputer(Key.Digit4);
                Record("LostReels");
                runner.PublishAll();
                break;
            case "story_crew workshop":
                game.Use("Call Xavier");
                Say("Can we make the place bigger?", "Call the builders.");
                runner.Sleep();
                runner.Sleep();
                EnterTheDepot();
                game.Use("Cut the ribbon");
                break;
            case "story_crew desk":
                Order("ClipcasterSlot");
                break;
            case "story_crew hire":
                game.Use("Call Xavier");
                Say("I'd like to hire somebody.");
                hands.FromBag("item_crew_badge", "Take in hand");
                hands.TalkTo(ClipcasterID.Xavier);
                break;
            case "story_crew terminal":
                game.Use("Video terminal");
                game.WaitForScreen<UINetworkCreators>();
                game.Click("CrewXavier");
                Assert.Equal(1, Data.db.NetworkVideo.Count);
                hands.GoBack();
                break;
            case "story_visitor darts":
                ThrowDarts();
                break;
            default:
                WholeStoryTests.Do(game, runner, step);
                break;
        }
    }

    void Order(params string[] upgrades)
    {
        EnterTheDepot();
        game.Use("Look at the plans");
        game.WaitForScreen<UINetworkUpgrades>();
        foreach (string upgrade in upgrades)
            game.ClickAndAnswer(upgrade, "Yes");
        hands.GoBack();
        runner.Sleep();
        EnterTheDepot();
    }

    void EnterTheDepot()
    {
        GoTo(SceneType.Street_CityCenter, 13);
        hands.GoThrough("StreetCenter_Depot", SceneType.Network_Depot);
        runner.Settle();
    }
}
