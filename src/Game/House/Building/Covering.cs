using System.Numerics;
using System.Runtime.CompilerServices;
using Clipcaster.Engine.Rendering;
using Clipcaster.Engine.Rendering.Shapes;

namespace Clipcaster.Game.House;

/// <summary>The repeated motif of a patterned wallpaper or floor.</summary>
public sealed class Covering : Component
{
    /// <summary>How far the pattern stands off its wall or floor, in metres, so that the two don't flicker.</summary>
    const float Raised = 0.002f;

    /// <summary>What was cut of each motif. A home has several walls of one kind, and is entered again and again.</summary>
    static readonly ConditionalWeakTable<Model, Dictionary<(Model Surface, Vector2 Spacing), Model>> cuts = [];

    /// <summary>Flat, and looking along +z.</summary>
    [Authored]
    Model motif = null!;

    /// <summary>Metres from one motif to the next, across and upwards.</summary>
    [Authored]
    Vector2 spacing;

    /// <summary>The pattern cut to fit a floor, or a wall above its panelling with doors and windows left free.</summary>
    public Model CutFor(Model surface)
    {
        var known = cuts.GetOrCreateValue(motif);
        if (known.TryGetValue((surface, spacing), out var cut))
            return cut;
        var pattern = (Model)motif.Copy();
        pattern.Shapes = [.. surface.Shapes.Select(Cover).OfType<Shape>()];
        return known[(surface, spacing)] = pattern;
    }

    Group? Cover(Shape shape) =>
        shape switch
        {
            Wall { At.Y: > 0 } wall => Tile(wall.At + new Vector3(0, 0, Raised), Quaternion.Identity, wall.Size, wall.Openings, Printed),
            Boards floor => Tile(
                floor.At + new Vector3(0, Raised, -floor.Size.Y / 2 + MathF.Floor(floor.Size.Y / spacing.Y) * spacing.Y),
                Quaternion.CreateFromAxisAngle(Vector3.UnitX, -MathF.PI / 2),
                floor.Size,
                [],
                Laid
            ),
            _ => null,
        };

    /// <summary>Wallpaper is the same everywhere, so its motif is built once.</summary>
    Use Printed(Vector3 at) =>
        new()
        {
            At = at,
            Model = motif.Name,
            SameColours = true,
        };

    /// <summary>Planks differ in brightness all over the floor.</summary>
    Group Laid(Vector3 at) => new() { At = at, Shapes = motif.Shapes };

    /// <param name="foot">The middle of the lower edge, where the rows begin.</param>
    Group Tile(Vector3 foot, Quaternion turn, Vector2 size, List<Vector4> openings, Func<Vector3, Shape> copy)
    {
        var sheet = new Group { At = foot, Turn = turn };
        var extent = motif.Mesh().Bounds;
        var (columns, rows) = ((int)(size.X / spacing.X + 0.01f), (int)(size.Y / spacing.Y + 0.01f));
        for (int column = 0; column < columns; column++)
        for (int row = 0; row < rows; row++)
        {
            var at = new Vector3((column - (columns - 1) / 2f) * spacing.X, (row + 0.5f) * spacing.Y, 0);
            var (min, max) = (at + extent.Min, at + extent.Max);
            if (!openings.Exists(hole => max.X > hole.X - hole.Z / 2 && min.X < hole.X + hole.Z / 2 && max.Y > hole.Y && min.Y < hole.Y + hole.W))
                sheet.Shapes.Add(copy(at));
        }
        return sheet;
    }
}
