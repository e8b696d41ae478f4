using System.Numerics;
using Clipcaster.Engine.Rendering;

namespace Clipcaster.Game.World;

/// <summary>Lets the light of its object waver, like a neon sign or a projector.</summary>
public sealed class LightFlicker : Component
{
    /// <summary>How far strength, range and position may stray from what they are at the start.</summary>
    [Authored]
    float amountIntensity = 3,
        amountRange = 0.6f,
        amountPos = 0.3f;

    [Authored]
    float speed = 1;

    Light light = null!;
    float startIntensity;
    float startRange;
    Vector3 startPos;
    float randomSpeed;
    Vector3 targetValue;
    Vector3 currentValue;

    /// <summary>Picks the next value to waver towards.</summary>
    public void Randomize()
    {
        do targetValue = new Vector3(Host.Random.Range(-1f, 1f), Host.Random.Range(-1f, 1f), Host.Random.Range(-1f, 1f));
        while (targetValue.LengthSquared() > 1);
        randomSpeed = Host.Random.Range(10f, 40f) * speed;
    }

    protected override void WhenStarted()
    {
        light = Get<Light>()!;
        (startIntensity, startRange, startPos) = (light.Strength, light.Range, light.Offset);
        Randomize();
    }

    protected override void EachFrame()
    {
        if (Vector3.Distance(currentValue, targetValue) < 0.1f)
            Randomize();
        currentValue = Vector3.Lerp(currentValue, targetValue, Math.Clamp(Host.Clock.Delta * randomSpeed, 0, 1));
        light.Strength = startIntensity + amountIntensity * currentValue.X;
        light.Range = startRange + amountRange * currentValue.Y;
        // The bulb moves and not the object, which may be a whole house.
        light.Offset = startPos + currentValue * amountPos;
    }
}
