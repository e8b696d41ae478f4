using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Career;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Items;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Missions;

[Collection(LongestFirst.Long)]
public class FirstChapterTests
{
    static DataManager Data => DataManager.get;

    [Fact]
    public void A_newcomer_plays_the_first_chapter_from_the_menu_with_keys_and_mouse_alone()
    {
        using var game = TestGame.Start();
        Play(game);
    }

    /// <summary>From the main menu to the fourteenth day.</summary>
    internal static void Play(TestGame game)
    {
        SkippedStory.IsWanted = false;
        game.BeginNewGame();
        var you = new Newcomer(game);

        FirstDay(game, you);
        Photo(game, you);
        Parcel(game, you);
        Gaming(game, you);
        Home(game, you);
        NightOut(game, you);
        Rain(game, you);
        Live(game, you);
        Smoke(game, you);

        Assert.Equal(12, Data.db.MissionState.All(row => row.mission_name.StartsWith("onboarding_") && row.successful).Count);
        Assert.Equal(1, Data.db.Variable.GetVariable("medal_fifths"));
        game.ExpectOnHUD("Ten towns you can skip");

        // A game without the story begins with the same gates open, and with those of later missions.
        you.OpenPhone();
        string[] later = ["unlock_customization_tattoo", "depot_open", "archive_open"];
        Assert.Equal(later.Order(), SkippedStory.Load().gates.Select(gate => gate.ToString()).Where(gate => Data.db.Variable.GetVariable(gate) != 1).Order());
    }

    internal static void FirstDay(TestGame game, Newcomer you)
    {
        game.PlayUntil(() => game.IsTalking, atMost: 5, what: "The drone's greeting");
        game.ReadTalk();
        game.Play(0.5f);
        game.TypeIn("Pippy");
        Assert.Equal("Pippy", Data.drone.DroneName);
        Assert.Equal(Gates.VidoraApp.IsSet, GameStateIdleBase.IsOffered("GameStateUIMobile"));

        game.ExpectStep("onboarding_home_record", "record");
        you.UseComputer(Key.Space);
        you.Record("JustChatting");
        game.ExpectStep("onboarding_home_publish_justchatting", "publish");
        you.Publish();

        game.ExpectStep("onboarding_mayor", "square");
        you.GoOut();
        you.RideTram("HallStop", SceneType.Street_CityHall);
        you.GoThrough("StreetCityHall_Office", SceneType.CityHall_Office);
        float money = Data.money.GetMoney();
        Assert.StartsWith("Our creator in residence!", you.TalkTo(ClipcasterID.Alcaldesa)[0]);
        Assert.True(Data.money.GetMoney() > money);

        game.ExpectStep("onboarding_vlog", "fountain");
        you.GoThrough("Office_Exit", SceneType.Street_CityHall);
        you.Use("SpotFountain");
        you.Record("FirstVlog");
        you.RideTram("CentreStop", SceneType.Street_CityCenter);
        you.TalkTo(ClipcasterID.Reme);
        game.ExpectStep("onboarding_vlog", "eat");
        you.FromBag("item_food_bun", "Eat");
        game.ExpectStep("onboarding_vlog", "sleep");
        you.GoHome();
        you.Publish();
        game.ExpectStep("onboarding_vlog", "published");
        you.Sleep();
    }

    static void Photo(TestGame game, Newcomer you)
    {
        game.ExpectStep("onboarding_photo", "paloma");
        you.GoOut();
        you.WaitUntil(hour: 11);
        you.TalkTo(ClipcasterID.Paloma);
        var flowers = game.Scenes.FindObject("Flowers")!.Position with { Y = 0 };
        you.WalkTo(flowers, () => Vector3.Distance(flowers, PlayerManager.get.Player!.Position) < 2);
        game.PostPhoto();
        game.ExpectStep("onboarding_photo", "record");
        you.GoHome();
        you.UseComputer(Key.Space);
        you.Record("JustChatting");
        you.Publish(
            afterFirstClip: () => Assert.Contains(game.Scenes.FindAll<Label>(), label => label.Text.StartsWith("New: effects!")),
            whileEditing: () =>
            {
                game.Point("Placed1");
                game.Play(0.2f);
                game.Click("OpenEffects");
                game.ExpectStep("onboarding_photo", "publish");
                you.PressAll(Key.Escape);
            }
        );

        // The story pauses, and says so.
        game.ExpectOnHUD("Tomorrow we find out");
        you.Sleep();
    }

