using System.Numerics;
using Clipcaster.Engine.Navigation;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Input;

namespace Clipcaster.Game.Npcs;

/// <summary>Brings the player face to face with this person before a talk, a gift or a kiss. The player's keys rest meanwhile.</summary>
public abstract class NPCInteractor : Component
{
    /// <summary>A squared distance within which the player stands on a point.</summary>
    const float ERROR_DISTANCE = 0.01f;
    const float LongestApproach = 4,
        LongestRetreat = 1.5f,
        LongestTurn = 0.5f,
        Pause = 0.2f;

    /// <summary>Metres that the player keeps from everybody else.</summary>
    const float Elbows = 0.6f;

    /// <summary>Metres at which the player is sent to stand. The squared distance that counts as near enough, too.</summary>
    [Authored]
    float _desiredDistance = 0.5f;

    FrameTask? _routine;
    Action? _onComplete;
    GameStateBase? begunIn;

    public bool IsActiveStartup { get; private set; }

    /// <summary>Whether a player who stands far off walks up first.</summary>
    protected abstract bool WalksUp { get; }

    static PlayerManager Player => PlayerManager.get;

    float SquaredDistance => GetDistance(Player.Player!.Position, Object.Position);

    /// <summary>The squared distance on the ground.</summary>
    public static float GetDistance(Vector3 a, Vector3 b) => ((a - b) with { Y = 0 }).LengthSquared();

    public static Quaternion GetDesiredRotation(Vector3 source, Vector3 target) =>
        SceneObject.TurnAlong((target - source) with { Y = 0 }) ?? Quaternion.Identity;

    /// <summary>Begins the approach; one that is under way ends without a word.</summary>
    public void StartInteraction(Action onCompleteStartup)
    {
        _routine?.Stop();
        (_onComplete, begunIn, IsActiveStartup) = (onCompleteStartup, GameStateManager.get.currentState, true);
        InputManager.inputs.Walking.Disable();
        Player.Interactor!.Enabled = false;
        _routine = Run(Approach());
    }

    /// <param name="complete">Goes on with what the approach was for.</param>
    public void StopInteraction(bool complete)
    {
        _routine?.Stop();
        if (!IsActiveStartup)
            return;
        IsActiveStartup = false;
        if (Player.OrNull()?.Player.Exists() != true)
            return;
        Player.CustomThirdPersonUserControl!.SetControlledByPlayer();
        // A scene that has taken over decides itself when the player may walk.
        if (GameStateManager.get.currentState is GameStateIdleBase)
        {
            InputManager.inputs.Walking.Enable();
            Player.Interactor!.Enabled = true;
        }
        if (GameStateManager.get.currentState is GameStateIdle)
            Player.EnableWalking();
        if (complete)
            _onComplete?.Invoke();
    }

    protected override void EachFrame()
    {
        if (IsActiveStartup && GameStateManager.get.currentState != begunIn)
            StopInteraction(complete: false);
    }

    protected override void WhenDisabled() => StopInteraction(complete: false);

    IEnumerator<Wait?> Approach()
    {
        var (player, control, attention) = (Player.Player!, Player.CustomThirdPersonUserControl!, Get<Attention>()!);
        yield return Wait.Callback(standing => attention.Face(player, whenStanding: standing));

        // One who rides stays where they are, and so does one who stands at a counter already.
        if (begunIn is GameStateIdle)
        {
            Player.EnableWalking();
            var away = Vector3.Transform(Vector3.UnitZ, GetDesiredRotation(Object.Position, player.Position));
            bool isTooNear = SquaredDistance < _desiredDistance * _desiredDistance * 0.6f;
            if (isTooNear && FindRoomAside(away) is { } aside)
                yield return Run(Walk("GroundedNPCInteraction", aside, LongestRetreat, () => GetDistance(player.Position, aside) <= ERROR_DISTANCE));
            else if (isTooNear)
                // Too near: walking towards the other with the reverse animation backs away, still face to face.
                yield return Run(Walk("GroundedReverse", Object.Position, LongestRetreat, () => SquaredDistance >= _desiredDistance * _desiredDistance));
            else if (WalksUp && SquaredDistance > _desiredDistance && FindSpotBefore(away, player.Position) is { } spot)
                yield return Run(
                    Walk(
                        "GroundedNPCInteraction",
                        spot,
                        LongestApproach,
                        () => SquaredDistance <= _desiredDistance || GetDistance(player.Position, spot) <= ERROR_DISTANCE
                    )
                );
        }

        bool stopped = false;
        control.SetTarget(player.Position, GetDesiredRotation(player.Position, Object.Position), () => stopped = true);
        double end = Host.Clock.Time + LongestTurn;
        yield return Wait.Callback(facing => attention.Face(player, facing));
        yield return Wait.Until(() => stopped || Host.Clock.Time >= end);
        yield return Wait.Seconds(Pause);
        StopInteraction(complete: true);
    }

    /// <summary>The nearest place on the straight way to this person, as before the counter behind which they stand. None if the player is there.</summary>
    Vector3? FindSpotBefore(Vector3 away, Vector3 player)
    {
        const float Step = 0.15f,
            There = 0.25f;
        float distance = MathF.Sqrt(SquaredDistance);
        for (float metres = _desiredDistance; metres < distance - There; metres += Step)
        {
            var spot = (Object.Position + away * metres) with { Y = player.Y };
            if (NavigationWorld.IsClear(player, spot))
                return spot;
        }
        return null;
    }

    /// <summary>Where to stand for a player with no room to back away, as between a sofa and its table, or within a circle of friends. None if there is room.</summary>
    Vector3? FindRoomAside(Vector3 away)
    {
        var people = Host.Scenes.FindAll<CharacterBase>().FindAll(other => other.Object != Object && other.characterType != CharacterType.Player);
        foreach (float degrees in (float[])[0, 45, -45, 90, -90, 135, -135, 180])
        {
            var spot = Object.Position + Vector3.Transform(away, ValueText.Turn(0, degrees, 0)) * _desiredDistance;
            if (NavigationWorld.IsClear(Player.Player!.Position, spot) && !people.Exists(other => GetDistance(other.Object.Position, spot) < Elbows * Elbows))
                // Backing away needs somebody to back away from, not one on the very same spot.
                return degrees == 0 && SquaredDistance > ERROR_DISTANCE ? null : spot;
        }
        return null;
    }

    IEnumerator<Wait?> Walk(string gait, Vector3 goal, float longest, Func<bool> isThere)
    {
        bool arrived = false;
        double end = Host.Clock.Time + longest;
        Player.animator!.CrossFade(gait, 0.1f);
        Player.CustomThirdPersonUserControl!.SetTarget(goal, GetDesiredRotation(Player.Player!.Position, Object.Position), () => arrived = true);
        yield return Wait.Until(() => arrived || isThere() || Host.Clock.Time >= end || !IsActiveStartup);
    }
}

/// <summary>The player walks up to the town's people.</summary>
public sealed class StoryNPCInteractor : NPCInteractor
{
    protected override bool WalksUp => true;
}

/// <summary>Guests talk from where the player stands.</summary>
public sealed class TalentNPCInteractor : NPCInteractor
{
    protected override bool WalksUp => false;
}
