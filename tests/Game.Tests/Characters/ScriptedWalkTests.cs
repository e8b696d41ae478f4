using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Tests.Characters;

/// <summary>Walks that a script leads.</summary>
public class ScriptedWalkTests
{
    [Fact]
    public void The_player_can_be_led_and_is_free_again_afterwards()
    {
        using var game = TestGame.Start("Scenes/Street_CityCenter");
        var player = PlayerManager.get;
        var (control, body) = (player.CustomThirdPersonUserControl!, player.Player!);
        player.ThirdPersonCharacter!.Warp(new Vector3(0, 0, 2), Quaternion.Identity);
        // The keys do nothing meanwhile.
        game.Input.KeyDown(Key.D);
        string heard = "";
        control.SetTarget(
            new Vector3(-1, 0, -1),
            Quaternion.Identity,
            () =>
            {
                heard += "there ";
                control.SetTarget(
                    new Vector3(1, 0, -3),
                    Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI / 2),
                    () => heard += "and there",
                    EWalkSpeed.Running
                );
            }
        );
        game.PlayUntil(() => heard == "there and there", 20, "The second walk");
        Assert.True((body.Position - new Vector3(1, 0, -3)).Length() < 0.4f, body.Position.ToString());
        Assert.True(body.Forward.X > 0.95f);
        game.Play(1);
        Assert.True((body.Position - new Vector3(1, 0, -3)).Length() < 0.4f, body.Position.ToString());
        control.SetControlledByPlayer();
        game.Play(1);
        Assert.True((body.Position - new Vector3(1, 0, -3)).Length() > 0.5f, body.Position.ToString());
    }

    [Fact]
    public void A_walk_ends_where_and_as_asked_and_the_next_may_begin_at_once()
    {
        using var game = TestGame.Start("Scenes/Street_CityCenter");
        var control = TakeOverPasserBy(game, new Vector3(0, 0, 2));
        var body = control.Object;

        int calls = 0;
        control.SetTarget(new Vector3(0.1f, 0, 2), Quaternion.Identity, () => calls++);
        Assert.Equal(1, calls);

        control.SetTarget(body.Position, Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI / 2), () => calls++);
        game.PlayUntil(() => calls == 2, 5, "Turning on the spot");
        Assert.True(body.Forward.X > 0.95f);
        Assert.True((body.Position - new Vector3(0, 0, 2)).Length() < 0.1f);

        control.SetTarget(new Vector3(-1, 0, -1), Quaternion.Identity, () => control.SetTarget(new Vector3(1, 0, -3), Quaternion.Identity, () => calls++));
        game.PlayUntil(() => calls == 3, 20, "The second walk");
        Assert.True((body.Position - new Vector3(1, 0, -3)).Length() < 0.3f, body.Position.ToString());
        Assert.True(body.Forward.Z > 0.95f);
    }

    [Theory]
    [InlineData("GameStateIdle")]
    [InlineData("GameStateUIInventory")]
    public void People_walk_around_the_player_also_while_a_screen_is_open(string state)
    {
        using var game = TestGame.Start("Scenes/Street_CityCenter");
        var walker = TakeOverPasserBy(game, new Vector3(-2, 0, 2));
        var player = PlayerManager.get.Player!;
        PlayerManager.get.ThirdPersonCharacter!.Warp(new Vector3(0, 0, 2), Quaternion.Identity);
        GameStateManager.get.ChangeGameState(state);
        game.Play(0.5f);
        bool arrived = false;
        walker.SetTarget(new Vector3(2, 0, 2), null, () => arrived = true);
        float nearest = float.PositiveInfinity;
        game.PlayUntil(
            () =>
            {
                nearest = MathF.Min(nearest, Vector3.Distance(walker.Object.Position, player.Position));
                return arrived;
            },
            15,
            "The walk"
        );
        Assert.InRange(nearest, 0.4f, 1);
    }

    static AICharacterControl TakeOverPasserBy(TestGame game, Vector3 place)
    {
        var control = NPCManager.get.randomNPC.People[0].Get<AICharacterControl>()!;
        control.Get<RandomCharacterController>()!.StopTasks();
        control.Get<CharacterBase>()!.RestorePositionAnchorImmediate();
        control.Get<ThirdPersonCharacter>()!.Warp(place, Quaternion.Identity);
        game.Play(0.2f);
        return control;
    }
}