    static void Parcel(TestGame game, Newcomer you)
    {
        game.ExpectStep("onboarding_parcel", "edgar");
        you.GoOut();
        you.RideTram("PortStop", SceneType.Street_CityPort);
        you.WaitUntil(hour: 10);
        you.TalkTo(ClipcasterID.Edgar);
        you.RideTram("CentreStop", SceneType.Street_CityCenter);
        you.GoThrough("StreetCenter_Arcadia", SceneType.Shop_Arcadia);
        you.TalkTo(ClipcasterID.Teo);
        Assert.True(MissionManager.get.IsCompletedMission("onboarding_parcel"));
        Assert.Equal(0, game.Count("item_unique_edgars_parcel"));
    }

    static void Gaming(TestGame game, Newcomer you)
    {
        game.ExpectStep("onboarding_gaming", "teo");
        you.TalkTo(ClipcasterID.Teo);
        you.GoThrough("Arcadia_Exit", SceneType.Street_CityCenter);
        you.GoHome();
        you.OpenPhone();
        game.Click("Skills");
        game.WaitForScreen<UISkills>();
        game.Click("GamingTree");
        game.Play(0.5f);
        game.Click("Install");
        you.PutDown();

        game.ExpectStep("onboarding_gaming", "stock");
        var spots = TestGame.Piece("Workbench_Gaming").Object.GetAllInChildren<InteractiveSpot>();
        var seat = spots.First(spot => spot.Get<PositionAnchor>() != null).Object;
        var cabinet = spots.First(spot => spot.Get<ItemActionWorkbench>() != null && spot.Object != seat).Object;
        foreach (var (item, place) in new[] { ("item_console_alari_01", seat), ("item_videogame_madducks_01", cabinet) })
        {
            you.FromBag(item, "Take in hand");
            you.Use(place);
            // Sitting down comes first.
            game.Play(2);
            you.GoBack();
        }
        game.ExpectStep("onboarding_gaming", "record");
        you.Use(seat);
        game.WaitForScreen<UIGameSelection>();
        game.Press(Key.Enter);
        you.Record("Gameplay");
        you.Publish();
        you.Sleep();
    }

    static void Home(TestGame game, Newcomer you)
    {
        game.ExpectStep("onboarding_home", "noor");
        you.GoOut();
        you.RideTram("PortStop", SceneType.Street_CityPort);
        you.WaitUntil(hour: 11);
        you.GoThrough("StreetPort_Brisa", SceneType.Shop_Brisa);
        float money = Data.money.GetMoney();
        you.TalkTo(ClipcasterID.Noor);
        you.GoThrough("Brisa_Exit", SceneType.Street_CityPort);
        you.RideTram("CentreStop", SceneType.Street_CityCenter);
        you.GoHome();

        you.Furnish("Table lamp");
        game.ExpectStep("onboarding_home", "poster");
        you.Furnish("Sunset poster");
        game.ExpectStep("onboarding_home", "shirt");
        you.OpenPhone();
        game.Click("Shop");
        game.WaitForScreen<UIOnlineStoreSelection>();
        game.Click("Clothes");
        game.WaitForScreen<UIStore>();
        you.Buy(new ItemID("item_torso_polo").Locale);
        you.GoBack();
        Assert.True(Data.money.GetMoney() >= money + 50, "Noor's money pays for all that she asks for.");
        you.Sleep();
    }

