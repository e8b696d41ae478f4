using System.Numerics;
using Clipcaster.Engine.Navigation;

namespace Clipcaster.Game.Characters;

/// <summary>Walks a character that nobody plays: along the way to a place, where it turns as asked and calls back.</summary>
public sealed class AICharacterControl : Component
{
    const float Nothing = float.Epsilon;

    /// <summary>Metres from the goal within which a walker has arrived.</summary>
    const float Near = 0.2f;
    const float Walking = 0.5f,
        Running = 0.9f;

    /// <summary>Seconds without getting any nearer after which one squeezes past whoever is in the way, and after which one gives up.</summary>
    const float SqueezeAfter = 2,
        GiveUpAfter = 6;

    readonly RepeatedTask start;
    ThirdPersonCharacter? character;
    SceneObject? faceTarget;
    Vector3 targetPos;
    Vector3? targetLookAt;
    EWalkSpeed gait;

    /// <summary>The least that was left of the way so far, and the seconds since.</summary>
    (float Metres, float Since) nearest;
    Action? onCompleteMove;
    float _prevRadius;
    float _prevHeight;

    /// <summary>Whether the walker has reached the end of the way and only has to turn.</summary>
    bool hasArrived;

    public AICharacterControl() => start = new(this, Start());

    public NavAgent? agent { get; private set; }
    public bool hasTarget { get; private set; }

    /// <summary>How many times faster than usual a way is walked; at 0 the character waits where it is.</summary>
    public float Pace { get; set; } = 1;

    /// <summary>Links the control to a body that took the place of another, which stands still at first.</summary>
    public void Init()
    {
        ResetTarget();
        SetComponentsOnCosmeticChange();
    }

    public void SetComponentsOnCosmeticChange()
    {
        agent = Object.GetInChildren<NavAgent>(includeInactive: true);
        character = Get<ThirdPersonCharacter>();
        SetActiveObstacleAI(true);
    }

    public void SetTarget(SceneObject? target, Action? onComplete = null)
    {
        if (target.Exists())
            SetTarget(target.Position, target.Rotation, onComplete);
    }

    /// <summary>Walks to a point and turns there as the rotation says, if there is one. An earlier walk ends without a word.</summary>
    public void SetTarget(Vector3 target, Quaternion? rotation, Action? onComplete = null, EWalkSpeed walkSpeed = EWalkSpeed.Walking)
    {
        // Rests after every arrival.
        Enabled = true;
        start.Stop();
        targetPos = target;
        targetLookAt = rotation is { } turn ? target + 2 * Vector3.Transform(Vector3.UnitZ, turn) : null;
        (gait, nearest) = (walkSpeed, (float.PositiveInfinity, 0));
        (faceTarget, onCompleteMove) = (null, onComplete);
        if ((target - Object.Position).Length() > Near)
        {
            (hasTarget, hasArrived) = (false, false);
            start.Start();
            return;
        }
        if (agent is { IsOnMesh: true })
            agent.IsStopped = true;
        hasTarget = hasArrived = targetLookAt is { } lookAt && ThirdPersonCharacter.Angle(Object.Forward, lookAt - Object.Position) > 5;
        if (!hasTarget)
            Complete();
    }

    public void ResetTarget()
    {
        start.Stop();
        hasTarget = false;
    }

    /// <summary>Turns to something and keeps facing it while there is nowhere to go.</summary>
    public void SetFaceTarget(SceneObject? ftarget) => faceTarget = ftarget;

    /// <summary>Gives the agent its room among others, or takes it away from one who sits on a chair.</summary>
    public void SetActiveObstacleAI(bool active)
    {
        if (!agent.Exists())
            return;
        agent.Enabled = false;
        if (active)
            RestoreObstacleAI();
        else
            (agent.Height, agent.Radius) = (Nothing, Nothing);
        agent.Enabled = true;
    }

    public void RestoreObstacleAI()
    {
        if (!agent.Exists())
            return;
        if (_prevHeight > Nothing)
            agent.Height = _prevHeight;
        if (_prevRadius > Nothing)
            agent.Radius = _prevRadius;
    }

    protected override void WhenCreated()
    {
        character = Get<ThirdPersonCharacter>();
        agent = Get<NavAgent>();
        if (agent != null)
            (_prevRadius, _prevHeight) = (agent.Radius, agent.Height);
    }

    protected override void WhenEnabled()
    {
        SetActiveObstacleAI(true);
        // Whoever was held up on the way, as by a wave to the player, has lost it meanwhile.
        if (hasTarget && !hasArrived)
            start.Start();
    }

    protected override void WhenDisabled() => SetActiveObstacleAI(false);

    protected override void EachFrameLate()
    {
        if (agent is not { IsOnMesh: true } || !character.Exists())
            return;
        if (!hasTarget)
            Stand();
        else if (hasArrived)
            Turn();
        else
            Walk();
    }

    IEnumerable<Wait?> Start()
    {
        while (agent is not { IsOnMesh: true })
            yield return Wait.EndOfFrame;
        character.OrNull()?.ResumeMovement();
        (hasTarget, hasArrived) = (true, false);
        agent.ResetPath();
        agent.SetDestination(targetPos);
    }

    void Stand()
    {
        if (faceTarget.Exists())
            character!.Move((faceTarget.Position - Object.Position) with { Y = 0 }, onlyturn: true);
        else
            character!.Stop();
    }

    void Turn()
    {
        agent!.IsStopped = true;
        bool faces = faceTarget.Exists();
        if ((faces ? faceTarget!.Position : targetLookAt) is { } lookAt && !character!.TurnComplete(lookAt))
            return;
        character!.Stop();
        hasTarget = false;
        // Rests until the next walk.
        if (!faces)
            Enabled = false;
        Complete();
    }

    void Walk()
    {
        if (Pace <= 0)
        {
            character!.Move(Vector3.Zero, onlyturn: false);
            return;
        }
        float remaining = agent!.RemainingDistance;
        if (remaining <= agent.StoppingDistance || IsHeldUp(remaining))
        {
            RestoreObstacleAI();
            character!.RestoreOriginalMoveSpeedMultiplier();
            character.Move(Vector3.Zero, onlyturn: false);
            hasArrived = true;
            return;
        }
        if (agent.IsStopped)
            character!.ResumeMovement();
        // Long strides would carry past the goal.
        character!.SetNewMoveSpeedMultiplier(Math.Clamp(remaining, 1, MathF.Max(1, Pace)));
        character.FollowPath(gait == EWalkSpeed.Running ? Running : Walking);
        faceTarget = null;
    }

    /// <summary>Whether this is as near as one gets, because somebody stands on the goal or nothing leads there.</summary>
    bool IsHeldUp(float remaining)
    {
        if (remaining < nearest.Metres - 0.05f)
            nearest = (remaining, 0);
        else
            nearest.Since += Host.Clock.Delta;
        bool squeezes = nearest.Since > SqueezeAfter;
        if (squeezes && remaining > 1)
            agent!.Radius = Nothing;
        return (squeezes && remaining <= 1) || nearest.Since > GiveUpAfter;
    }

    void Complete()
    {
        // Cleared before the call, since the callback may begin the next walk.
        var done = onCompleteMove;
        onCompleteMove = null;
        done?.Invoke();
    }
}
