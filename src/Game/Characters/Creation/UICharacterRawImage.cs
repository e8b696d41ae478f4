using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Animation.Faces;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;
using Clipcaster.Game.Npcs;
using SkiaSharp;

namespace Clipcaster.Game.Characters;

/// <summary>
/// Shows somebody in a screen: a body of its own, which can be dressed, turned and photographed while the one in the
/// world stays as it is. Where the place has a studio, the body stands there, else in one out of sight.
/// </summary>
public sealed class UICharacterRawImage : Component
{
    const int PortraitSize = 256;
    const float StickSpeed = 200;

    /// <summary>Seconds of the frame that the speed of a drag is meant for.</summary>
    const float FrameOfDrag = 1 / 60f;

    /// <summary>Share of its speed that a turn keeps after a second.</summary>
    const float Swing = 0.01f;

    readonly Dictionary<ClipcasterID, SceneObject> charactersCache = [];
    SteadyCamController? steadyCam;

    /// <summary>The studio made for this screen where the place has none.</summary>
    SceneObject? studio;
    SceneObject? character;
    ESex sex;
    float rotationSpeed;
    bool enableRotationControl;
    Vector2 mobileOrbitRotation;
    float turning;
    float sinceDrag;
    FrameTask? acting;

    /// <summary>Shows what the studio out of sight films; without it, the picture fills the window.</summary>
    [Authored]
    WorldView? m_rawImagePlayer;

    [Authored]
    Template m_steadyCamController_prefab = null!;

    [Authored]
    Template bodyFemale = null!,
        bodyMale = null!;

    /// <summary>How the character stands there.</summary>
    [Authored]
    AnimationDefinition playerAnimation = null!;

    /// <summary>The face on the portrait.</summary>
    [Authored]
    AssetName<FaceExpression> playerFaceAnimation = "happy";

    [Authored]
    HorizontalDragController? mobileDragController;

    public PlayerCustomizer? customizer { get; private set; }
    public Animator? PlayerAnimator { get; private set; }

    /// <summary>Puts an undressed body of this sex on show.</summary>
    public void Init(ESex shownSex, bool enableRotation, bool showImage = true)
    {
        sex = shownSex;
        mobileDragController.OrNull()?.SetOrbitCallback(SetMobileRotation);
        enableRotationControl = enableRotation;
        rotationSpeed = DataManager.get.db.GameBalance.MobileDressingCharacterRotationSpeed;
        FindStudio();
        var before = character.OrNull()?.LocalRotation ?? Quaternion.Identity;
        character.OrNull()?.DestroyNow();
        character = (sex == ESex.Female ? bodyFemale : bodyMale).Instantiate(steadyCam!.Anchor);
        character.LocalRotation = before;
        character.SetLayerOfAll(steadyCam.Anchor.Layer);
        customizer = character.GetInChildren<PlayerCustomizer>();
        PlayerAnimator = character.GetInChildren<Animator>();
        ActiveImage(showImage);
    }

    /// <summary>Puts one of the town's people on show, dressed as they are now.</summary>
    /// <param name="asShadow">Only the outline is seen.</param>
    public void Init(ClipcasterID id, bool asShadow = false)
    {
        FindStudio();
        character.OrNull()?.SetActive(false);
        var npc = NPCManager.get.GetNPC(id)!;
        sex = npc.Row.sex;
        if (!charactersCache.TryGetValue(id, out character))
        {
            charactersCache[id] = character = (sex == ESex.Female ? bodyFemale : bodyMale).Instantiate(steadyCam!.Anchor);
            character.LocalScale = npc.CharBase.animator!.Object.LocalScale;
            character.GetInChildren<PlayerCustomizer>()!.LoadCustomization(npc.Outfit, initEquippedParts: true);
            character.SetLayerOfAll(steadyCam.Anchor.Layer);
        }
        PlayerAnimator = character.Get<Animator>();
        character.Get<Skeleton>()!.Silhouette = asShadow;
        ActiveImage(true);
    }

    public void ActiveImage(bool active)
    {
        character.OrNull()?.SetActive(active);
        if (active)
            PlayMenuAnimation();
    }

    public void SetFullBody() => steadyCam.OrNull()?.EnableFullBody();

    public void SetFullBodyCreation() => steadyCam.OrNull()?.EnableFullBodyCreation();

