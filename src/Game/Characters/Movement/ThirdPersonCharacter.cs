using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Navigation;
using Clipcaster.Game.Input;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Characters;

/// <summary>
/// Moves a character by its animation: a wished direction becomes the animator's "Forward" and "Turn", and the way the
/// steps lead is kept on walkable ground.
/// </summary>
public sealed class ThirdPersonCharacter : Component
{
    /// <summary>Seconds in which the steps follow a wish two thirds of the way.</summary>
    const float Damping = 0.1f;

    /// <summary>Seconds for which a wish to stand must last, or changing from key to key would be a stop.</summary>
    const float Hesitation = 0.05f;

    /// <summary>Seconds that the last step takes, and the pace, and metres a second, below which none is needed.</summary>
    const float LastStep = 0.35f,
        Strolling = 0.1f;

    /// <summary>In so many seconds of walking on one comes as far as with the last step.</summary>
    const float LastStepAtFullPace = 0.14f;
    const float HeightReach = 2;

    /// <summary>Metres a second: nobody runs faster, and what seems so is a body put elsewhere.</summary>
    const float Sprint = 5;

    /// <summary>How fast the character climbs up or down a step, in metres a second.</summary>
    const float Climb = 0.8f;

    /// <summary>Degrees a second that a runner turns on top of what the steps do.</summary>
    [Authored]
    float m_MovingTurnSpeed = 360;

    [Authored]
    float m_StationaryTurnSpeed = 180;

    [Authored]
    float m_MoveSpeedMultiplier = 1;

    [Authored]
    float m_AnimSpeedMultiplier = 1;

    /// <summary>Heard when the steps lead off the walkable ground.</summary>
    [Authored]
    NavmeshAgentEvent? playerOutOfBoundsEvent;

    Animator? m_Animator;
    AnimatorController? defaultAnimatorController;
    float m_TurnAmount;
    float m_ForwardAmount;
    float m_originalMoveSpeedMultiplier;
    float wishedToStand;
    Vector3 speed;
    float maxSpeedPercentageInIndoorScenes = 1;
    bool isPlayer;
    bool movementEnable;

    public NavAgent? NavMeshAgent { get; private set; }

    public float GetForwardAmount => m_ForwardAmount;

    /// <summary>Where the character comes to a stand if they wish to from now on. Whoever walks has their last step still before them.</summary>
    public Vector3 NextStand
    {
        get
        {
            if (speed == default || NavMeshAgent is not { IsOnMesh: true } agent)
                return Object.Position;
            var coast = m_Animator.OrNull()?.ToCoast ?? default;
            var way =
                coast == default
                    ? speed * (LastStepAtFullPace + MathF.Max(0, Hesitation - wishedToStand))
                    : Vector3.Transform(new Vector3(coast.X, 0, coast.Y), Object.Rotation) * m_MoveSpeedMultiplier;
            return agent.Reach(agent.PastOthers(Object.Position + way));
        }
    }

    bool RunsDefaultController => m_Animator.Exists() && m_Animator.Controller is { } running && running.Name == defaultAnimatorController?.Name;

    public void Init(bool isplayer)
    {
        SetComponentsOnCosmeticChange();
        isPlayer = isplayer;
        if (isplayer)
            maxSpeedPercentageInIndoorScenes = InputManager.get.maxSpeedPercentageInIndoorScenes;
    }

    /// <summary>Links the mover to a body that took the place of another.</summary>
    public void SetComponentsOnCosmeticChange()
    {
        m_Animator = Object.GetInChildren<Animator>(includeInactive: true);
        defaultAnimatorController = Get<CharacterBase>()?.thirdPersonControllerAnimator ?? m_Animator?.Controller;
        m_Animator?.Get<AnimatorCallbackHandler>()?.SetAnimationCallback(OnAnimatorMove);
    }

    public void RestoreAnimator()
    {
        if (m_Animator.Exists() && defaultAnimatorController != null)
            m_Animator.Controller = defaultAnimatorController;
    }

