using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Navigation;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Input;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.World;

/// <summary>How a character takes the place and leaves it.</summary>
public sealed partial class PositionAnchor
{
    readonly RepeatedTask placing,
        lettingGo;
    readonly ShortWay way;
    readonly WaitForObjectVanish fade = new();

    /// <summary>Whoever waits beside the place until its occupant has given it up.</summary>
    SceneObject? successor;

    /// <summary>What the next of those tasks begins with.</summary>
    Action? whenDone;

    /// <summary>Whoever is put to another spot may dissolve on the way. One who walks up and stays there has no reason to.</summary>
    bool Fades => animation.fadeTransition && anchorPosition != null;

    public PositionAnchor() => (placing, lettingGo, way) = (new(this, Place()), new(this, LetGo()), new(this));

    /// <summary>Places a character here; whoever is still on the way in or out leaves first.</summary>
    public void ApplyToGameObject(SceneObject character, Action? onComplete = null)
    {
        if (_routineAnchor is { IsFinished: false })
        {
            StopMoving();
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
            StopMoving();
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
        StopMoving();
        var body = occupant.Get<CharacterBase>();
        ShowAgain(body);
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
    /// <param name="next">Waits beside the place for it, so the passer-by leaves to the other side.</param>
    /// <param name="quickly">The passer-by is gone at once.</param>
    public void ForceFree(SceneObject? next = null, Action? onComplete = null, bool quickly = false)
    {
        if (Occupant?.Get<RandomCharacterController>() is not { } passerby)
            onComplete?.Invoke();
        else if (quickly)
        {
            passerby.ForceDespawn();
            onComplete?.Invoke();
        }
        else
        {
            successor = next;
            Host.Tasks.Start(SendOff(passerby, onComplete));
        }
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
        // Only a body that has been in sight for some frames moves to its seat. One that came with the scene is sitting there from the start.
        var mover = body?.animator.OrNull() is { Object.ActiveInHierarchy: true, Skeleton.Poses: > Newcomer } able ? able : null;
        var fading = Fades && !(sitsDown && mover != null) ? body?.playerVisibility.OrNull() : null;
        if (fading != null)
            yield return fade.Begin(fading, FadeTime, isHide: true);
        bool wasAsleep = body?.animator.OrNull() is { Object.ActiveInHierarchy: false };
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
        if (mover != null && sitsDown)
        {
            if (chair != null)
            {
                chair.TurnToRoom();
                rotation = chair.FacingRoom;
            }
            var before = position + Vector3.Transform(Vector3.UnitZ, rotation) * BeforeSeat;
            // Whoever was put right onto the seat just sits down.
            bool goesRound = !LeadsThrough(occupant.Position, occupant.Position, position) && LeadsThrough(occupant.Position, before, position);
            if (goesRound && FreeSide(position, rotation, occupant.Position, occupant) is { } side && !LeadsThrough(occupant.Position, side, position))
                yield return way.Step(mover, occupant, side, AlongWay(occupant, side), hurries: true);
            else if (goesRound)
                foreach (var wait in PutAcross(body, occupant, before with { Y = occupant.Position.Y }, rotation))
                    yield return wait;
            yield return way.Step(mover, occupant, before with { Y = occupant.Position.Y }, rotation, hurries: chair != null || goesRound);
            yield return way.Play(mover, "SitDown", occupant, position, hurries: chair != null);
            mover.Speed = 1;
            chair?.TurnBack();
            if (animation.animation != Sitting)
                Pose(body, CrossFadeTime);
        }
        else if (fading != null)
        {
            Pose(body, 0);
            (occupant.Position, occupant.Rotation) = (position, rotation);
            yield return fade.Begin(fading, FadeTime, isHide: false);
        }
        else if (mover != null && MathF.Abs(position.Y - occupant.Position.Y) < OneShuffle)
        {
            yield return way.Step(mover, occupant, position, rotation, hurries: true);
            Pose(body, CrossFadeTime);
        }
        else
        {
            Pose(body, CrossFadeTime);
            yield return way.Glide(occupant, position, rotation, GlideTime);
        }
        hooksDefinition.SpawnHooks(hooks);
        _routineAnchor = null;
        extra?.Apply();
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
        if (!this.Exists() || !IsOccupiedBy(occupant))
            yield break;
        if (GameStateManager.get.currentState is GameStatePositionAnchor sitting)
            sitting.GetUp();
        else
            PlayerManager.get.RestoreFromPosAnchorToWalking();
    }

    IEnumerable<Wait?> LetGo()
    {
        var (occupant, onComplete) = (currentGameObject!, whenDone);
        var body = occupant.Get<CharacterBase>();
        var sitter = sitsDown && body is { isAnchored: true } ? body.animator.OrNull() : null;
        var fading = Fades && sitter == null ? body?.playerVisibility.OrNull() : null;
        if (fading != null)
            yield return fade.Begin(fading, FadeTime, isHide: true);
        if (sitter != null && chair is { IsFacingRoom: false })
            yield return Wait.Seconds(chair.TurnToRoom());
        StandUp(body);
        if (sitter != null)
        {
            // The player has pressed a key for it; anybody else takes the time that their weight asks for.
            yield return way.Play(sitter, "StandUp", occupant, occupant.Position + occupant.Forward * BeforeSeat, hurries: occupant.Tag == Tags.Player);
            sitter.Speed = 1;
            // Away from the seat only if somebody waits for it, or if nobody can walk from here, as between a stool and its counter.
            if (successor.Exists() || !NavigationWorld.SamplePosition(occupant.Position, OneShuffle, out _))
            {
                // Before a desk chair there is the room, and nothing else.
                var free = chair != null && NavigationWorld.SamplePosition(occupant.Position, BeforeSeat, out var ground) ? ground.Position : StartPosition;
                if (WayOut(occupant, free) is { } place)
                    yield return way.Step(sitter, occupant, place, place == free ? occupant.Rotation : AlongWay(occupant, place), hurries: true);
                else
                    foreach (var wait in PutAcross(body!, occupant, free, occupant.Rotation))
                        yield return wait;
            }
        }
        else if (fading == null)
            yield return way.Glide(occupant, (sitsDown ? WayOut(occupant, StartPosition) : null) ?? StartPosition, occupant.Rotation, GlideTime);
        else
        {
            (occupant.Position, occupant.Rotation) = (StartPosition, StartRot);
            yield return fade.Begin(fading, FadeTime, isHide: false);
        }
        // They may have come from the other side of a bench, and would be led back there.
        if (sitsDown)
            body?.thirdPersonCharacter.OrNull()?.Warp(occupant);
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
            animator.Controller = PlayerManager.get.AnonimizeAnimator(other, body.characterSex);
        animator.CrossFade(animation.animation, seconds, start: animation.startTime);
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
            animator.CrossFade(CharacterBase.animGrounded, Fades ? 0 : CrossFadeTime);
            // Standing has no expression of its own, so a sleeper's eyes would stay shut.
            if (animator.Get<FacialAnimation>() is { FaceAnimator: null } face)
                face.FaceAnimation("calm");
        }
        body?.animator.OrNull()?.Object.ResetPose();
    }

    /// <summary>Whoever is put elsewhere meanwhile must not be drawn back here.</summary>
    void StopMoving()
    {
        bool wasUnderWay = _routineAnchor is { IsFinished: false };
        _routineAnchor?.Stop();
        way.Stop();
        if (wasUnderWay)
            ShowAgain(currentGameObject.OrNull()?.Get<CharacterBase>());
    }

    /// <summary>Somebody may still dissolve on the way in or out; whoever is out of sight stays so.</summary>
    static void ShowAgain(CharacterBase? body)
    {
        if (body is { IsHiding: false } && body.playerVisibility.OrNull() is { } visibility)
            visibility.vanish = 0;
    }

    void Free()
    {
        currentGameObject = successor = null;
        exitTimeCoroutine?.Stop();
        extra?.Restore();
        OnExitEvent.Invoke();
    }
}
