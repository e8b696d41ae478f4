using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Characters;

/// <summary>A pose that the player strikes with its props, and holds until it is cleared.</summary>
public sealed class Pose : DataAsset
{
    const float FadeTime = 0.3f;

    [Authored]
    public Sprite? icon;

    [Authored]
    public AnimationDefinition animation = new();

    [Authored]
    public HooksDefinition hooksDefinition = new();

    AnimatorController? previousAnimatorController;
    FrameTask? _routinePose;

    public void ApplyPose() => Change(Strike);

    public void ClearPose() => Change(Relax);

    /// <summary>Runs on the game's root, so that the pose outlives the menu in which it was chosen.</summary>
    void Change(Action<CharacterBase> change)
    {
        _routinePose?.Stop();
        _routinePose = QuorelController.Instance!.Run(Steps(PlayerManager.get.CharacterBase!));

        IEnumerator<Wait?> Steps(CharacterBase body)
        {
            var fading = animation.fadeTransition ? body.playerVisibility.OrNull() : null;
            if (fading != null)
                yield return new WaitForObjectVanish().Begin(fading, FadeTime, isHide: true);
            change(body);
            if (fading != null)
                yield return new WaitForObjectVanish().Begin(fading, FadeTime, isHide: false);
        }
    }

    void Strike(CharacterBase body)
    {
        hooksDefinition.SpawnHooks(body.hooksManager);
        var animator = body.animator!;
        if (animation.animator != null)
        {
            // Kept from the first time: on a second pose the animator already runs this pose's controller.
            previousAnimatorController ??= animator.Controller;
            animator.Controller = PlayerManager.get.AnonimizeAnimator(animation.animator, body.characterSex);
        }
        if (animation.animation != "")
            animator.Play(animation.animation, start: animation.startTime);
    }

    void Relax(CharacterBase body)
    {
        if (previousAnimatorController != null)
            body.animator!.Controller = previousAnimatorController;
        previousAnimatorController = null;
        body.hooksManager.OrNull()?.DespawnHooks();
    }
}
