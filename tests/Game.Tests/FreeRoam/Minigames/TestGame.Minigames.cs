using System.Numerics;
using Clipcaster.Engine.Cameras;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests;

public sealed partial class TestGame
{
    /// <summary>Plays until the player roams again, and makes sure that all is as before: body, HUD, camera, clock and keys.</summary>
    public void WaitForFreeRoam()
    {
        WaitForState(FreeRoamStates.Idle);
        Play(1.2f);
        Assert.False(UIManager.get.currentScreen.Exists());
        Assert.True(UIManager.get.uiHUD!.Object.ActiveSelf);
        Assert.False(PlayerManager.get.CharacterBase!.IsHiding);
        Assert.Equal("FollowCam", Camera.Main!.Get<CameraBrain>()!.Current!.Name);
        Assert.Equal(ETimeScale.X1, TimeManager.get.TimeScale);
        Assert.True(Steer(Key.S, 0.6f) > 0.2f, "The player cannot walk.");
    }

    /// <summary>Holds a key; tells how many metres the player has come meanwhile.</summary>
    public float Steer(Key key, float seconds)
    {
        var start = PlayerManager.get.Player!.Position;
        Input.KeyDown(key);
        Play(seconds);
        Input.KeyUp(key);
        return Vector3.Distance(start, PlayerManager.get.Player.Position);
    }

    /// <summary>Holds the gamepad's left stick; up is positive.</summary>
    public void Tilt(Vector2 stick)
    {
        Input.MoveAxis(GamepadAxis.LeftX, stick.X);
        Input.MoveAxis(GamepadAxis.LeftY, -stick.Y);
    }

    /// <summary>Goes to a walk point of another place, as through a door.</summary>
    public void Travel(string walkPoint)
    {
        GameStateChangeScene.TravelTo(new WalkPointName(walkPoint));
        PlayUntilLoaded();
        Play(0.5f);
    }

    /// <summary>Collects what an event says from now on.</summary>
    public List<GameEventData> Hear(string gameEvent)
    {
        List<GameEventData> heard = [];
        new SceneObject("Ears").Add<GameEventListener>().SetEvent(Assets.Load<GameEvent>(gameEvent)!, heard.Add);
        return heard;
    }
}
