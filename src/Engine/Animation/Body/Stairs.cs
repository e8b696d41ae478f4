using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Animation;

/// <summary>
/// A flight of steps that climbs from its place towards -Z. Bodies walk its slope, and <see cref="StairSteps"/> puts their soles on
/// the steps.
/// </summary>
public sealed class Stairs : Component
{
    [Authored]
    public int Steps { get; set; } = 10;

    /// <summary>Width, height and depth of each.</summary>
    [Authored]
    public Vector3 Step { get; set; } = new(1, 0.2f, 0.25f);

    /// <summary>The height of the first.</summary>
    [Authored]
    public float First { get; set; } = 0.2f;

    /// <summary>The flight on which a body goes up or down, if any.</summary>
    internal static Stairs? Below(SceneObject body)
    {
        foreach (var flight in body.Host.Get<Flights>().All)
            if (flight.Carries(flight.Object.ToLocal(body.Position)))
                return flight;
        return null;
    }

    /// <summary>Where a sole stands that comes down at a point.</summary>
    /// <param name="play">Metres that it may be off the middle of a step.</param>
    internal Vector3 Under(Vector3 sole, float play)
    {
        var local = Object.ToLocal(sole);
        float number = MathF.Floor(-local.Z / Step.Z);
        if (number < 0 || number >= Steps)
            return Object.ToWorld(local with { Y = number < 0 ? 0 : First + Steps * Step.Y });
        float middle = -(number + 0.5f) * Step.Z;
        return Object.ToWorld(new(local.X, First + number * Step.Y, Math.Clamp(local.Z, middle - play, middle + play)));
    }

    protected override void WhenEnabled() => Host.Get<Flights>().All.Add(this);

    protected override void WhenDisabled() => Host.Get<Flights>().All.Remove(this);

    /// <summary>Whether a place, seen from its own, lies on the slope or a step before it.</summary>
    bool Carries(Vector3 place) =>
        MathF.Abs(place.X) < Step.X / 2
        && place.Z < Step.Z
        && place.Z > -(Steps + 1) * Step.Z
        && MathF.Abs(place.Y + Math.Clamp(place.Z, -Steps * Step.Z, 0) / Step.Z * Step.Y) < Step.Y * 2;

    sealed class Flights
    {
        public List<Stairs> All { get; } = [];
    }
}
