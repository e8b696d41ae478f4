using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Characters;

/// <summary>
/// A character of any kind, with the parts of its body at hand: walks or not, stands on anchors, fades, shows emotions,
/// dances, rides and picks things up.
/// </summary>
public sealed partial class CharacterBase : Component
{
    public const string animGrounded = "Grounded";
    public const string animTired = "Tired";

    /// <summary>Metres from most people's feet to the top of their hair, and to where the head begins.</summary>
    const float Height = 1.9f,
        UsualHead = 1.27f;

    /// <summary>Metres by which a head moves while its owner stays where they are.</summary>
    const float Nod = 0.12f;

    readonly Action finishFade;
    FrameTask? _routineDance;
    Action? whenFaded;
    float? stoppingDistance;

    public CharacterBase()
    {
        finishFade = FinishFade;
        move = new(this);
    }

    /// <summary>Undressed bodies for <see cref="SetNPCBody"/>, by sex.</summary>
    [Authored]
    Dictionary<ESex, Template> spareBodies = [];

    /// <summary>The controller for plain walking; emotions and poses may run another for a while.</summary>
    [Authored]
    public AnimatorController? thirdPersonControllerAnimator { get; private set; }

    [Authored]
    public AnimationDefinition AnimPickItemFromFloor { get; private set; } = new();

    [Authored]
    public AnimationDefinition AnimPickItemFromTable { get; private set; } = new();

    [Authored]
    public AnimationDefinition AnimGiftItem { get; private set; } = new();

    [Authored]
    public AnimationDefinition AnimReceiveItem { get; private set; } = new();

    public CharacterType characterType { get; private set; }
    public ESex characterSex { get; private set; }
    public bool Initialized { get; private set; }
    public Action? onInitialized { get; set; }
    public bool isPickingAnItem { get; private set; }

    public PlayerVisibility? playerVisibility { get; private set; }
    public Animator? animator { get; private set; }
    public HooksManager? hooksManager { get; private set; }
    public PlayerSoundManager? soundManager { get; private set; }
    public IkControl? ikControl { get; private set; }
    public CustomThirdPersonUserControl? customThirdPersonUserControl { get; private set; }
    public ThirdPersonCharacter? thirdPersonCharacter { get; private set; }
    public AICharacterControl? aiCharacter { get; private set; }
    public CharacterItemsPicker? itemsPicker { get; private set; }

    /// <summary>What the player can do with this character.</summary>
    public Interactive? interactive => Get<Interactive>();

    /// <summary>Whether the character has vanished or is dissolving.</summary>
    public bool IsHiding { get; private set; }

    public bool IsDancing => _routineDance != null;
    public bool IsVanished => playerVisibility is { vanish: 1 };

    /// <summary>How much higher the head is than that of most who stand: less than 0 for short people, and on a seat. No step or nod counts.</summary>
    public float Rise
    {
        get
        {
            if (animator.OrNull()?.Skeleton is not { } body)
                return 0;
            float standing = body.Measures.RestOf(Bone.Head).Y * body.Object.World.M22;
            float rise = body.PositionOf(Bone.Head).Y - Object.Position.Y - standing;
            return rise * Math.Clamp(MathF.Abs(rise) / Nod - 1, 0, 1) + standing - UsualHead;
        }
    }

    /// <summary>The top of the head.</summary>
    public Vector3 Crown => Object.Position + Vector3.UnitY * (Height + Rise);

    /// <param name="defaultAnimator">Takes the place of the body's usual controller.</param>
    public void Init(CharacterType charType, ESex charSex, AnimatorController? defaultAnimator)
    {
        (characterType, characterSex) = (charType, charSex);
        customThirdPersonUserControl = Get<CustomThirdPersonUserControl>();
        thirdPersonCharacter = Get<ThirdPersonCharacter>();
        aiCharacter = Get<AICharacterControl>();
        SetComponentsOnCosmeticChange(defaultAnimator);
        Initialized = true;
        onInitialized?.Invoke();
    }

