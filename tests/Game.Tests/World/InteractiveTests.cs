using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Items;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.World;

public class InteractiveTests
{
    [Fact]
    public void A_thing_offers_what_free_hands_can_do_and_counts_who_uses_it()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        DataManager.get.db.Load("###Presences\nid\trepeatable\t\nach_notif_1\tTrue\t\nach_notif_2\tTrue\t\nach_notif_3\tTrue\t\n\n");
        var fountain = (Template)
            game.Assets.ReadText(
                """
                <Object>
                  <InteractiveSpot />
                  <InteractivePresence id="ach_notif_1" activatePresenceOnce="true" />
                  <InteractiveMultipleContextual><actions>
                    <InteractiveAction key="Walking.InteractionSouth" label="Drink"><presence presenceId="ach_notif_2" /></InteractiveAction>
                    <InteractiveAction key="Walking.InteractionNorth" label="Splash" onlyEmptyHands="true"><presence presenceId="ach_notif_3" doOncePerScene="true" /></InteractiveAction>
                  </actions></InteractiveMultipleContextual>
                </Object>
                """
            )!;
        game.StandAt(fountain.Instantiate(null, new(0, 0, 1), Quaternion.Identity).Get<InteractiveSpot>()!);
        var player = PlayerManager.get;
        Assert.Equal("Drink, Splash", Hints(game));
        game.Press(Key.Space);
        game.Press(Key.Space);
        game.Press(Key.Digit3);
        game.Press(Key.Digit3);
        Assert.Equal((1, 2, 1), (Count(PresenceID.ach_notif_1), Count(PresenceID.ach_notif_2), Count(PresenceID.ach_notif_3)));

        player.EquipItem(Inventory.LoadItemPrefab("item_food_sandwich")!);
        game.Play(0.3f);
        Assert.Equal("Drink", Hints(game));
        player.UnEquipItem();
        game.Play(0.3f);
        Assert.Equal("Drink, Splash", Hints(game));
    }

    [Fact]
    public void The_lights_are_switched_at_the_door_in_the_evening()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var lightSwitch = game.Scenes.FindObject("LightSwitch")!.Get<InteractiveSpot>()!;
        game.StandAt(lightSwitch);
        Assert.DoesNotContain("Lights", Hints(game));
        TimeManager.get.CheatForceSetTime(12f / 24);
        game.Play(0.3f);
        Assert.Equal("Lights", Hints(game));
        // Nobody who is on the way to bed means the switch.
        game.StandAt(game.Scenes.FindObject("Sleeper")!.Get<InteractiveSpot>()!);
        Assert.Equal("Go to bed", Hints(game));
        game.StandAt(lightSwitch);
        game.Press(Key.Space);
        game.Play(0.7f);
        Assert.Equal(1, game.Scenes.Find<HomeIllumination>()!.LightFade);
    }

    static int Count(PresenceID id) => DataManager.get.db.PresencesData.First(row => row.presence_viewed == id)?.num_viewed ?? 0;

    static string Hints(TestGame game) =>
        string.Join(
            ", ",
            game.Scenes.FindAll<UICommonShortcutsButton>()
                .Where(hint => hint.Object.GetInParents<UIShortcutsPopup>() != null)
                .Select(hint => hint.Object.GetInChildren<Label>()!.Text)
        );
}
