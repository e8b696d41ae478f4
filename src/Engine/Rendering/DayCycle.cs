using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Rendering;

/// <summary>Which look a place has at which hour. Between two moments the looks blend.</summary>
public sealed class DayCycle : DataAsset
{
    /// <summary>In the order of their hours.</summary>
    [Authored]
    public List<DayMoment> Moments { get; set; } = [];

    /// <summary>The two looks around this hour of 0 to 24 and how far it is from the first to the second.</summary>
    public (EnvironmentLook From, EnvironmentLook To, float Share) At(float hour)
    {
        hour = (hour % 24 + 24) % 24;
        int next = 0;
        while (next < Moments.Count && Moments[next].Hour <= hour)
            next++;
        var to = Moments[next % Moments.Count];
        var from = Moments[next == 0 ? ^1 : next - 1];
        float length = (to.Hour - from.Hour + 24) % 24;
        float passed = (hour - from.Hour + 24) % 24;
        return (from.Look, to.Look, length > 0 ? passed / length : 0);
    }
}

public sealed class DayMoment
{
    [Authored]
    public float Hour { get; set; }

    [Authored]
    public EnvironmentLook Look { get; set; } = null!;
}
