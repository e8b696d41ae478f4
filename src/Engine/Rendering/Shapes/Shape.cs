using System.Numerics;
using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Rendering.Shapes;

/// <summary>One piece of a model. Lengths are metres; what is not said is taken over from the group around it.</summary>
public abstract class Shape
{
    [Authored]
    public Vector3 At { get; set; }

    /// <summary>Degrees around the vertical axis, or around x, y and z.</summary>
    [Authored]
    public Quaternion Turn { get; set; } = Quaternion.Identity;

    [Authored]
    public Vector3 Scale { get; set; } = Vector3.One;

    /// <summary>A second copy on the other side, left and right swapped.</summary>
    [Authored]
    public bool Mirror { get; set; }

    [Authored]
    public Paint? Paint { get; set; }

    /// <summary>From 0, dull, to 1, polished.</summary>
    [Authored]
    public float? Gloss { get; set; }

    /// <summary>Gloss when the ground is wet.</summary>
    [Authored]
    public float? WetGloss { get; set; }

    /// <summary>Light of its own, by day and, if said, another by night.</summary>
    [Authored]
    public float? Glow { get; set; }

    [Authored]
    public float? NightGlow { get; set; }

    /// <summary>Lighter or darker than its paint: 0.9 is a tenth darker.</summary>
    [Authored]
    public float Shade { get; set; } = 1;

    /// <summary>How much the brightness of each copy may differ, as in planks: 0.05 is five percent.</summary>
    [Authored]
    public float Vary { get; set; }

    /// <summary>Drawings on flat pieces; repeated shapes take them in turn.</summary>
    [Authored]
    public List<AssetName<Drawing>> Picture { get; set; } = [];

    [Authored]
    public List<AssetName<Drawing>> NightPicture { get; set; } = [];

    /// <summary>Whether it is printed cloth: it shows the one of <see cref="ShapePainter.Patterns"/> that the model has as a part with a colour.</summary>
    [Authored]
    public bool Patterned { get; set; }

    /// <summary>Mirrors the sky and moves, as the sea does.</summary>
    [Authored]
    public bool Water { get; set; }

    /// <summary>Walls, boards and paving have their own if nothing is said.</summary>
    [Authored]
    public Grain? Grain { get; set; }

    protected internal abstract void Build(ShapePainter painter);
}
