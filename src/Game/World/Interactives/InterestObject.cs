using System.Numerics;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.World;

/// <summary>Something worth filming: recordings near it catch its trends.</summary>
public sealed class InterestObject : Component
{
    [Authored, Provides]
    public List<TrendName>? trends { get; set; }

    /// <summary>Its trends count only in videos of these; without any, in every video and photo.</summary>
    [Authored]
    public List<Screenplay>? screenplays { get; set; }

    /// <summary>Whether it counts from any distance.</summary>
    [Authored]
    public bool ignoreDistance { get; private set; }

    /// <summary>Whether it has a reach of its own in place of the usual one.</summary>
    [Authored]
    public bool overrideDistance { get; private set; }

    [Authored]
    public float distanceCheck { get; private set; }

    [Authored]
    Vector3 centerOffset;

    /// <summary>What a photo of it should show, if that is elsewhere, such as the clock high above the square.</summary>
    [Authored]
    Vector3 seenAt;

    /// <summary>Metres by which it rises from there.</summary>
    [Authored]
    public float rises { get; private set; }

    public Vector3 center => Object.Position + centerOffset;

    public Vector3 Sight => center + seenAt;

    /// <summary>Whether it is so large that one sees it from afar.</summary>
    public bool IsLandmark => seenAt != default;

    /// <summary>Adds the trends that it doesn't have yet.</summary>
    public void AddTrends(IEnumerable<TrendName> more) => trends = [.. (trends ?? []).Union(more)];

    /// <param name="screenplay">None for a photo.</param>
    public bool Fits(Screenplay? screenplay) => screenplays is not { Count: > 0 } || screenplays.Exists(wanted => wanted.Name == screenplay?.Name);

    /// <summary>Whether it is in a picture taken here.</summary>
    public bool Reaches(Vector3 position) =>
        ignoreDistance || Vector3.Distance(center, position) <= (overrideDistance ? distanceCheck : DataManager.get.trends.DistanceActiveTrends);

    protected override void WhenEnabled() => SceneManager.get.OrNull()?.AddVisibleInterestObject(Object);

    protected override void WhenDisabled() => SceneManager.get.OrNull()?.RemoveVisibleInterestObject(Object);
}