    /// <summary>Links the character to a body that took the place of another.</summary>
    public void SetComponentsOnCosmeticChange(AnimatorController? defaultAnimatorController)
    {
        thirdPersonControllerAnimator = defaultAnimatorController ?? thirdPersonControllerAnimator;
        playerVisibility = Object.GetInChildren<PlayerVisibility>(includeInactive: true);
        animator = Object.GetInChildren<Animator>(includeInactive: true);
        hooksManager = Object.GetInChildren<HooksManager>(includeInactive: true);
        soundManager = Object.GetInChildren<PlayerSoundManager>(includeInactive: true);
        ikControl = Object.GetInChildren<IkControl>(includeInactive: true);
        itemsPicker = Object.GetInChildren<CharacterItemsPicker>(includeInactive: true);
        if (animator != null && thirdPersonControllerAnimator != null)
            animator.Controller = thirdPersonControllerAnimator;
        hooksManager?.LoadBonesHooks();
    }

    /// <summary>Gives the player the looks of one of the town's people until the next place. For developers.</summary>
    public void SetNPCBody(ClipcasterID npc)
    {
        if (NPCManager.get.GetStoryNPCByID(npc) is not { } model)
            return;
        // Taken out of the character at once, so that searches find only the new body.
        var old = animator!.Object;
        old.Parent = null;
        old.Destroy();

        var body = spareBodies[model.Row.sex].Instantiate(Object);
        body.LocalScale = model.CharBase.animator!.Object.LocalScale;
        body.Get<PlayerCustomizer>()!.LoadCustomization(model.Outfit, initEquippedParts: true);
        SetComponentsOnCosmeticChange(null);
        thirdPersonCharacter!.SetComponentsOnCosmeticChange();
        PlayerManager.get.ResetSpawnedPlayer();
    }

    /// <summary>Whether they can't be seen well yet, or any more.</summary>
    public bool IsFading => playerVisibility.Exists() && playerVisibility.IsFading;

    /// <summary>Dissolves or appears. Only the latest request calls back.</summary>
    public void VanishOrShow(bool isHide, bool immediately, Action? onFinished = null)
    {
        (IsHiding, whenFaded) = (isHide, onFinished);
        if (!playerVisibility.Exists())
            FinishFade();
        else
        {
            if (!isHide)
                playerVisibility.Object.SetActive(true);
            if (immediately || playerVisibility.vanish == (isHide ? 1 : 0))
            {
                // Stops a fade that has just begun, or it would go on in the other direction.
                playerVisibility.StopTasks();
                playerVisibility.vanish = isHide ? 1 : 0;
                FinishFade();
            }
            else
                playerVisibility.Vanish(isHide, playerVisibility.IsFading ? null : finishFade);
        }
        if (aiCharacter.Exists() && (isHide || !isAnchored))
            aiCharacter.Enabled = !isHide;
        interactive?.Enabled = !isHide;
    }

    void FinishFade()
    {
        if (IsHiding)
            playerVisibility.OrNull()?.Object.SetActive(false);
        var then = whenFaded;
        whenFaded = null;
        then?.Invoke();
    }

    /// <param name="disableNavMesh">Others no longer walk around the character either.</param>
    public void DisableWalking(bool disableNavMesh)
    {
        if (customThirdPersonUserControl.Exists())
            customThirdPersonUserControl.Enabled = false;
        if (thirdPersonCharacter.Exists())
        {
            thirdPersonCharacter.StopMovement();
            thirdPersonCharacter.Enabled = false;
        }
        if (!aiCharacter.Exists())
            return;
        aiCharacter.Enabled = false;
        if (disableNavMesh && aiCharacter.agent is { IsOnMesh: true } agent)
            agent.IsStopped = true;
    }

