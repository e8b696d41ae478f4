using Clipcaster.Engine.Animation;

namespace Clipcaster.Game.Characters;

/// <summary>Names a state of the controller that every person has, so that the content check can follow it.</summary>
public readonly record struct AnimationName(string Name) : IChecked
{
    public static implicit operator string(AnimationName animation) => animation.ToString();

    public static implicit operator AnimationName(string name) => new(name);

    public static AnimationName Parse(string text) => new(text);

    public string? FindProblem() =>
        GameHost.Current.Assets.Load<AnimatorController>("AC_Main_Player") is { } controller
            ? KnownNames.Missing("animation", Name, controller.StateNames)
            : null;

    public override string ToString() => Name ?? "";
}