    static void NightOut(TestGame game, Newcomer you)
    {
        game.ExpectStep("onboarding_night_out", "duel");
        you.Use("Parcels");
        game.WaitForScreen<UIMessage>();
        game.Click("Accept");
        game.Play(1);
        you.WaitUntil(hour: 16);
        you.GoOut();
        you.RideTram("PortStop", SceneType.Street_CityPort);
        you.GoThrough("StreetPort_Beach", SceneType.Street_Beach);
        you.WaitUntil(hour: 17);
        you.Use(game.Scenes.Find<DanceFloor>()!.Object);
        // Past the rules, and then not a step.
        game.Play(2);
        game.Press(Key.Enter);
        game.PlayUntil(() => game.IsTalking, what: "Ziggy's verdict");
        game.ReadTalk();
        game.ExpectStep("onboarding_night_out", "balta");
        you.GoThrough("StreetBeach_Exit", SceneType.Street_CityPort);
        you.GoThrough("StreetPort_Ancla", SceneType.Bar_Ancla);
        you.TalkTo(ClipcasterID.Balta);
        Assert.True(GameStateIdleBase.IsOffered(MinigameStates.Dancing));
        you.GoThrough("Ancla_Exit", SceneType.Street_CityPort);
        you.RideTram("CentreStop", SceneType.Street_CityCenter);
        you.GoHome();
        you.Sleep();
    }

    static void Rain(TestGame game, Newcomer you)
    {
        you.GoOut();
        game.ExpectStep("onboarding_rain", "runa");
        game.Play(1);
        Assert.DoesNotContain(game.Scenes.FindAll<UIHUDQuestsBox>(), box => box.mission is StoryClerkLogic);
        you.WaitUntil(hour: 11);
        you.GoThrough("StreetCenter_Lumen", SceneType.Shop_Lumen);
        you.TalkTo(ClipcasterID.Runa);
        you.GoThrough("Lumen_Exit", SceneType.Street_CityCenter);
        you.GoHome();
        Assert.Equal(ItemState.Fine, Data.drone.DroneState);
        you.SleepUntil(day: 8);
    }

    static void Live(TestGame game, Newcomer you)
    {
        game.ExpectStep("onboarding_live", "xavier");
        you.GoOut();
        you.WaitUntil(hour: 10);
        // Rain drives him into Arcadia.
        bool isSheltering = !TestGame.Person(ClipcasterID.Xavier).IsInscene(SceneType.Street_CityCenter);
        if (isSheltering)
        {
            you.WaitUntil(hour: 12);
            you.GoThrough("StreetCenter_Arcadia", SceneType.Shop_Arcadia);
        }
        you.TalkTo(ClipcasterID.Xavier);
        if (isSheltering)
            you.GoThrough("Arcadia_Exit", SceneType.Street_CityCenter);
        you.GoHome();
        you.UseComputer(Key.Digit3);
        game.AnswerLines(game.ChooseStream("LiveChat"));
        game.WaitForStreamResult();
        game.Press(Key.Enter);
        game.ExpectStep("onboarding_live", "amparo");
        you.GoOut();
        you.RideTram("HallStop", SceneType.Street_CityHall);
        you.GoThrough("StreetCityHall_Office", SceneType.CityHall_Office);
        you.TalkTo(ClipcasterID.Alcaldesa);
        you.GoThrough("Office_Exit", SceneType.Street_CityHall);
        you.RideTram("CentreStop", SceneType.Street_CityCenter);
        you.GoHome();
        you.SleepUntil(day: 14);
    }

    /// <summary>It falls on a Sunday and on a festival, so Runa is in the queue at Arcadia.</summary>
    static void Smoke(TestGame game, Newcomer you)
    {
        game.ExpectStep("onboarding_smoke", "runa");
        you.GoOut();
        you.WaitUntil(hour: 10);
        you.GoThrough("StreetCenter_Arcadia", SceneType.Shop_Arcadia);
        you.TalkTo(ClipcasterID.Runa);
        game.ExpectStep("onboarding_smoke", "fit");
        you.GoThrough("Arcadia_Exit", SceneType.Street_CityCenter);
        you.GoHome();
        you.UseComputer(Key.Digit4);
        game.WaitForScreen<UIInventoryPC>();
        var memory = Data.db.Inventory.GetRows("item_ram_16").Single();
        game.ClickSlot(Data.db.Inventory.GetSlot(new("item_ram_8"), InventorySpace.WorkbenchComputer)!);
        game.ClickSlot(memory);
        you.GoBack();
        Assert.Equal(1, game.Count("item_ram_16", InventorySpace.WorkbenchComputer));
    }
}
