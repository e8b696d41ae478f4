using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Animation.Faces;

namespace Clipcaster.Game.Characters;

/// <summary>Passes what an animation says about the face on to the face.</summary>
public sealed class FacialAnimation : Component
{
    Face? face;

    /// <summary>The face's own animator, for faces that play states instead of showing expressions.</summary>
    public Animator? FaceAnimator { get; set; }

    /// <summary>Shows an expression, such as "laugh"; clips call it.</summary>
    public void FaceAnimation(string anim)
    {
        if (FaceAnimator.Exists())
        {
            if (FaceAnimator.Object.ActiveInHierarchy)
                FaceAnimator.Play(anim, 0);
            return;
        }
        face = face.OrNull() ?? Object.GetInChildren<Face>(includeInactive: true);
        face?.Show(anim);
    }

    protected override void WhenCreated() =>
        FaceAnimator ??= Object.GetAllInChildren<Animator>().Find(animator => animator.Name.Contains("face", StringComparison.OrdinalIgnoreCase));
}
