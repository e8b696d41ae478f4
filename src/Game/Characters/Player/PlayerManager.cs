using Clipcaster.Engine.Animation;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Input;
using Clipcaster.Game.Items;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Characters;

/// <summary>The player's body in the world, and what others ask of it.</summary>
public sealed class PlayerManager : ManagerSingleton<PlayerManager>
{
    AnimatorController? animatorOverride;
    FrameTask? updateTriggerCoroutine;

    [Authored]
    AnimatorController animatorControllerMale = null!;

    [Authored]
    AnimatorController animatorControllerFemale = null!;

    [Authored]
    List<AnimationControllerAnonimizer> animationControllerAnonimizers = [];

    /// <summary>Heard whenever the player may walk again.</summary>
    [Authored]
    GenericEvent eventEnableWalking = null!;

    [Authored]
    public GenericEvent playerMoveToPositionAnchor { get; private set; } = null!;

    [Authored]
    public GenericEvent playerExitPositionAnchor { get; private set; } = null!;

    public SceneObject? Player { get; private set; }
    public CharacterBase? CharacterBase { get; private set; }
    public ThirdPersonCharacter? ThirdPersonCharacter { get; private set; }
    public CustomThirdPersonUserControl? CustomThirdPersonUserControl { get; private set; }
    public HooksManager? HooksManager { get; private set; }
    public PlayerCustomizer? PlayerCustomizer { get; private set; }
    public IkControl? IK { get; private set; }
    public Interactor? Interactor { get; private set; }
    public Animator? animator { get; private set; }
    public ActionCameraTarget? actionCameraTarget { get; private set; }

    /// <summary>What the player holds in their hands.</summary>
    public Item? EquippedItem
    {
        get => field.OrNull();
        private set
        {
            field = value;
            UIManager.get.uiHUD.OrNull()?.ShowUnequipItem(value != null);
        }
    }

    /// <summary>What they held before they took out the phone.</summary>
    Item? putAside;

    /// <summary>Told whether the player looks into the camera now.</summary>
    public event Action<bool>? OnLookingAtCamera;

    public SceneObject? PlayerGO => Player.OrNull() ?? (Player = ReferencesManager.GetObject(ReferencesManager.Player));

    public override void FinishInit(Action? _onFinished)
    {
        ResetSpawnedPlayer();
        if (HooksManager.Exists())
            TakeUpHeldItem(HooksManager);
        // Places without a player, such as the main menu, have nobody to dress.
        if (PlayerCustomizer.Exists())
            PlayerCustomizer.LoadDBCustomization(_onFinished);
        else
            _onFinished?.Invoke();
    }

    public override void EndManager()
    {
        updateTriggerCoroutine?.Stop();
        base.EndManager();
    }

    /// <summary>Links the manager to the player's object after it was made anew.</summary>
    public void ResetSpawnedPlayer()
    {
        Player = ReferencesManager.GetObject(ReferencesManager.Player);
        if (Player == null)
            return;
        actionCameraTarget = Player.GetInChildren<ActionCameraTarget>(includeInactive: true);
        animator = Player.GetInChildren<Animator>(includeInactive: true);
        PlayerCustomizer = Player.GetInChildren<PlayerCustomizer>(includeInactive: true);
        CharacterBase = Player.Get<CharacterBase>();
        ThirdPersonCharacter = Player.Get<ThirdPersonCharacter>();
        HooksManager = Player.GetInChildren<HooksManager>(includeInactive: true);
        IK = Player.GetInChildren<IkControl>(includeInactive: true);
        Interactor = Player.GetInChildren<Interactor>(includeInactive: true);
        CustomThirdPersonUserControl = Player.Get<CustomThirdPersonUserControl>();
        SetDefaultAnimatorController();
    }

    public AnimatorController? GetDefaultAnimatorController(ESex sex) => sex == ESex.Female ? animatorControllerFemale : animatorControllerMale;

    public void SetDefaultAnimatorController() => SetAnimatorController(GetDefaultAnimatorController(DataManager.get.clipcaster.sex));

    public void SetAnimatorController(AnimatorController? controller)
    {
        if (animator.Exists() && controller != null)
            animator.Controller = controller;
    }

    public void SetOverrideAnimator(AnimatorController? controller)
    {
        if (controller == null)
            return;
        animatorOverride = controller;
        SetAnimatorController(controller);
    }

    public void RestoreAnimator()
    {
        HooksManager.OrNull()?.DespawnHooks();
        if (animatorOverride != null)
            SetDefaultAnimatorController();
        animatorOverride = null;
    }

    /// <summary>The controller of a woman, or its counterpart for a man where there is one.</summary>
    public AnimatorController? AnonimizeAnimator(AnimatorController? femaleAnimator, ESex sex) =>
        sex == ESex.Female
            ? femaleAnimator
            : animationControllerAnonimizers.Find(pair => pair.animatorControllerFemale?.Name == femaleAnimator?.Name)?.animatorControllerOverrideMale
                ?? femaleAnimator;

    public void DisableWalking()
    {
        if (CustomThirdPersonUserControl.Exists())
            CustomThirdPersonUserControl.Enabled = false;
        if (!ThirdPersonCharacter.Exists())
            return;
        ThirdPersonCharacter.StopMovement();
        ThirdPersonCharacter.Enabled = false;
        if (ThirdPersonCharacter.NavMeshAgent is { } agent)
            agent.Enabled = false;
    }

