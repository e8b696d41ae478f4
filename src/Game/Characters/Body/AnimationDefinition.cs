using Clipcaster.Engine.Animation;

namespace Clipcaster.Game.Characters;

/// <summary>One animation of a person, with the controller that has it.</summary>
public sealed class AnimationDefinition : IChecked
{
    const string Standing = "Grounded";
    const float FadeTime = 0.3f;

    [Authored]
    public AnimatorController? animator { get; private set; }

    /// <summary>Name of the state.</summary>
    [Authored]
    public string animation { get; private set; } = "";

    [Authored]
    public float startTime { get; private set; }

    [Authored]
    public bool fadeTransition { get; private set; } = true;

    /// <summary>Whether the person looks at nobody while the animation runs.</summary>
    [Authored]
    public bool ignoreLookAt { get; private set; }

    /// <summary>Seconds; 0 when there is no such animation. Women and men may have their own, marked _f and _m.</summary>
    public float Duration
    {
        get
        {
            if (animator == null || string.IsNullOrWhiteSpace(animation))
                return 0;
            var clip = animator.AllClips.FirstOrDefault(clip => Is(clip.Name, animation) || Is(clip.Name, animation + "_f") || Is(clip.Name, animation + "_m"));
            return clip?.Length ?? animator.LengthOf(animation);
        }
    }

    /// <summary>Without a controller of its own it is played by the one that everybody has.</summary>
    public string? FindProblem() =>
        animator == null ? new AnimationName(animation).FindProblem() : KnownNames.Missing("animation", animation, animator.StateNames);

    public void ReplaceAnimatorAndPlay(Animator? anim, ESex sex)
    {
        if (!anim.Exists() || animator == null)
            return;
        if (ignoreLookAt)
            anim.Get<IkControl>()?.LookAway();
        ReplaceAnimatorController(anim, sex);
        Play(anim, animation, startTime);
    }

    public void ReplaceAnimatorController(Animator? anim, ESex sex)
    {
        if (animator != null)
            SetAnimatorController(anim, PlayerManager.get.AnonimizeAnimator(animator, sex));
    }

    /// <summary>Leaves an animator alone that runs the controller already, be it in a form of its own: men keep their gait.</summary>
    public static void SetAnimatorController(Animator? anim, AnimatorController? animatorController)
    {
        if (!anim.Exists() || animatorController == null || BaseOf(anim.Controller) == BaseOf(animatorController))
            return;
        anim.Controller = animatorController;
    }

    /// <summary>Lets the person stand again without changing their controller.</summary>
    public void RestorePrevAnimatorController(Animator? anim)
    {
        if (!anim.Exists())
            return;
        Play(anim, Standing, 0);
        if (ignoreLookAt)
            anim.Get<IkControl>()?.LookBack();
    }

    /// <summary>Makes the person forget whom they looked at, so that they don't look back there afterwards.</summary>
    public static void SetOldLookAtToNull(Animator? anim) => anim.OrNull()?.Get<IkControl>()?.ForgetOldLookAt();

    static AnimatorController? BaseOf(AnimatorController? controller) => (controller as OverrideController)?.Of ?? controller;

    void Play(Animator anim, string state, float start)
    {
        if (fadeTransition)
            anim.CrossFade(state, FadeTime, start: start);
        else
            anim.Play(state, start: start);
    }

    static bool Is(string name, string other) => string.Equals(name, other, StringComparison.OrdinalIgnoreCase);
}
