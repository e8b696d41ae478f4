/*
 * Plays one authored animation on an animator and reports how long it lasts.
 * ReplaceAnimatorAndPlay puts the controller in place before it starts the state, because the
 * state is named for that controller. RestorePrevAnimatorController only changes the state, so
 * whichever controller is then in place needs a "Grounded" state.
 */
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Scenes;
using Clipcaster.Game.Characters;

namespace Clipcaster.Game.Core;

/// <summary>One animation of a person, with the controller that has it.</summary>
public sealed class AnimationDefinition
{
    const string Standing = "Grounded";
    const float FadeTime = 0.2f;

    [Authored]
    public AnimatorController? animator { get; private set; }

    /// <summary>Name of the state.</summary>
    [Authored]
    public string animation { get; private set; } = "";

    [Authored]
    public float startTime { get; private set; }

    [Authored]
    public bool fadeTransition { get; private set; } = true;

    /// <summary>Seconds; 0 when there is no such animation. Women and men may have their own, marked _f and _m.</summary>
    public float Duration
    {
        get
        {
            if (animator == null || string.IsNullOrWhiteSpace(animation))
                return 0;
            // Case is ignored and the first match in clip order wins: for "Wave", a "wave_F"
            // listed before "Wave_m" gives the length.
            var clip = animator.AllClips.FirstOrDefault(clip =>
                Is(clip.Name, animation) || Is(clip.Name, animation + "_f") || Is(clip.Name, animation + "_m")
            );
            // Without a matching clip, the controller is asked for the length under the state's
            // name.
            return clip?.Length ?? animator.LengthOf(animation);
        }
    }

    public void ReplaceAnimatorAndPlay(Animator? anim, ESex sex)
    {
        if (!anim.Exists() || animator == null)
            return;
        ReplaceAnimatorController(anim, sex);
        Play(anim, animation, startTime);
    }

    public void ReplaceAnimatorController(Animator? anim, ESex sex)
    {
        // Does nothing if this controller is already in place.
        if (anim.Exists() && animator != null && anim.Controller != animator)
            anim.Controller = animator;
    }

    /// <summary>Back to standing; the controller stays.</summary>
    public void RestorePrevAnimatorController(Animator? anim)
    {
        if (anim.Exists())
            Play(anim, Standing, 0);
    }

    void Play(Animator anim, string state, float start)
    {
        // Both ways begin at the given start; fading blends over 0.2 instead of cutting.
        if (fadeTransition)
            anim.CrossFade(state, FadeTime, start: start);
        else
            anim.Play(state, start: start);
    }

    static bool Is(string name, string other) => string.Equals(name, other, StringComparison.OrdinalIgnoreCase);
}
