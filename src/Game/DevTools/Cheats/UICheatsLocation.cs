using System.Numerics;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Navigation;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.DevTools;

/// <summary>Where somebody is at this hour, on a button that leads there.</summary>
public sealed class UICheatsLocation : Component
{
    const float ElbowRoom = 0.7f;

    [Authored]
    UIButtonBase _buttonTeleport = null!;

    [Authored]
    Caption _textLocation = null!;

    StoryNPCController? _npc;

    /// <summary>The point they stand on, or else the one that their day sends them to.</summary>
    WalkPointName? CurrentWalkpoint =>
        _npc.OrNull() is { } npc ? npc.CharBase.currentPositionAnchor.OrNull()?.Get<WalkPoint>()?.wpName ?? npc.Walk.GetActiveCalendar()?.WalkPoint : null;

    public void Initialize(ClipcasterID id)
    {
        _npc = NPCManager.get.GetStoryNPCByID(id);
        if (CurrentWalkpoint is { WalkPointScene: not SceneType.None and var scene } point)
        {
            _textLocation.Text = $"{scene} > {point.ToString().Replace(scene.ToString(), "").TrimStart('_')}";
            return;
        }
        _buttonTeleport.Interactable = false;
        _textLocation.Text = "No found";
        Object.GetInChildren<Label>(includeInactive: true)!.Colour = Theme.Coral;
    }

    /// <summary>The testers' screen opens again on arrival.</summary>
    public void OnTeleport()
    {
        if (CurrentWalkpoint is not { } point)
            return;
        Log.Info($"OnTeleport( {_npc!.clipcasterID} )");
        GameStateManager.get.InitialGameStateSaved = GameStateManager.get.currentState!.Name;
        QuorelController.Instance.Run(Visit(_npc.clipcasterID, point));
    }

    /// <summary>The root runs it, since this screen stays behind.</summary>
    static IEnumerator<Wait?> Visit(ClipcasterID id, WalkPointName point)
    {
        var leaving = SpawnerManager.get.Player;
        GameStateChangeScene.TravelTo(point);
        while (leaving.Exists() || QuorelController.IsLoading)
            yield return null;
        // The person may be at a festival or still on the way, so the player is put beside them rather than on their walk point.
        var person = NPCManager.get.GetStoryNPCByID(id)!;
        if (person.IsInscene(SceneManager.get.currentScene) && FreeSpotBeside(person.Object) is { } spot)
            PlayerManager.get.ThirdPersonCharacter!.Warp(spot, NPCInteractor.GetDesiredRotation(spot, person.Object.Position));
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
