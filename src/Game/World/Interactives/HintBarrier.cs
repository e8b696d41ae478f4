using System.Numerics;

namespace Clipcaster.Game.World;

/// <summary>A wall with things to use on both sides, which must not offer themselves through it. It stands along its own x.</summary>
public sealed class HintBarrier : Component
{
    /// <summary>Length and height in metres.</summary>
    [Authored]
    Vector2 size;

    public bool Separates(Vector3 one, Vector3 other)
    {
        var (first, second) = (Object.ToLocal(one), Object.ToLocal(other));
        return first.Z * second.Z < 0 && MathF.Abs(first.X) < size.X / 2 && MathF.Abs(first.Y) < size.Y;
    }

    protected override void WhenEnabled() => Host.Get<InteractiveSpots>().Barriers.Add(this);

    protected override void WhenDisabled() => Host.Get<InteractiveSpots>().Barriers.Remove(this);
}
