using System.Numerics;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.House;
using Clipcaster.Game.Items;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Npcs;

/// <summary>
/// Takes over the housemate who comes in at the door: they go from one piece of furniture to another, to bed at night,
/// and back to the door when their routine calls them out.
/// The chances and the hours of sleep stand in Npcs/CastPlaces.xml.
/// </summary>
public sealed class CompanionWalkpoint : BaseVirtualWalkpoint, IGameEventListener
{
    /// <summary>Metres from a piece of furniture at which a walk to it ends, and within which it can be taken.</summary>
    const float StopBefore = 0.4f,
        Reach = 1.5f;

    [Authored]
    TimeEvent eventHour = null!;

    /// <summary>The chance of going elsewhere at the first hour, and what each hour of staying adds.</summary>
    [Authored]
    float baseChancesChangePos,
        extraChancesChangePos;

    [Authored]
    TimeFrame sleepTime = new();

    StoryNPCController? companion;
    PositionAnchor? targetPos;
    float chancesChangePos;
    bool isLeaving;

    static HouseEditor? House => HouseEditor.Instance;

    static IReadOnlyList<PositionAnchorHome> Furniture => House?.CompanionPosAnchors ?? [];

    static PositionAnchor? Bed => Furniture.FirstOrDefault(place => place.type == FurnitureItemType.WorkbenchBed).posAnchor.OrNull();

    bool HasToSleep => Bed != null && sleepTime.IsActiveIn(TimeManager.get.Time);

    bool HasToUnlock => companion!.Walk.GetActiveCalendar()?.WalkPoint != _walkpointSource.wpName;

    public override bool IsValidWalkPoint(ClipcasterID id) => DataManager.get.db.Clipcaster.GetByID(id) is { living_with_player: true };

    public override WalkPoint GetWalkPoint(ClipcasterID id) => _walkpointSource;

    public override void MoveToWalkpoint(StoryNPCController npc, bool applyAnchorPosition, Action? onFinish)
    {
        if (companion != null)
            return;
        (companion, isLeaving) = (npc, false);
        npc.CharBase.ForceStopDistance(StopBefore);
        npc.LockStoryNPC(Object.Id, 0);
        npc.onReactiveWalk += Return;
        npc.GetUp = MakeWay;
        UpdateTarget();
        if (applyAnchorPosition)
            Teleport();
        else
            Move();
    }

    /// <summary>While the furniture is moved they are out of the way.</summary>
    public void OnStartEdition() => companion?.Walk.HideNPC(immediately: true);

    public void OnEndEdition(IReadOnlyList<PositionAnchorHome> anchors)
    {
        if (companion == null)
            return;
        if (isLeaving || HasToUnlock)
        {
            UnlockCompanion();
            return;
        }
        if (!anchors.Any(place => place.posAnchor == targetPos))
            UpdateTarget();
        Teleport();
    }

    public void OnBroadcast(GameEventData data)
    {
        // The night tells of the morning's hour while the summary still shows both asleep.
        if (companion == null || isLeaving || House is { IsActive: true } || GameStateManager.get.currentState is GameStateDayEnds)
            return;
        if (HasToUnlock)
            Leave();
        else if (!companion.IsInteracting && WantsToMove())
        {
            UpdateTarget();
            Move();
        }
    }

    protected override void WhenEnabled()
    {
        eventHour.AddListener(this);
        HouseEditor.onStartEdition += OnStartEdition;
        HouseEditor.OnEndEdition += OnEndEdition;
    }

    protected override void WhenDisabled()
    {
        eventHour.RemoveListener(this);
        HouseEditor.onStartEdition -= OnStartEdition;
        HouseEditor.OnEndEdition -= OnEndEdition;
        UnlockCompanion();
    }

    bool WantsToMove()
    {
        if (HasToSleep || (targetPos != null && targetPos == Bed))
            return HasToSleep != (targetPos == Bed);
        chancesChangePos += extraChancesChangePos;
        return Host.Random.Chance(chancesChangePos - extraChancesChangePos);
    }

    /// <summary>The bed at night; by day another free piece, or none if there is no such.</summary>
    void UpdateTarget()
    {
        var free = Furniture
            .Where(place => place.type != FurnitureItemType.WorkbenchBed && place.posAnchor != targetPos && !place.posAnchor.IsOccupied)
            .ToList();
        targetPos =
            HasToSleep ? Bed
            : free.Count > 0 ? Host.Random.Pick(free).posAnchor
            : targetPos == Bed ? null
            : targetPos;
        chancesChangePos = baseChancesChangePos;
    }

    void Move()
    {
        var spot = targetPos?.Object ?? Object;
        companion!.SetNPCInteractability(true);
        if (targetPos == null || !targetPos.IsOccupiedBy(companion.Object))
            companion.Walk.ForceMoveNPC(Object.Id, spot.Position, spot.Rotation, TakePlace);
    }

    /// <summary>If the player was faster, they stand beside it until the next hour.</summary>
    void TakePlace()
    {
        if (
            targetPos is { IsOccupied: false } place
            && Vector3.Distance(place.Object.Position with { Y = 0 }, companion!.Object.Position with { Y = 0 }) < Reach
        )
            companion.CharBase.MoveToPositionAnchor(place, Settle);
        else
            targetPos = null;
    }

    void Teleport()
    {
        companion!.ShowNPC(immediately: true);
        companion.WarpTo(targetPos?.Object ?? Object, targetPos, Settle);
    }

    /// <summary>The companion cannot be spoken to while in bed.</summary>
    void Settle() => companion?.SetNPCInteractability(targetPos == null || targetPos != Bed);

    /// <summary>They leave their place to the player, and do something else or wait by the door.</summary>
    void MakeWay()
    {
        var before = targetPos;
        UpdateTarget();
        if (targetPos == before)
            targetPos = null;
        companion!.LockStoryNPC(Object.Id, 0);
        Move();
    }

    /// <summary>Goes back to their place after a talk.</summary>
    void Return()
    {
        if (!isLeaving && targetPos != null)
            Move();
    }

    void Leave()
    {
        isLeaving = true;
        companion!.SetNPCInteractability(false);
        companion.ForceMoveNPC(Object.Id, Object.Position, Object.Rotation * ValueText.Turn(0, 180, 0), UnlockCompanion);
    }

    void UnlockCompanion()
    {
        if (companion.OrNull() is not { } leaving)
            return;
        (companion, targetPos) = (null, null);
        leaving.onReactiveWalk -= Return;
        leaving.GetUp = null;
        leaving.CharBase.RestoreStopDistance();
        leaving.UnlockStoryNPC(Object.Id, restorePosition: false, clearForcedDialogue: true);
    }
}
