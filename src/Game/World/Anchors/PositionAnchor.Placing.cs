using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Input;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.World;

/// <summary>How a character takes the place and leaves it.</summary>
public sealed partial class PositionAnchor
{
    readonly RepeatedTask placing,
        lettingGo,
        gliding;
    readonly WaitForObjectVanish fade = new();

    // What the next of those tasks begins with.
    Action? whenDone;
    (SceneObject Occupant, Vector3 Position, Quaternion Rotation) glide;

    public PositionAnchor() => (placing, lettingGo, gliding) = (new(this, Place()), new(this, LetGo()), new(this, Glide()));

    /// <summary>Places a character here; whoever is still on the way in or out leaves first.</summary>
    public void ApplyToGameObject(SceneObject character, Action? onComplete = null)
    {
        if (_routineAnchor is { IsFinished: false })
        {
            _routineAnchor.Stop();
            GoAway(ThenApply(character, onComplete));
            return;
        }
        (currentGameObject, whenDone) = (character, onComplete);
        _routineAnchor = placing.Start();
    }

    /// <summary>Lets the occupant get up in their own time.</summary>
    public void GoAway(Action? onComplete = null)
    {
        if (!IsOccupied)
        {
            OnExitEvent.Invoke();
            onComplete?.Invoke();
        }
        else if (Object.ActiveInHierarchy)
        {
            _routineAnchor?.Stop();
            whenDone = onComplete;
            _routineAnchor = lettingGo.Start();
        }
        else
        {
            GoAwayQuickly();
            onComplete?.Invoke();
        }
    }

    public void GoAwayQuickly()
    {
        if (currentGameObject.OrNull() is not { } occupant)
            return;
        // Somebody may still dissolve on the way in.
        _routineAnchor?.Stop();
        var body = occupant.Get<CharacterBase>();
        if (body?.playerVisibility.OrNull() is { } visibility)
            visibility.vanish = 0;
        StandUp(body);
        (occupant.Position, occupant.Rotation) = (StartPosition, StartRot);
        if (body?.characterType == CharacterType.Player)
            CameraManager.get?.ClearTempCameras();
        Free();
    }

    /// <summary>The occupant has walked off from where they sat, as after an emotion.</summary>
    public void WhenLeftBy(SceneObject character)
    {
        if (IsOccupiedBy(character))
            Free();
    }

    /// <summary>Makes a passer-by leave; anybody else stays. Calls back when the place is free or will not be.</summary>
    /// <param name="quickly">The passer-by is gone at once.</param>
    public void ForceFree(Action? onComplete = null, bool quickly = false)
    {
        if (Occupant?.Get<RandomCharacterController>() is not { } passerby)
            onComplete?.Invoke();
        else if (quickly)
        {
            passerby.ForceDespawn();
            onComplete?.Invoke();
        }
        else
            Host.Tasks.Start(SendOff(passerby, onComplete));
    }

    IEnumerator<Wait?> SendOff(RandomCharacterController passerby, Action? onComplete)
    {
        while (this.Exists() && passerby.Exists() && IsOccupiedBy(passerby.Object))
        {
            passerby.ForceLeave();
            yield return null;
        }
        onComplete?.Invoke();
    }

    // A method of its own: what the callback captures would otherwise be allocated for everybody who sits down.
    Action ThenApply(SceneObject character, Action? onComplete) => () => ApplyToGameObject(character, onComplete);

