using Clipcaster.Engine.Animation;

namespace Clipcaster.Game.Characters;

/// <summary>Sits beside a body's animator and leaves it to the mover where the steps lead.</summary>
public sealed class AnimatorCallbackHandler : Component, IRootMotion
{
    Action? animationCallback;

    public void SetAnimationCallback(Action? callback) => animationCallback = callback;

    public void WhenBodyMoved(Animator animator) => animationCallback?.Invoke();
}
