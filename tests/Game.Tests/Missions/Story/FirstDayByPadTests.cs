using Clipcaster.Engine.Input;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Tests.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Missions;

[Collection(LongestFirst.Long)]
public class FirstDayByPadTests
{
    [Fact]
    public void The_first_day_is_played_with_pads_alone_and_the_signs_on_each_make_lead_through_it()
    {
        using var game = TestGame.Start();
        SkippedStory.IsWanted = false;
        var you = new PadPlayer(game);
        for (int pad = 0; pad < ReadableScreensTests.Makes.Length; pad++)
            game.Input.ConnectGamepad(ReadableScreensTests.Makes[pad].Name, pad);

        you.Choose("New game");
        game.WaitForScreen<UICharCreation>();
        you.Choose("Done");
        you.Choose("Yes");
        game.WaitForScreen<UICharRegister>();
        you.Press(GamepadButton.South);
        you.Choose("ChannelDice");
        you.Choose("Done");
        game.WaitForScreen<UITramWelcome>();
        you.Choose("Skip");
        you.Choose("Move in");
        you.Arrive(SceneType.Home_Basic);
        you.ReadTalk();

        you.Press(GamepadButton.South);
        you.Choose("That's your name");
        game.ExpectStep("onboarding_home_record", "record");
        you.UseComputer("Record");
        you.Record("JustChatting");
        game.ExpectStep("onboarding_home_publish_justchatting", "publish");
        you.UseComputer("Edit a video");
        you.Publish();

        game.ExpectStep("onboarding_mayor", "square");
        you.Use("Home_Basic_Exit", "Go out");
        you.Arrive(SceneType.Street_CityCenter);
        you.RideTram("HallStop", SceneType.Street_CityHall);
        you.Use("StreetCityHall_Office", "Go in");
        you.Arrive(SceneType.CityHall_Office);
        you.TalkTo(ClipcasterID.Alcaldesa);
        game.ExpectStep("onboarding_vlog", "fountain");
        you.Use("Office_Exit", "Go out");
        you.Arrive(SceneType.Street_CityHall);
        you.Use("SpotFountain", "Record");
        you.Record("FirstVlog");
        you.RideTram("CentreStop", SceneType.Street_CityCenter);
        you.TalkTo(ClipcasterID.Reme);
        game.ExpectStep("onboarding_vlog", "eat");
        you.Choose("BagButton");
        you.Choose("Eat");
        game.ExpectStep("onboarding_vlog", "sleep");
        you.Use("Home_StreetCenter_Enter", "Go home");
        you.Arrive(SceneType.Home_Basic);
        you.UseComputer("Edit a video");
        you.Publish();
        game.ExpectStep("onboarding_vlog", "published");
        you.Use("Sleeper", "Go to bed");
        you.Sleep();
        game.ExpectStep("onboarding_photo", "paloma");
    }
}