    /// <summary>Goes the way a vector of the world points, as fast as it is long, at most 1.</summary>
    /// <param name="onlyturn">Turns there on the spot.</param>
    public void Move(Vector3 move, bool onlyturn)
    {
        if (move.LengthSquared() > 1)
            move = Vector3.Normalize(move);
        var local = Vector3.Transform(move, Quaternion.Inverse(Object.Rotation));
        m_TurnAmount = MathF.Atan2(local.X, local.Z);
        m_ForwardAmount = onlyturn ? 0 : local.Z * IndoorLimit;
        float delta = Host.Clock.Delta;
        float turnSpeed = float.Lerp(m_StationaryTurnSpeed, m_MovingTurnSpeed, Math.Clamp(m_ForwardAmount, 0, 1));
        // A frame's share never goes past the wished direction, so nobody trembles around it.
        float turn = Math.Clamp(float.DegreesToRadians(m_TurnAmount * turnSpeed * delta), -MathF.Abs(m_TurnAmount), MathF.Abs(m_TurnAmount));
        Object.Rotation = Quaternion.Normalize(Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn) * Object.Rotation);
        if (!RunsDefaultController)
            return;
        m_Animator!.SetFloat("Turn", m_TurnAmount, Damping, delta);
        m_Animator.Speed = move == Vector3.Zero ? 1 : m_AnimSpeedMultiplier;
        // On foot one comes to a stand on a last step; a vehicle rolls out.
        bool walks =
            m_Animator.GetFloat("Forward") > Strolling && (m_Animator.IsPlaying(CharacterBase.animGrounded) || m_Animator.IsPlaying(CharacterBase.animTired));
        wishedToStand = walks && MathF.Abs(m_ForwardAmount) < 0.01f ? wishedToStand + delta : 0;
        if (wishedToStand == 0)
            m_Animator.SetFloat("Forward", m_ForwardAmount, Damping, delta);
        else if (wishedToStand > Hesitation)
            ComeToStand();
    }

    /// <summary>The last step, which ends what is left of the speed.</summary>
    void ComeToStand()
    {
        var own = Vector3.Transform(speed, Quaternion.Conjugate(Object.Rotation)) / m_MoveSpeedMultiplier;
        m_Animator!.Settle(LastStep, Vector2.Clamp(new(own.X, own.Z), new(-Sprint), new(Sprint)));
        m_Animator.SetFloat("Forward", 0);
    }

    /// <summary>Goes on along the agent's way, at a share of full speed.</summary>
    public void FollowPath(float speed)
    {
        var way = NavMeshAgent!.DesiredVelocity;
        Move(way.Length() <= 1e-5f ? Vector3.Zero : Vector3.Normalize(way) * speed, onlyturn: false);
    }

    public void Stop()
    {
        m_TurnAmount = m_ForwardAmount = 0;
        StopMovement();
    }

    public void StopMovement()
    {
        movementEnable = false;
        if (!m_Animator.Exists())
            return;
        m_Animator.Object.ResetPose();
        if (RunsDefaultController)
        {
            // Nothing carries the body on from here.
            if (m_Animator.GetFloat("Forward") > Strolling || speed.Length() > Strolling)
                m_Animator.Settle(LastStep);
            m_Animator.SetFloat("Forward", 0);
            m_Animator.SetFloat("Turn", 0);
            m_Animator.Speed = 1;
        }
        speed = default;
        if (NavMeshAgent is { IsOnMesh: true })
            NavMeshAgent.IsStopped = true;
    }

    public void ResumeMovement()
    {
        movementEnable = true;
        m_Animator.OrNull()?.Object.ResetPose();
        if (NavMeshAgent is { IsOnMesh: true })
            NavMeshAgent.IsStopped = false;
    }

    /// <summary>Turns on the spot; true once the character looks there.</summary>
    public bool TurnComplete(Vector3 targetLookAt)
    {
        var direction = (targetLookAt - Object.Position) with { Y = 0 };
        Move(direction, onlyturn: true);
        return Angle(direction, Object.Forward) < 5;
    }

    public void Warp(SceneObject place) => Warp(place.Position, place.Rotation);

    /// <summary>Puts the character there at once, on walkable ground if there is any near.</summary>
    public void Warp(Vector3 position, Quaternion rotation)
    {
        float reach = NavMeshAgent.Exists() ? NavMeshAgent.Radius * 2 : HeightReach;
        if (NavMeshAgent is not { Enabled: false } && NavigationWorld.SamplePosition(position, reach, out var ground))
            position = ground.Position;
        bool wasEnabled = NavMeshAgent is { Enabled: true };
        if (wasEnabled)
            NavMeshAgent!.Enabled = false;
        (Object.Position, Object.Rotation) = (position, rotation);
        if (wasEnabled)
            NavMeshAgent!.Enabled = true;
    }

    public void SetNewMoveSpeedMultiplier(float speed) => m_MoveSpeedMultiplier = speed;

    public void RestoreOriginalMoveSpeedMultiplier() => m_MoveSpeedMultiplier = m_originalMoveSpeedMultiplier;

    /// <summary>Degrees between two directions; 0 when one of them has none.</summary>
    public static float Angle(Vector3 a, Vector3 b)
    {
        float lengths = a.Length() * b.Length();
        return lengths < 1e-15f ? 0 : float.RadiansToDegrees(MathF.Acos(Math.Clamp(Vector3.Dot(a, b) / lengths, -1, 1)));
    }

    protected override void WhenCreated()
    {
        m_originalMoveSpeedMultiplier = m_MoveSpeedMultiplier;
        movementEnable = true;
        NavMeshAgent = Get<NavAgent>();
        // The steps move the character; the agent only says where the ground is and where the path leads.
        if (NavMeshAgent != null)
            NavMeshAgent.UpdatePosition = NavMeshAgent.UpdateRotation = false;
    }

    float IndoorLimit => isPlayer && SceneManager.get.sceneConfig.OrNull() is { sceneStyle: SceneStyle.Indoor } ? maxSpeedPercentageInIndoorScenes : 1;

    void OnAnimatorMove()
    {
        if (!IsActive || Host.Clock.Delta <= 0 || !m_Animator.Exists())
            return;
        if (NavMeshAgent is { Enabled: true } && movementEnable)
        {
            if (NavMeshAgent.IsOnMesh)
                Step(m_Animator.DeltaPosition * m_MoveSpeedMultiplier);
            return;
        }
        // Sitting down, lying, dancing: the animation alone knows where the body is.
        m_Animator.Object.Position = m_Animator.RootPosition;
        Object.Rotation = m_Animator.RootRotation;
    }

    void Step(Vector3 step)
    {
        var agent = NavMeshAgent!;
        var wish = agent.PastOthers(Object.Position + step);
        agent.NextPosition = wish;
        var reached = agent.NextPosition;
        var way = (reached - Object.Position) with { Y = 0 };
        // Whoever is pushed out of something's way does not walk.
        speed = step == Vector3.Zero ? default : way / Host.Clock.Delta;
        if ((reached - wish).LengthSquared() > 1e-6f)
            playerOutOfBoundsEvent?.Broadcast(new NavmeshAgentData { Agent = agent });
        // The height changes within a step, as at a curb.
        float most = Climb * Host.Clock.Delta;
        reached.Y += Math.Clamp(agent.GroundHeight - reached.Y, -most, most);
        Object.Position = reached;
    }
}