    public void SetPortrait() => steadyCam.OrNull()?.EnablePortrait();

    /// <summary>Shows the face, from the front.</summary>
    public void SetCloseUp()
    {
        steadyCam.OrNull()?.EnableCloseUp();
        FaceCamera();
    }

    public void PlayMenuAnimation() => playerAnimation.ReplaceAnimatorAndPlay(PlayerAnimator, sex);

    /// <summary>Acts something once and stands as before afterwards, with a face to go with it.</summary>
    public void Act(AnimationDefinition? animation, string face, float fade = 0.5f)
    {
        if (!character.Exists())
            return;
        acting?.Stop();
        acting = Run(Perform(animation, face, fade));
    }

    /// <summary>Takes the player's portrait and calls back with it.</summary>
    public void CapturePortrait(Action<SKImage>? onCaptured)
    {
        acting?.Stop();
        enableRotationControl = false;
        character!.LocalRotation = Quaternion.Identity;
        PlayMenuAnimation();
        Show(playerFaceAnimation);
        Run(Capture(onCaptured));
    }

    protected override void EachFrame()
    {
        if (!enableRotationControl || !character.Exists())
            return;
        float wanted = Stick() * StickSpeed;
        float delta = Host.Clock.Delta;
        sinceDrag += delta;
        if (mobileOrbitRotation.X != 0 && sinceDrag > 0)
        {
            // Not every short frame hears of a hand that moves.
            wanted += mobileOrbitRotation.X * rotationSpeed * FrameOfDrag / MathF.Max(delta, MathF.Min(sinceDrag, FrameOfDrag));
            sinceDrag = 0;
        }
        // After the drag the turn dies down slowly.
        turning = wanted != 0 ? wanted : turning * MathF.Pow(Swing, delta);
        if (MathF.Abs(turning) < 1)
            return;
        Tween.KillAll(character);
        character.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(turning * delta));
    }

    protected override void WhenDestroyed()
    {
        foreach (var body in charactersCache.Values.Append(character))
            body.OrNull()?.Destroy();
        studio.OrNull()?.Destroy();
    }

    static float Stick()
    {
        var ui = InputManager.inputs.UI;
        // On a keyboard this action is the mouse, which turns by dragging.
        float stick = InputManager.get is { ControllerActive: true } ? ui.RightStick.Vector.X : 0;
        return stick + ui.RightTrigger.Amount - ui.LeftTrigger.Amount;
    }

    void SetMobileRotation(Vector2 drag) => mobileOrbitRotation = drag;

    void FindStudio()
    {
        if (steadyCam.Exists())
            return;
        steadyCam = m_rawImagePlayer.Exists() ? null : Host.Scenes.FindAll<SteadyCamController>().Find(studio => studio.IsPartOfPlace);
        if (steadyCam.Exists())
            return;
        studio = m_steadyCamController_prefab.Instantiate();
        steadyCam = studio?.GetInChildren<SteadyCamController>();
        if (m_rawImagePlayer.Exists())
            m_rawImagePlayer.Camera = steadyCam?.cam;
    }

    void FaceCamera()
    {
        turning = 0;
        character.OrNull()?.TurnLocallyTo(Quaternion.Identity, 0.5f).Eased(Ease.InOutCubic);
    }

    void Show(string face) => character.OrNull()?.GetInChildren<FacialAnimation>()?.FaceAnimation(face);

    IEnumerator<Wait?> Perform(AnimationDefinition? animation, string face, float fade)
    {
        bool moves = animation != null && animation.animation != "";
        if (moves)
            PlayerAnimator.OrNull()?.CrossFade(animation!.animation, fade, start: animation.startTime);
        Show(face);
        yield return Wait.Seconds(moves ? Math.Max(1.2f, animation!.Duration - fade) : 1.6f);
        Show("calm");
        if (moves)
            PlayMenuAnimation();
    }

    IEnumerator<Wait?> Capture(Action<SKImage>? onCaptured)
    {
        // Seconds until the camera and the new pose are in place.
        const float Arrival = 0.8f;
        character.OrNull()?.GetInChildren<Face>()?.KeepEyesOpen(Arrival * 2);
        yield return Wait.Seconds(Arrival);
        yield return Wait.EndOfFrame;
        using var portrait = steadyCam!.TakePortrait(PortraitSize);
        onCaptured?.Invoke(SKImage.FromBitmap(portrait));
    }
}
