using System.Numerics;
using Clipcaster.Engine.Navigation;
using Clipcaster.Game.Characters;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Npcs;

/// <summary>One of the town's people. They are made once for a game, and live their day wherever the player is.</summary>
public sealed partial class StoryNPCController : NPCController, IStoryNPCWalkable
{
    /// <summary>Metres from a seat within which there is ground to get up to.</summary>
    const float SeatReach = 2;

    [Authored]
    List<StoryNPCPathCalendar> pathCalendars = [];

    [Authored]
    public ClipcasterID clipcasterID { get; private set; }

    [Authored]
    public bool IsActiveDebug { get; private set; }

    public override ClipcasterID ClipcasterId => clipcasterID;
    public WalkManager Walk => field ??= Get<WalkManager>()!;
    public IReadOnlyList<StoryNPCPathCalendar> PathCalendars => pathCalendars;

    [Provides]
    IEnumerable<Haunt> Haunts => pathCalendars.SelectMany(routine => routine.WalkPoints).Select(point => new Haunt(clipcasterID, point));

    /// <summary>Makes them ready for their first place.</summary>
    public void Initialize()
    {
        Object.MoveTo(Host.Scenes.Persistent);
        InitBody(CharacterType.StoryNPC);
        Walk.Initialize(this);
    }

    public SocialRelationLevel GetRelationLevel() => Row.relation_level;

    public bool IsLivingWithPlayer() => DataManager.get.saveGame.home_companion == clipcasterID;

    /// <summary>Whether they can be seen there: their routine has them in that place, or something holds them in the player's.</summary>
    public bool IsInscene(SceneType scene) => scene == SceneManager.get.currentScene ? !CharBase.IsHiding : !Walk.IsLocked && Walk.IsInScene(scene);

    public void ApplyWalkpoint(WalkPoint? wp, Action? onFinished = null, bool force = false)
    {
        if (VirtualPartOf(wp) is { } other)
            other.MoveToWalkpoint(this, applyAnchorPosition: false, onFinished);
        else
            TakePlace(wp.OrNull()?.positionAnchor, onFinished, force);
    }

    public void WarpToWalkpoint(WalkPoint? wp, bool applyAnchorPosition, Action? onFinished = null)
    {
        if (!wp.Exists())
            onFinished?.Invoke();
        else if (applyAnchorPosition && VirtualPartOf(wp) is { } other)
            other.MoveToWalkpoint(this, applyAnchorPosition, onFinished);
        else
            WarpTo(wp.Object, applyAnchorPosition ? wp.positionAnchor : null, onFinished);
    }

    /// <summary>Puts them on the ground by a spot, and from there on its seat.</summary>
    public void WarpTo(SceneObject spot, PositionAnchor? anchor, Action? onFinished = null)
    {
        WarpToPosition(NavigationWorld.SamplePosition(spot.Position, SeatReach, out var ground) ? ground.Position : spot.Position, spot.Rotation);
        anchor?.ForceFree(quickly: true);
        TakePlace(anchor, onFinished, force: true);
    }

    public void RestorePositionAnchor(Action? onFinished = null) => CharBase.RestoreFromPositionAnchor(onFinished);

    /// <inheritdoc cref="WalkManager.LockStoryNPC"/>
    public void LockStoryNPC(long controllerId, int priority)
    {
        Walk.LockStoryNPC(controllerId, priority);
        ForgetPlayer();
    }

    /// <inheritdoc cref="WalkManager.UnlockStoryNPC"/>
    public void UnlockStoryNPC(long controllerId, bool restorePosition, bool clearForcedDialogue)
    {
        ForgetPlayer();
        if (clearForcedDialogue)
            SetForcedDialogue(null);
        Walk.UnlockStoryNPC(controllerId, restorePosition);
    }

    /// <summary>Gives up a lock, after which they stay with the player for a moment and then go on with their day.</summary>
    public void ReturnToPlayer(long controllerId)
    {
        Hold();
        InteractionExit();
        Walk.UnlockStoryNPC(controllerId, restorePosition: false);
    }

    /// <inheritdoc cref="WalkManager.MoveNPC"/>
    public void MoveNPC(long controllerId, WalkPointName start, WalkPointName final, Action<ClipcasterID>? onFinished)
    {
        ForgetPlayer();
        Walk.MoveNPC(controllerId, start, final, () => onFinished?.Invoke(clipcasterID));
    }

    /// <inheritdoc cref="WalkManager.ForceMoveNPC"/>
    public void ForceMoveNPC(long controllerId, Vector3 destination, Quaternion rotation, Action? onFinished = null)
    {
        ForgetPlayer();
        Walk.ForceMoveNPC(controllerId, destination, rotation, onFinished);
    }

    public void UnlockAll()
    {
        StopInteracting();
        SetForcedDialogue(null);
        SetLookAt(null);
        Walk.UnlockAll();
    }

    public void LookAtPlayer(Action? onComplete = null) => StartLookAt(PlayerManager.get.Player!, onComplete);

    void ForgetPlayer()
    {
        bool wasHeld = IsInteracting;
        StopInteracting();
        if (wasHeld)
            Walk.UnlockStoryNPC(Object.Id, restorePosition: false);
    }

    BaseVirtualWalkpoint? VirtualPartOf(WalkPoint? wp) =>
        wp.OrNull()?.Get<BaseVirtualWalkpoint>() is { } other && other.IsValidWalkPoint(clipcasterID) ? other : null;

    /// <summary>A passer-by makes way. Beside anybody else who has the place, they stay standing.</summary>
    void TakePlace(PositionAnchor? anchor, Action? onFinished, bool force)
    {
        if (anchor == null)
        {
            onFinished?.Invoke();
            return;
        }
        anchor.ForceFree(
            Object,
            () =>
            {
                bool isFree = anchor.Exists() && (!anchor.IsOccupied || anchor.IsOccupiedBy(Object));
                if (isFree && !CharBase.IsHiding && !CharBase.aiCharacter!.hasTarget)
                    CharBase.MoveToPositionAnchor(anchor, onFinished, force);
                else
                    onFinished?.Invoke();
            }
        );
    }
}
