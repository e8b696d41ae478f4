using System.Numerics;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Npcs;

/// <summary>
/// Taking a character out of their routine for a while. Whoever needs them locks them under an id of its own; the lock of
/// the highest priority is obeyed, and the oldest among equals.
/// </summary>
public sealed partial class WalkManager
{
    /// <summary>The priority of scenes, which come before whatever the player does with a character.</summary>
    public const int Scripted = int.MaxValue;

    sealed class StoryNPCWalkData(long controllerId)
    {
        public readonly long ControllerId = controllerId;
        public int Priority;
        public WalkRoutine? Routine;
        public Action? OnRoutineFinished;
    }

    sealed record ForcedMove(StoryNPCWalkData By, Vector3 Destination, Quaternion Rotation, Action? OnFinished);

    List<StoryNPCWalkData> _walkLockedData = [];

    /// <summary>The walk ordered by a lock. While it lasts, the routine's way waits.</summary>
    ForcedMove? forced;

    public bool IsLocked => _walkLockedData.Count > 0;

    bool _isForced => forced != null;

    StoryNPCWalkData? TopLock => IsLocked ? _walkLockedData[0] : null;

    public bool IsWalking() => (IsLocked ? TopLock!.Routine : _activeRoutine) != null;

    /// <summary>Whether the character is walking, or locked by anything but a talk with the player.</summary>
    public bool IsBusy() => IsFollowingPath() || (IsLocked && !_walkLockedData.Exists(held => held.ControllerId == Object.Id));

    /// <summary>The character stops where they are, unless a higher lock has them.</summary>
    public void LockStoryNPC(long controllerId, int priority)
    {
        var held = _walkLockedData.Find(other => other.ControllerId == controllerId);
        if (held == null)
            _walkLockedData.Add(held = new StoryNPCWalkData(controllerId));
        (held.Priority, held.Routine) = (priority, null);
        _walkLockedData = [.. _walkLockedData.OrderByDescending(other => other.Priority)];
        if (held != TopLock)
            return;
        forced = null;
        DeactiveAgent();
    }

    /// <param name="restorePosition">Puts them where their routine has them; otherwise they go on from where they stand.</param>
    public void UnlockStoryNPC(long controllerId, bool restorePosition)
    {
        if (LockOf(controllerId) is not { } held)
            return;
        bool wasTop = held == TopLock;
        _walkLockedData.Remove(held);
        if (forced?.By == held)
        {
            forced = null;
            DeactiveAgent();
        }
        if (!IsLocked)
            OnPostUnlocking(restorePosition);
        else if (wasTop && TopLock!.Routine is { } waiting)
            StartLockedRoute(waiting);
    }

    public void UnlockAll()
    {
        if (!IsLocked)
            return;
        _walkLockedData.Clear();
        forced = null;
        OnPostUnlocking(restorePosition: true);
    }

    /// <summary>Lets a locked character walk from one walk point to another, as soon as this lock is the one obeyed.</summary>
    public void MoveNPC(long controllerId, WalkPointName start, WalkPointName final, Action? onFinished)
    {
        if (LockOf(controllerId) is not { } held)
            return;
        (held.Routine, held.OnRoutineFinished) = (WalkRoutine.Along(ScenePaths.get!.GetPath(start, final)), onFinished);
        if (held.Routine == null)
            ApplyLastWalkpoint(final, warpToWalkpoint: true, onFinished);
        else if (held == TopLock)
            StartLockedRoute(held.Routine);
    }

    /// <summary>Lets a locked character walk to a spot of this place and turn there.</summary>
    public void ForceMoveNPC(long controllerId, Vector3 destination, Quaternion rotation, Action? onFinished)
    {
        if (LockOf(controllerId) is not { } held)
            return;
        forced = new ForcedMove(held, destination, rotation, onFinished);
        ResumeLocked();
    }

    void ResumeLocked()
    {
        if (forced is { } move)
            ActiveAgent(move.Destination, move.Rotation, Arrive);
        else if (TopLock?.Routine is { } route)
            LoadWalkSection(route);

        void Arrive()
        {
            forced = null;
            ResumeLocked();
            move.OnFinished?.Invoke();
        }
    }

    StoryNPCWalkData? LockOf(long controllerId)
    {
        var held = _walkLockedData.Find(other => other.ControllerId == controllerId);
        if (held == null && _walkable.IsActiveDebug)
            Trace($"No controller with Id = {controllerId} has been initialized");
        return held;
    }

    void StartLockedRoute(WalkRoutine route)
    {
        (forced, route.PathIndex, route.SectionRate) = (null, 0, 0);
        if (GetWalkpoint(route.Current) is { } start && Vector3.Distance(start.Object.Position, Object.Position) > 1)
            _walkable.WarpToWalkpoint(start, applyAnchorPosition: false);
        LoadWalkSection(route);
    }

    void FinishLockedRoute(StoryNPCWalkData held)
    {
        var end = held.Routine!.Next;
        held.Routine = null;
        // Whatever way they were on before does not lead on from here.
        if (end.WalkPointScene == CurrentScene)
            _activeRoutine = null;
        ApplyLastWalkpoint(end, warpToWalkpoint: false);
        held.OnRoutineFinished?.Invoke();
    }

    void OnPostUnlocking(bool restorePosition)
    {
        // The next place puts everybody where they belong. A place also ends unannounced, when the game does.
        if (_isLoadingScene || !SceneManager.get.Exists() || !SceneManager.get.sceneConfig.Exists())
            return;
        if (!IsInScene(CurrentScene) && restorePosition)
            HideNPC(immediately: false);
        else if (!IsInScene(CurrentScene))
            WalkOff();
        else if (_activeRoutine is { } routine && restorePosition)
            MoveToRightPosition(routine);
        else if (_activeRoutine != null || !IsShown)
            Resume();
        else if (restorePosition)
            ApplyLastWalkpoint(Destination, warpToWalkpoint: true);
    }
}
