using System.Numerics;
using Clipcaster.Engine.Navigation;
using Clipcaster.Game.Characters;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Npcs;

/// <summary>Walking a way section by section, and arriving.</summary>
public sealed partial class WalkManager
{
    /// <summary>Metres between two who stand side by side, and the least there may be of them at a wall.</summary>
    const float Aside = 0.7f,
        Elbowroom = 0.5f;

    AICharacterControl _agent = null!;
    float _defaultMoveSpeed;

    /// <summary>The latest order that the body was given.</summary>
    Order order;

    public float GetSimulationMoveSpeed() => 2 * _defaultMoveSpeed;

    bool IsShown => !_walkable.CharBase.IsHiding;

    /// <summary>Goes on from where the character stands: along the way, or back to their place.</summary>
    public void Resume()
    {
        if (IsLocked)
            ResumeLocked();
        else if (_activeRoutine is { } routine)
            LoadWalkSection(routine);
        else if (!IsShown)
            ApplyLastWalkpoint(Destination, warpToWalkpoint: true);
        else if (GetWalkpoint(Destination) is not { } place)
            WalkOff();
        else if (!_walkable.CharBase.IsOnAnchor(place.Name))
            ActiveAgent(place.Object.Position, place.Object.Rotation, () => ApplyLastWalkpoint(Destination, warpToWalkpoint: false));
    }

    /// <summary>Lets the character dissolve, and keeps them out of everybody's way.</summary>
    public void HideNPC(bool immediately, Action? onFinished = null)
    {
        _agent.ResetTarget();
        NewOrder().Hide(immediately, onFinished);
    }

    /// <summary>Lets the character take the place at the end of their way. Behind a door or elsewhere, they are out of sight.</summary>
    public void ApplyLastWalkpoint(WalkPointName? name, bool warpToWalkpoint, Action? onFinished = null)
    {
        var place = GetWalkpoint(name);
        if (place is null or { isEnterExit: true })
        {
            HideNPC(immediately: UILoading.IsActive);
            onFinished?.Invoke();
            return;
        }

        NewOrder();
        bool warps = warpToWalkpoint || !IsShown;
        _walkable.ShowNPC(immediately: UILoading.IsActive);
        if (warps)
            _walkable.WarpToWalkpoint(place, applyAnchorPosition: true, onFinished);
        else
            _walkable.ApplyWalkpoint(place, onFinished);
    }

    protected override void EachFrame()
    {
        if (_isLoadingScene || QuorelController.IsLoading)
        {
            _agent.Pace = 0;
            return;
        }

        // Scripted scenes stop the clock and still need people who walk.
        int scale = IsLocked && TimeManager.get.TimeIsPaused ? 1 : (int)TimeManager.get.TimeScale;
        _agent.Pace = _isForced ? 1 : PaceAt(scale);
        if (_isForced || (IsLocked ? TopLock!.Routine : _activeRoutine) is not { } routine)
            return;
        if (routine.SectionRate < 1)
            Advance(routine, scale);
        else if (!routine.IsInLastSection)
        {
            routine.PathIndex++;
            routine.SectionRate = 0;
            LoadWalkSection(routine);
        }
        else if (IsLocked)
            FinishLockedRoute(TopLock!);
        else
        {
            _activeRoutine = null;
            ApplyLastWalkpoint(Destination, warpToWalkpoint: false);
        }
    }

    /// <summary>How fast a body walks at a speed of the clock; legs can't keep up with a racing one.</summary>
    static float PaceAt(int timeScale) =>
        timeScale switch
        {
            5 => 4,
            10 => 8,
            20 => 12,
            50 => 20,
            _ => timeScale,
        };

    void Advance(WalkRoutine routine, int timeScale)
    {
        float length = routine.Section.distance;
        if (routine.Section.scene != CurrentScene)
            routine.SectionRate = length is <= 0 or float.PositiveInfinity
                ? 1
                : MathF.Min(1, routine.SectionRate + GetSimulationMoveSpeed() * Host.Clock.Delta * timeScale / length);
        else if (_agent is { hasTarget: true, agent: { HasPath: true } agent } && length > 0)
            // Never quite 1: a section that is walked in sight ends when the body arrives.
            routine.SectionRate = Math.Clamp(1 - agent.RemainingDistance / length, 0, 0.99f);
    }

    void LoadWalkSection(WalkRoutine routine)
    {
        if (_walkable.IsActiveDebug)
            Trace($"LoadWalkSection( {routine.PathIndex} ) => \"{routine.Current}\" to \"{routine.Next}\"");
        if (GetWalkpoint(routine.Next) is not { } next)
        {
            HideNPC(immediately: false);
            if (routine.Section.scene == CurrentScene)
                routine.SectionRate = 1;
            return;
        }

        // One who comes from another place appears at the end of the section: its door, or the tram.
        if (!IsShown)
        {
            NewOrder();
            var door = (GetWalkpoint(routine.Current) ?? next).Object;
            _walkable.WarpToPosition(BesidePlayer(door.Position, door.Forward), door.Rotation);
            _walkable.ShowNPC(immediately: false);
        }
        WalkSection(routine, next);
    }

