using System.Numerics;
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.World;

/// <summary>Something worth filming: recordings near it catch its trends.</summary>
public sealed class InterestObject : Component
{
    [Authored]
    public List<TrendName>? trends { get; set; }

    /// <summary>Counts however far away it is.</summary>
    [Authored]
    public bool ignoreDistance { get; private set; }

    /// <summary>Has a reach of its own in place of the usual one.</summary>
    [Authored]
    public bool overrideDistance { get; private set; }

    [Authored]
    public float distanceCheck { get; private set; }

    [Authored]
    Vector3 centerOffset;

    public Vector3 center => Object.Position + centerOffset;

    protected override void WhenEnabled() => SceneManager.get.OrNull()?.AddVisibleInterestObject(Object);

    protected override void WhenDisabled() => SceneManager.get.OrNull()?.RemoveVisibleInterestObject(Object);
}
