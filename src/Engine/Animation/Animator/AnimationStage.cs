/*
 * Advances the enabled animators in the host's animation phase, and lets them come and go while it
 * does so.
 */
using Clipcaster.Engine.Platform;

namespace Clipcaster.Engine.Animation;

/// <summary>Moves all active animators on, once a frame.</summary>
sealed class AnimationStage : IHostService
{
    readonly List<Animator?> animators = [];

    public void Attach(GameHost host) => host.On(FramePhase.Animation, Advance);

    public void Add(Animator animator) => animators.Add(animator);

    public void Remove(Animator animator)
    {
        int index = animators.IndexOf(animator);
        // Blanked, not removed, so that indexes hold while Advance loops.
        if (index >= 0)
            animators[index] = null;
    }

    void Advance()
    {
        // Animators added during the loop wait for the next frame.
        int count = animators.Count;
        for (int i = 0; i < count; i++)
        {
            if (animators[i] is not { } animator)
                continue;
            try
            {
                animator.AdvanceFrame();
            }
            catch (Exception exception)
            {
                // One failing animator must not stop the rest.
                Log.Exception(exception, animator);
            }
        }
        animators.RemoveAll(static animator => animator == null);
    }
}
