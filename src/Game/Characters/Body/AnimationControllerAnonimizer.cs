using Clipcaster.Engine.Animation;

namespace Clipcaster.Game.Characters;

/// <summary>A controller made for women, with its counterpart for men.</summary>
public sealed class AnimationControllerAnonimizer
{
    [Authored]
    public AnimatorController? animatorControllerFemale { get; private set; }

    [Authored]
    public AnimatorController? animatorControllerOverrideMale { get; private set; }
}