    /// <summary>The place itself, such as a door, or one beside the player if they stand there.</summary>
    static Vector3 BesidePlayer(Vector3 place, Vector3 forward)
    {
        // While a place loads, the player is about to arrive.
        var player = QuorelController.IsLoading ? SpawnerManager.get.GetAnchor(SpawnerManager.get.PreferredAnchor)?.Object : PlayerManager.get.Player.OrNull();
        var right = Vector3.Cross(Vector3.UnitY, forward);
        foreach (var way in (ReadOnlySpan<Vector3>)[Vector3.Zero, right, -right, forward, -forward])
            if (
                NavigationWorld.SamplePosition(place + way * Aside, Elbowroom, out var ground)
                && (player == null || Vector3.Distance(player.Position, ground.Position) > Elbowroom)
            )
                return ground.Position;
        return place;
    }

    void WalkSection(WalkRoutine routine, WalkPoint next)
    {
        if (routine.IsInLastSection)
            next.positionAnchor?.ForceFree();
        // The point's rotation only applies where the walk ends, and never in a door.
        bool passes = next.isEnterExit || !routine.IsInLastSection;
        ActiveAgent(next.Object.Position, passes ? null : next.Object.Rotation, routine.EndSection);
    }

    /// <summary>Gets up and walks there.</summary>
    void ActiveAgent(Vector3 position, Quaternion? rotation, Action? onArrival) => NewOrder().Walk(position, rotation, onArrival);

    /// <summary>One who belongs elsewhere by now leaves by the nearest way out.</summary>
    void WalkOff()
    {
        if (IsShown && Host.Scenes.FindAll<WalkPoint>().Where(IsWayOut).MinBy(point => Vector3.Distance(point.Object.Position, Object.Position)) is { } exit)
            ActiveAgent(exit.Object.Position, null, () => HideNPC(immediately: false));
        else
            HideNPC(immediately: false);
    }

    static bool IsWayOut(WalkPoint point) => point.isEnterExit || (point.defaultAnchor && point.Get<InteractiveScene>() != null);

    /// <summary>Stops where the character is.</summary>
    void DeactiveAgent()
    {
        NewOrder();
        _agent.ResetTarget();
    }

    /// <summary>Shows the character as far along the section as they have come unseen, and lets them walk on.</summary>
    void MoveToRightPosition(WalkRoutine routine)
    {
        if (GetWalkpoint(routine.Current) is not { } from || GetWalkpoint(routine.Next) is not { } to)
        {
            LoadWalkSection(routine);
            return;
        }

        var way = NavigationWorld.FindPath(from.Object.Position, to.Object.Position);
        var (position, heading) = (from.Object.Position, from.Object.Forward);
        float walked = way.Length * routine.SectionRate;
        for (int i = 1; i < way.Corners.Count && walked > 0; i++)
        {
            heading = way.Corners[i] - way.Corners[i - 1];
            position = way.Corners[i - 1] + heading * MathF.Min(1, walked / MathF.Max(heading.Length(), 0.001f));
            walked -= heading.Length();
        }
        // Whoever has come by the same tram gets off beside them.
        var rotation = SceneObject.TurnAlong(heading with { Y = 0 }) ?? Quaternion.Identity;
        _walkable.WarpToPosition(BesidePlayer(position, Vector3.Transform(Vector3.UnitZ, rotation)), rotation);
        _walkable.ShowNPC(immediately: true);
        WalkSection(routine, to);
    }

    /// <summary>One that is over serves again; of one that is still under way, the rest is dropped.</summary>
    Order NewOrder() => order.IsUnderWay ? order = new(this) : order;

    /// <summary>Takes the body out of sight, or lets it walk somewhere. The whole town is given these all day.</summary>
    sealed class Order
    {
        readonly WalkManager walker;
        readonly Action whenHidden,
            whenUp,
            whenThere;
        (Vector3 Position, Quaternion? Rotation, Action? Done) wish;

        public Order(WalkManager walker) => (this.walker, whenHidden, whenUp, whenThere) = (walker, WhenHidden, WhenUp, WhenThere);

        public bool IsUnderWay { get; private set; }

        bool IsOvertaken => walker.order != this;

        public void Hide(bool immediately, Action? done)
        {
            (IsUnderWay, wish) = (true, (walker._defaultPosition, null, done));
            walker._walkable.HideNPC(immediately, whenHidden);
        }

        public void Walk(Vector3 position, Quaternion? rotation, Action? done)
        {
            (IsUnderWay, wish) = (true, (position, rotation, done));
            walker._walkable.RestorePositionAnchor(whenUp);
        }

        void WhenHidden()
        {
            if (IsOvertaken)
                return;
            walker._walkable.WarpToPosition(wish.Position, Quaternion.Identity);
            WhenThere();
        }

        void WhenUp()
        {
            if (IsOvertaken)
                return;
            walker._agent.SetFaceTarget(null);
            walker._walkable.CharBase.EnableWalking(tired: false, 0.2f, resumeMovement: true);
            walker._agent.SetTarget(wish.Position, wish.Rotation, whenThere);
        }

        void WhenThere()
        {
            if (IsOvertaken)
                return;
            var done = wish.Done;
            (IsUnderWay, wish) = (false, default);
            done?.Invoke();
        }
    }
}