    public void EnableWalking(bool tired, float lerpTime, bool resumeMovement)
    {
        if (customThirdPersonUserControl.Exists())
            customThirdPersonUserControl.Enabled = true;
        if (thirdPersonCharacter.Exists())
        {
            if (resumeMovement)
                thirdPersonCharacter.ResumeMovement();
            thirdPersonCharacter.Enabled = true;
        }
        hooksManager.OrNull()?.DespawnHooks();
        CancelEmotion(resumeMovement: true);
        if (aiCharacter.Exists())
            aiCharacter.Enabled = true;
        thirdPersonCharacter.OrNull()?.RestoreAnimator();
        if (isAnchored)
        {
            isAnchored = false;
            currentPositionAnchor.OrNull()?.WhenLeftBy(Object);
        }
        animator.OrNull()?.CrossFade(tired ? animTired : animGrounded, lerpTime);
        if (aiCharacter is { agent.IsOnMesh: true })
            aiCharacter.agent.IsStopped = false;
        isPickingAnItem = false;
    }

    /// <summary>Lets walks end farther from their goal, such as before a piece of furniture.</summary>
    public void ForceStopDistance(float distance)
    {
        var agent = aiCharacter!.agent!;
        stoppingDistance ??= agent.StoppingDistance;
        agent.StoppingDistance = distance;
    }

    public void RestoreStopDistance()
    {
        if (stoppingDistance is { } usual)
            aiCharacter!.agent!.StoppingDistance = usual;
        stoppingDistance = null;
    }

    public void PlayGrounded() => animator.OrNull()?.CrossFade(animGrounded, 0.2f);

    public void SetVehicle(float newSpeed, string vehicleAnimation)
    {
        animator.OrNull()?.Play(vehicleAnimation);
        thirdPersonCharacter!.SetNewMoveSpeedMultiplier(newSpeed);
    }

    public void ResetVehicle()
    {
        animator.OrNull()?.Play(animGrounded);
        ResetVehicleSpeed();
    }

    public void ResetVehicleSpeed() => thirdPersonCharacter!.RestoreOriginalMoveSpeedMultiplier();

    /// <summary>Lets the player hand what they hold to somebody.</summary>
    public void GiftItem(ClipcasterID clipcaster, Action? callback)
    {
        var states = GameStateManager.get;
        if (!states.IsInIdleState)
        {
            Log.Error("No is in idle state", this);
            callback?.Invoke();
            return;
        }
        var gift = states.GetGameState<GameStateGift>(GameStateGift.State)!;
        (gift.ClipcasterId, gift.OnComplete) = (clipcaster, callback);
        states.ChangeGameState(GameStateGift.State);
    }

    public void PlayDance(Dances dance, float duration, Action? _callback = null)
    {
        _routineDance?.Stop();
        DisableWalking(disableNavMesh: true);
        animator!.CrossFade(dance.animationName, 0.1f);
        _routineDance = Run(End());

        IEnumerator<Wait?> End()
        {
            yield return Wait.Seconds(duration);
            _routineDance = null;
            EnableWalking(tired: false, 0.2f, resumeMovement: true);
            _callback?.Invoke();
        }
    }

    public void StopDance()
    {
        _routineDance?.Stop();
        _routineDance = null;
        EnableWalking(tired: false, 0.2f, resumeMovement: true);
    }

    public void PickItem(Item item, EItemPlace fromPlace, Action? callback = null)
    {
        itemsPicker!.Item = item;
        isPickingAnItem = true;
        var animation = fromPlace switch
        {
            EItemPlace.Floor => AnimPickItemFromFloor,
            EItemPlace.Table => AnimPickItemFromTable,
            _ => null,
        };
        if (animation != null)
            animation.ReplaceAnimatorAndPlay(animator, characterSex);
        DisableWalking(disableNavMesh: false);
        Run(End(animation?.Duration ?? 0));

        IEnumerator<Wait?> End(float seconds)
        {
            yield return seconds > 0 ? Wait.Seconds(seconds) : Wait.EndOfFrame;
            EnableWalking(tired: false, 0.2f, resumeMovement: true);
            callback?.Invoke();
        }
    }
}
