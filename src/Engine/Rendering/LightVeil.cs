namespace Clipcaster.Engine.Rendering;

/// <summary>A look laid over that of the place, such as bad weather or a switched-off lamp. Add it to the <see cref="Surroundings"/>.</summary>
public sealed class LightVeil(EnvironmentLook look)
{
    public EnvironmentLook Look => look;

    /// <summary>Whether it lies over the sky before the windows, and leaves the room as it is.</summary>
    public bool OutdoorsOnly { get; init; }

    /// <summary>0 is not there, 1 hides the look of the place.</summary>
    public float Share { get; set; }
}
