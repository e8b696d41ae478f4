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
        var control = NPCManager.get.randomNPC.People[0].Get<AICharacterControl>()!;
        var body = control.Object;
        // Takes over somebody from the street.
        control.Get<RandomCharacterController>()!.StopTasks();
        control.Get<CharacterBase>()!.RestorePositionAnchorImmediate();
        control.Get<ThirdPersonCharacter>()!.Warp(new Vector3(0, 0, 2), Quaternion.Identity);
        game.Play(0.2f);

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
}
