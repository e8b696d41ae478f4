using System.Numerics;
using Clipcaster.Engine.Cameras;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Navigation;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Input;
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Characters;

/// <summary>Walks the player's character: where a drag, keys or a stick point to, or by script to a place.</summary>
public sealed class CustomThirdPersonUserControl : Component
{
    /// <summary>Speeds as shares of the full one.</summary>
    const float StrollingSpeed = 0.25f,
        WalkingSpeed = 0.5f,
        RunningSpeed = 0.8f;

    /// <summary>How quickly the character follows a change of the drag, per second.</summary>
    [Authored]
    float lerpMoveSpeed = 10;

    ThirdPersonCharacter m_Character = null!;
    Vector3 targetPos;
    Vector3 targetLookAt;
    EWalkSpeed walkSpeedTarget;
    Action? onCompleteMove;
    Vector2 lastMovement;
    bool AI_Controlled_arrived;
    bool canMove;
    bool beginDrag;
    bool hasDestination;

    /// <summary>How briskly the player walks in the present place.</summary>
    public static float SpeedOnScene
    {
        get => GameHost.Current.Get<Pace>().Value;
        set => GameHost.Current.Get<Pace>().Value = value;
    }

    /// <summary>Walks by script; drags and keys do nothing meanwhile.</summary>
    public bool AI_Controlled { get; private set; }

    /// <summary>Keeps the player within a circle, such as before the camera.</summary>
    public (Vector3 Centre, float Radius)? Tether { get; set; }

    NavAgent? Agent => m_Character.NavMeshAgent;

    /// <summary>Walks to a place, turns there as the rotation says, and calls back.</summary>
    public void SetTarget(Vector3 position, Quaternion rotation, Action? onComplete, EWalkSpeed walkSpeed = EWalkSpeed.Walking)
    {
        AI_Controlled = true;
        AI_Controlled_arrived = hasDestination = false;
        walkSpeedTarget = walkSpeed;
        targetPos = position;
        targetLookAt = position + 2 * Vector3.Transform(Vector3.UnitZ, rotation);
        onCompleteMove = onComplete;
    }

    public void SetControlledByPlayer()
    {
        AI_Controlled = false;
        AI_Controlled_arrived = true;
        Agent?.ResetPath();
    }

    protected override void WhenStarted()
    {
        m_Character = Get<ThirdPersonCharacter>()!;
        // The body is set up before the mover, which asks it for its usual controller.
        var sex = DataManager.get.clipcaster.sex;
        Get<CharacterBase>()!.Init(CharacterType.Player, sex, PlayerManager.get.GetDefaultAnimatorController(sex));
        m_Character.Init(isplayer: true);
    }

    protected override void WhenDisabled()
    {
        lastMovement = Vector2.Zero;
        beginDrag = canMove = false;
    }

    protected override void EachFrameLate()
    {
        if (!QuorelController.Instance.Exists() || QuorelController.IsLoading || UILoading.IsActive)
            return;
        if (AI_Controlled)
            FollowScript();
        else
            FollowPlayer();
    }

    void FollowPlayer()
    {
        var input = InputManager.get;
        var walking = InputManager.inputs.Walking;
        bool takesPhoto = InputManager.inputs.UI.enabled && GameStateManager.get.currentState?.Name == SocivaStates.Photo;
        if (!walking.enabled && !takesPhoto)
        {
            // A screen that opens in mid-walk must not leave the body walking.
            Walk(Vector2.Zero);
            return;
        }
        // Keys go on while the mouse clicks something.
        var keys = (takesPhoto ? InputManager.inputs.UI.Move : walking.Move).Vector;
        // In photo mode a drag turns the camera.
        if (takesPhoto || !input.IsPrimaryTouchActive())
        {
            canMove = beginDrag = false;
            Walk(keys);
            return;
        }
        var (start, current) = (walking.TouchStart, walking.TouchDelta);
        if (!beginDrag)
        {
            beginDrag = true;
            canMove = !EventSystem.Current.IsPointerOverInterface;
        }
        bool drags = canMove && keys == Vector2.Zero;
        Walk(drags ? input.GetMobileJoystickVelocity(input.CalculateTouchScreenMovement(start.Vector, current.Vector, -1, -1)) : keys);
    }

    void Walk(Vector2 wanted)
    {
        if (!InputManager.get.ControllerActive)
            wanted = Smooth(wanted);
        var move = Vector3.Zero;
        if (wanted != Vector2.Zero && Camera.Main is { } camera)
        {
            var forward = camera.Get<CameraBrain>()?.Current?.SteeringYaw is { } yaw
                ? new Vector3(MathF.Sin(float.DegreesToRadians(yaw)), 0, MathF.Cos(float.DegreesToRadians(yaw)))
                : camera.Object.Forward with
                {
                    Y = 0,
                };
            forward = forward.Length() <= 1e-5f ? Vector3.Zero : Vector3.Normalize(forward);
            move = wanted.Y * forward + wanted.X * Vector3.Cross(forward, Vector3.UnitY);
        }
        if (Tether is var (centre, radius) && (Object.Position - centre) is var away && away.Length() >= radius && Vector3.Dot(move, away) > 0)
            move = Vector3.Zero;
        move = Agent?.PastEnds(move) ?? move;
        bool slowly = InputSystem.Current.Keyboard[Key.LeftShift].IsPressed;
        m_Character.Move(move * (slowly ? StrollingSpeed : SpeedOnScene), onlyturn: false);
    }

    Vector2 Smooth(Vector2 wanted)
    {
        lastMovement += (wanted - lastMovement) * Math.Clamp(Host.Clock.Delta * lerpMoveSpeed, 0, 1);
        if (wanted == Vector2.Zero && MathF.Min(MathF.Abs(lastMovement.X), MathF.Abs(lastMovement.Y)) <= 0.001f)
            lastMovement = Vector2.Zero;
        return lastMovement;
    }

    void FollowScript()
    {
        if (Agent is not { IsOnMesh: true } agent)
            return;
        if (!hasDestination)
        {
            m_Character.ResumeMovement();
            agent.ResetPath();
            agent.SetDestination(targetPos);
            hasDestination = true;
        }
        if (AI_Controlled_arrived)
        {
            m_Character.Move(Vector3.Zero, onlyturn: false);
            return;
        }
        if (agent.RemainingDistance > agent.StoppingDistance && !agent.IsStopped && agent.HasPath)
        {
            m_Character.FollowPath(walkSpeedTarget == EWalkSpeed.Running ? RunningSpeed : WalkingSpeed);
            return;
        }
        if (!m_Character.TurnComplete(targetLookAt))
            return;
        // Cleared before the call, since the callback may begin the next walk.
        AI_Controlled_arrived = true;
        var done = onCompleteMove;
        onCompleteMove = null;
        done?.Invoke();
    }

    sealed class Pace
    {
        public float Value = 1;
    }
}