    public void EnableWalking()
    {
        if (Player.Exists())
        {
            if (CustomThirdPersonUserControl.Exists())
                CustomThirdPersonUserControl.Enabled = true;
            if (ThirdPersonCharacter.Exists())
            {
                if (ThirdPersonCharacter.NavMeshAgent is { } agent)
                {
                    // Switched off and on again so that the agent finds the ground where the player stands now.
                    agent.Enabled = false;
                    agent.Enabled = true;
                }
                ThirdPersonCharacter.Enabled = true;
                ThirdPersonCharacter.ResumeMovement();
            }
            bool exhausted = DataManager.get.energy.IsExhaust;
            string state = exhausted ? Characters.CharacterBase.animTired : Characters.CharacterBase.animGrounded;
            // After a gesture the body is fading into this state already, and more slowly.
            if (animator.OrNull() is { } body && !body.IsPlaying(state))
                body.CrossFade(state, exhausted ? 0.5f : 0.1f);
            if (TimeManager.get.IsMoreThanExhaustHour)
                UIManager
                    .get.WorldTooltips?.GetWorldIcon(Player.Id, Player.Position)
                    ?.SetTooltipIcon(Player, IconsManager.get.iconSleepTooltip, autoHide: true);
        }
        eventEnableWalking.Broadcast();
    }

    /// <summary>Puts the player at a walk point; there they sit down or stand still until somebody lets them walk.</summary>
    public void WarpToWalkpoint(WalkPoint? wp, bool applyAnchorPosition, Action? onFinish = null)
    {
        if (!wp.Exists())
            onFinish?.Invoke();
        else
            Warp(wp.Object, applyAnchorPosition ? wp.positionAnchor : null, onFinish);
    }

    public void WarpToPositionAnchor(PositionAnchor positionAnchor, bool applyAnchorPosition, Action? onFinish = null) =>
        Warp(positionAnchor.Object, applyAnchorPosition ? positionAnchor : null, onFinish);

    /// <summary>Gets the player up, if they sit or lie anywhere, and lets them walk.</summary>
    public void RestoreFromPosAnchorToWalking(Action? onComplete = null, bool inmediate = false)
    {
        if (CharacterBase is not { IsOnOrMovingToAnchor: true })
        {
            Finish();
            return;
        }
        if (inmediate)
        {
            CharacterBase.RestorePositionAnchorImmediate();
            Finish();
        }
        else
            CharacterBase.RestoreFromPositionAnchor(Finish);

        void Finish()
        {
            SetDefaultAnimatorController();
            EnableWalking();
            if (Interactor.Exists())
                Interactor.Enabled = true;
            onComplete?.Invoke();
        }
    }

    /// <summary>Takes a rider off their vehicle.</summary>
    public void DespawnVehicle()
    {
        if (GameStateVehicleBase.lastVehicle is not { IsMounted: true })
            return;
        HooksManager!.DespawnHooks();
        CharacterBase!.ResetVehicle();
    }

    /// <summary>Looks into the camera, or no longer.</summary>
    public void ToggleLookAtCam() => SetLookAtCam(IK is { lookAtCam: false });

    public void SetLookAtCam(bool lookAt)
    {
        if (!IK.Exists())
            return;
        IK.lookAtCam = lookAt;
        OnLookingAtCamera?.Invoke(lookAt);
    }

    public void EquipItem(Item item)
    {
        UnEquipItem();
        EquippedItem = item;
        HooksManager.OrNull()?.EquipItem(item);
        DataManager.get.inventory.SwithEquip(item);
    }

    /// <summary>Frees the player's hands for the phone, a talk or a meal, after which they take the thing up again.</summary>
    public void PutAsideForNow()
    {
        // An app leads back to the phone, which is opened anew.
        var held = EquippedItem ?? putAside;
        UnEquipItem();
        putAside = held;
    }

    public void TakeUpAgain()
    {
        if (putAside is { IsDestroyed: false } item && DataManager.get.inventory.HasItem(item.id, InventorySpace.Bag))
            EquipItem(item);
        putAside = null;
    }

    /// <summary>Empties the player's hands.</summary>
    public void UnEquipItem()
    {
        putAside = null;
        if (EquippedItem is not { } item)
            return;
        EquippedItem = null;
        DataManager.get.inventory.unEquip(item);
        HooksManager.OrNull()?.UnequipItem();
        updateTriggerCoroutine?.Stop();
        if (GameStateManager.get.currentState is GameStateIdleBase)
            updateTriggerCoroutine = Run(LookAround());
    }

    /// <summary>Things end with their scene; the bag remembers which one the player carried out of it.</summary>
    void TakeUpHeldItem(HooksManager hands)
    {
        EquippedItem = DataManager.get.db.Inventory.First(row => row.space == InventorySpace.Bag && row.equiped)?.LoadItem();
        if (EquippedItem != null)
            hands.EquipItem(EquippedItem);
    }

    /// <summary>Looks for something to interact with again, since free hands may allow more.</summary>
    IEnumerator<Wait?> LookAround()
    {
        yield return Wait.EndOfFrame;
        if (GameStateManager.get.currentState is GameStateIdleBase)
            Interactor.OrNull()?.CheckTrigger(true);
        updateTriggerCoroutine = null;
    }

    void Warp(SceneObject place, PositionAnchor? anchor, Action? onFinish) =>
        RestoreFromPosAnchorToWalking(() =>
        {
            DisableWalking();
            if (anchor.Exists())
            {
                if (Interactor.Exists())
                    Interactor.Enabled = false;
                CharacterBase!.MoveToPositionAnchor(anchor, onFinish);
                return;
            }
            ThirdPersonCharacter!.Warp(place);
            onFinish?.Invoke();
        });
}
