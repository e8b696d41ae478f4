using System.Numerics;
using Clipcaster.Engine.Rendering;
using Clipcaster.Engine.Rendering.Shapes;

namespace Clipcaster.Game.House;

/// <summary>The repeated motif of a patterned wallpaper or floor.</summary>
public sealed class Covering : Component
{
    /// <summary>How far the pattern stands off its wall or floor, in metres, so that the two don't flicker.</summary>
    const float Raised = 0.002f;

    /// <summary>Flat, and looking along +z.</summary>
    [Authored]
    Model motif = null!;

    /// <summary>Metres from one motif to the next, across and upwards.</summary>
    [Authored]
    Vector2 spacing;

    /// <summary>The pattern cut to fit a floor, or a wall above its panelling with doors and windows left free.</summary>
    public Model CutFor(Model surface)
    {
        var pattern = (Model)motif.Copy();
        pattern.Shapes = [.. surface.Shapes.Select(Cover).OfType<Shape>()];
        return pattern;
    }

    Group? Cover(Shape shape) =>
        shape switch
        {
            Wall { At.Y: > 0 } wall => Tile(wall.At + new Vector3(0, 0, Raised), Quaternion.Identity, wall.Size, wall.Openings),
            Boards floor => Tile(
                floor.At + new Vector3(0, Raised, -floor.Size.Y / 2 + MathF.Floor(floor.Size.Y / spacing.Y) * spacing.Y),
                Quaternion.CreateFromAxisAngle(Vector3.UnitX, -MathF.PI / 2),
                floor.Size,
                []
            ),
            _ => null,
        };

    /// <param name="foot">The middle of the lower edge, where the rows begin.</param>
    Group Tile(Vector3 foot, Quaternion turn, Vector2 size, List<Vector4> openings)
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
                sheet.Shapes.Add(new Group { At = at, Shapes = motif.Shapes });
        }
        return sheet;
    }
}
