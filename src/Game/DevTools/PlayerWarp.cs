using System.Numerics;
using Clipcaster.Engine.Navigation;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.World;

namespace Clipcaster.Game.DevTools;

/// <summary>Spares a tester or a writer the walk across a place.</summary>
static class PlayerWarp
{
    const float ElbowRoom = 0.7f;

    /// <summary>Puts the player within talking distance; false if the person is not in this place.</summary>
    public static bool Beside(ClipcasterID id)
    {
        if (NPCManager.get.GetStoryNPCByID(id) is not { } person || !person.IsInscene(SceneManager.get.currentScene))
            return false;
        if (FreeSpotBeside(person.Object) is { } spot)
            PlayerManager.get.ThirdPersonCharacter!.Warp(spot, NPCInteractor.GetDesiredRotation(spot, person.Object.Position));
        return true;
    }

    /// <summary>The nearest ground, if possible aslant in front of them so as not to hide them, where nobody stands and from where the way out is open.</summary>
    static Vector3? FreeSpotBeside(SceneObject person)
    {
        var entrance = SpawnerManager.get.GetDefaultAnchor()!.Position;
        var crowd = GameHost.Current.Scenes.FindAll<CharacterBase>().FindAll(body => body != PlayerManager.get.CharacterBase);
        foreach (float metres in (float[])[1.1f, 1.7f, 2.5f])
        foreach (float turns in (float[])[0.125f, -0.125f, 0, 0.25f, -0.25f, 0.5f])
        {
            var wish = person.Position + Vector3.Transform(person.Forward, Quaternion.CreateFromAxisAngle(Vector3.UnitY, turns * MathF.Tau)) * metres;
            if (
                NavigationWorld.SamplePosition(wish, 0.6f, out var ground)
                && crowd.TrueForAll(body => Vector3.Distance(body.Object.Position, ground.Position) > ElbowRoom)
                && NavigationWorld.FindPath(entrance, ground.Position).Status == NavPathStatus.Complete
            )
                return ground.Position;
        }
        return null;
    }
}
