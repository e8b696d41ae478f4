using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Items;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Missions;

public class FirstChapterTests
{
    [Fact]
    public void A_newcomer_plays_the_first_days_from_the_menu_with_keys_and_mouse_alone()
    {
        using var game = TestGame.Start();
        SkippedStory.IsWanted = false;
        game.BeginNewGame();
        var you = new Newcomer(game);

        game.PlayUntil(() => game.IsTalking, atMost: 5, what: "The drone's greeting");
        game.ReadTalk();
        game.Play(0.5f);
        game.Type("Pippy");
        game.Press(Key.Enter);
        Assert.Equal("Pippy", DataManager.get.drone.DroneName);
        Assert.False(GameStateIdleBase.IsOffered("GameStateUIMobile"));

        game.ExpectStep("onboarding_home_record", "record");
        you.UseComputer(Key.Space);
        you.Record("JustChatting");
        game.ExpectStep("onboarding_home_publish_justchatting", "publish");
        you.Publish();

        game.ExpectStep("onboarding_mayor", "square");
        you.GoThrough("Home_Basic_Exit", SceneType.Street_CityCenter);
        you.RideTram("HallStop", SceneType.Street_CityHall);
        you.GoThrough("StreetCityHall_Office", SceneType.CityHall_Office);
        float money = DataManager.get.money.GetMoney();
        Assert.StartsWith("Our creator in residence!", you.TalkTo(ClipcasterID.Alcaldesa)[0]);
        Assert.True(DataManager.get.money.GetMoney() >= money + 50);

        game.ExpectStep("onboarding_vlog", "fountain");
        you.GoThrough("Office_Exit", SceneType.Street_CityHall);
        you.Use("SpotFountain");
        you.Record("FirstVlog");
        you.RideTram("CentreStop", SceneType.Street_CityCenter);
        you.TalkTo(ClipcasterID.Reme);
        game.ExpectStep("onboarding_vlog", "eat");
        game.Press(Key.I);
        game.WaitForScreen<UIInventory>();
        game.ClickSlot(DataManager.get.db.Inventory.GetRows("item_food_bun").First());
        game.Click("Eat");
        game.ExpectStep("onboarding_vlog", "sleep");
        you.GoThrough("Home_StreetCenter_Enter", SceneType.Home_Basic);
        you.Publish();
        you.Sleep();

        game.ExpectStep("onboarding_photo", "paloma");
        you.PressAll(Key.F);
        game.Play(2);
        you.PressAll(Key.Escape);
        you.GoThrough("Home_Basic_Exit", SceneType.Street_CityCenter);
        WaitUntil(game, hour: 11);
        you.TalkTo(ClipcasterID.Paloma);
        var flowers = game.Scenes.FindObject("Flowers")!.Position with { Y = 0 };
        you.WalkTo(flowers, () => Vector3.Distance(flowers, PlayerManager.get.Player!.Position) < 2);
        game.PostPhoto();
        game.ExpectStep("onboarding_photo", "record");
        you.GoThrough("Home_StreetCenter_Enter", SceneType.Home_Basic);
        you.UseComputer(Key.Space);
        you.Record("JustChatting");
        you.Publish(() =>
        {
            game.Point("Placed1");
            game.Click("OpenEffects");
            game.ExpectStep("onboarding_photo", "publish");
            you.PressAll(Key.Escape);
        });

        // The story pauses, and says so.
        game.ExpectOnHUD("The story goes on");
        you.Sleep();
        game.ExpectStep("onboarding_parcel", "edgar");
        you.GoThrough("Home_Basic_Exit", SceneType.Street_CityCenter);
        you.RideTram("PortStop", SceneType.Street_CityPort);
        WaitUntil(game, hour: 10);
        you.TalkTo(ClipcasterID.Edgar);
        you.RideTram("CentreStop", SceneType.Street_CityCenter);
        you.GoThrough("StreetCenter_Arcadia", SceneType.Shop_Arcadia);
        you.TalkTo(ClipcasterID.Teo);
        Assert.True(MissionManager.get.IsCompletedMission("onboarding_parcel"));
        Assert.Equal(0, game.Count("item_unique_edgars_parcel"));
    }

    static void WaitUntil(TestGame game, int hour) => game.PlayUntil(() => TimeManager.get.Time.GetHourUI >= hour, atMost: 300);
}
