namespace Clipcaster.Engine.Rendering;

/// <summary>How the brightness of a large surface differs from place to place, so that it is no plain plane. The shaders know the numbers.</summary>
public enum Grain : byte
{
    None = 0,

    /// <summary>Soft patches and a fine roughness, as on walls and stone.</summary>
    Plaster = 1,

    /// <summary>Long streaks along x.</summary>
    Wood = 2,

    /// <summary>Ripples that the wind has left.</summary>
    Sand = 3,

    /// <summary>Tufts, lighter and darker.</summary>
    Grass = 4,
}
