using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Navigation;
using Clipcaster.Game.Characters;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests;

public sealed partial class TestGame
{
    /// <summary>Takes the player to another place and plays until they can act there.</summary>
    public void Travel(SceneType scene)
    {
        SceneManager.get.LoadScene(scene);
        PlayUntilLoaded();
        Assert.Equal(scene, SceneManager.get.currentScene);
        Play(0.5f);
    }

    /// <summary>Puts the player beside the thing whose hint reads so, and uses it.</summary>
    public void Use(string hint, Key key = Key.Space)
    {
        foreach (var spot in Scenes.FindAll<InteractiveSpot>())
        {
            if (StandAt(spot) && Shows(hint))
            {
                Press(key);
                return;
            }
        }
        Assert.Fail($"Nothing here offers '{hint}'.");
    }

    /// <summary>Where one stands to use a thing, which may be upstairs; none where one cannot.</summary>
    public static Vector3? GroundAt(InteractiveSpot spot)
    {
        var middle = spot.Object.ToWorld(spot.centre);
        return NavigationWorld.SamplePosition(middle.Y < 3 ? middle with { Y = 0 } : middle, 2, out var ground) ? ground.Position : null;
    }

    /// <summary>Puts the player before a thing to use; false where one cannot stand.</summary>
    public bool StandAt(InteractiveSpot spot)
    {
        if (GroundAt(spot) is not { } beside)
            return false;
        PlayerManager.get.ThirdPersonCharacter!.Warp(beside, Quaternion.Identity);
        // Level, since a body that leans steps into the ground or into the air.
        var body = PlayerManager.get.Player!;
        if ((spot.Object.Position - body.Position) with { Y = 0 } is var way && way.Length() > 0.01f)
            body.LookAt(body.Position + way);
        Play(0.4f);
        return true;
    }

    /// <summary>Goes to a walk point of another place, as through a door.</summary>
    public void Travel(string walkPoint)
    {
        GameStateChangeScene.TravelTo(new WalkPointName(walkPoint));
        PlayUntilLoaded();
        Play(0.5f);
    }
}