    IEnumerable<Wait?> Place()
    {
        var (occupant, onComplete) = (currentGameObject!, whenDone);
        (StartPosition, StartRot) = (occupant.Position, occupant.Rotation);
        var body = occupant.Get<CharacterBase>();
        var hooks = body?.hooksManager.OrNull();
        if (hooks != null)
            hooks.ignoreAnimationHookEvent = hooksDefinition.HasAnyHook();
        if (makeStoryNPCNoInteractable)
            occupant.Get<StoryNPCController>()?.SetNPCInteractability(false);
        var fading = animation.fadeTransition ? body?.playerVisibility.OrNull() : null;
        if (fading != null)
            yield return fade.Begin(fading, FadeTime, isHide: true);
        bool wasAsleep = body?.animator.OrNull() is { Object.ActiveInHierarchy: false };
        Pose(body, fading != null ? 0 : CrossFadeTime);
        if (occupant.Tag == Tags.Player)
        {
            LendCamera(CameraType.CaptureCam, vitualCameraCapture);
            LendCamera(CameraType.CapturePortraitCam, vitualCameraCaptureCloseup);
            LendCamera(CameraType.CaptureBackCam, vitualCameraCaptureBack);
            LendCamera(CameraType.ActionCam, vitualCameraAction);
        }
        hooks?.DespawnHooks();
        body?.animator.OrNull()?.Object.ResetPose();
        var position = anchorPosition?.Position ?? occupant.Position;
        var rotation = (lookObject.Exists() ? SceneObject.TurnAlong((lookObject.Position - position) with { Y = 0 }) : null) ?? GetRotation();
        if (fading == null)
            yield return GlideTo(occupant, position, rotation);
        else
        {
            (occupant.Position, occupant.Rotation) = (position, rotation);
            yield return fade.Begin(fading, FadeTime, isHide: false);
        }
        hooksDefinition.SpawnHooks(hooks);
        _routineAnchor = null;
        OnEnterEvent.Invoke();
        onComplete?.Invoke();
        // A body that was inactive until now has woken in its default animation, so the anchor's is played again.
        if (wasAsleep && body!.animator is { Object: { ActiveInHierarchy: true } awake })
        {
            awake.ResetPose();
            Pose(body, 0);
        }
        if (autoExitTime > 0 && body?.characterType == CharacterType.Player)
        {
            exitTimeCoroutine?.Stop();
            exitTimeCoroutine = Host.Tasks.Start(GetUpLater(occupant));
        }
    }

    IEnumerator<Wait?> GetUpLater(SceneObject occupant)
    {
        yield return Wait.Seconds(autoExitTime);
        exitTimeCoroutine = null;
        if (this.Exists() && IsOccupiedBy(occupant))
            PlayerManager.get.OrNull()?.RestoreFromPosAnchorToWalking();
    }

    IEnumerable<Wait?> LetGo()
    {
        var (occupant, onComplete) = (currentGameObject!, whenDone);
        var body = occupant.Get<CharacterBase>();
        var fading = animation.fadeTransition ? body?.playerVisibility.OrNull() : null;
        if (fading != null)
            yield return fade.Begin(fading, FadeTime, isHide: true);
        StandUp(body);
        if (fading == null)
            yield return GlideTo(occupant, StartPosition, occupant.Rotation);
        else
        {
            (occupant.Position, occupant.Rotation) = (StartPosition, StartRot);
            yield return fade.Begin(fading, FadeTime, isHide: false);
        }
        _routineAnchor = null;
        Free();
        onComplete?.Invoke();
    }

    void Pose(CharacterBase? body, float seconds)
    {
        if (body?.animator.OrNull() is not { } animator || animation.animation == "")
            return;
        // Every body already runs its own variant of the usual controller.
        if (animation.animator is { Name: not UsualController } other)
            animator.Controller = PlayerManager.get.OrNull()?.AnonimizeAnimator(other, body.characterSex) ?? other;
        animator.CrossFade(animation.animation, seconds, start: animation.startTime);
    }

    /// <summary>Sits down or gets up without a jerk.</summary>
    FrameTask GlideTo(SceneObject occupant, Vector3 position, Quaternion rotation)
    {
        glide = (occupant, position, rotation);
        return gliding.Start();
    }

    IEnumerable<Wait?> Glide()
    {
        var (occupant, position, rotation) = glide;
        var (from, start) = (occupant.Position, occupant.Rotation);
        for (float passed = 0; passed < GlideTime && occupant.Exists(); )
        {
            yield return null;
            passed += Host.Clock.Delta;
            float share = Easing.Smooth(passed / GlideTime);
            (occupant.Position, occupant.Rotation) = (Vector3.Lerp(from, position, share), Quaternion.Slerp(start, rotation, share));
        }
    }

    void StandUp(CharacterBase? body)
    {
        if (makeStoryNPCNoInteractable)
            body?.Get<StoryNPCController>()?.SetNPCInteractability(true);
        if (body?.hooksManager.OrNull() is { } hooks)
        {
            hooks.ignoreAnimationHookEvent = false;
            hooks.DespawnHooks();
        }
        if (animation.animation != "" && body?.animator.OrNull() is { } animator)
        {
            body.thirdPersonCharacter.OrNull()?.RestoreAnimator();
            animator.CrossFade(CharacterBase.animGrounded, animation.fadeTransition ? 0 : CrossFadeTime);
            // Standing has no expression of its own, so a sleeper's eyes would stay shut.
            if (animator.Get<FacialAnimation>() is { FaceAnimator: null } face)
                face.FaceAnimation("calm");
        }
        body?.animator.OrNull()?.Object.ResetPose();
    }

    void Free()
    {
        currentGameObject = null;
        exitTimeCoroutine?.Stop();
        OnExitEvent.Invoke();
    }
}
