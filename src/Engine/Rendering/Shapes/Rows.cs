/*
 * Fills a mesh with repeated simple pieces: books, floor boards, paving stones, the bulbs of a
 * garland, and single discs of light. ShapePainter.Add sets the mesh's finish and pushes the
 * shape's transform before it calls Build, so a Build works around its own origin and may change
 * Mesh.Finish, which Add puts back afterwards. Books, boards and stones draw from a seeded Random,
 * so they come out the same at every build; an added or reordered draw changes all that follow.
 */
using System.Numerics;
using Clipcaster.Engine.Assets;
using SkiaSharp;

namespace Clipcaster.Engine.Rendering.Shapes;

/// <summary>Books side by side, each of its own thickness, height and colour.</summary>
public sealed class Books : Shape
{
    [Authored]
    public float Width { get; set; } = 0.4f;

    [Authored]
    public int Seed { get; set; }

    protected internal override void Build(ShapePainter painter)
    {
        // The place in a row of repeats is mixed in, so shelves with one Seed still differ: Seed 0
        // becomes 0, 7 and 14 for numbers 0, 1 and 2.
        var random = new Random(Seed + painter.Number * 7);
        var colours = Paint ?? Paint.Parse("Coral Teal Marigold Iris Cream Rose #3D4C7A #8CCB8A");
        float x = 0;
        while (true)
        {
            float thickness = 0.025f + 0.025f * random.NextSingle(),
                height = 0.17f + 0.08f * random.NextSingle();
            // Books stand from x = 0 towards +x, and the first that would pass Width ends the row.
            // None is thicker than 0.05, so a width of 0.4 holds at least 8.
            if (x + thickness > Width)
                break;
            // A new finish, not a changed copy, so gloss or glow taken over from the group does
            // not reach the books.
            painter.Mesh.Finish = new Finish(painter.Colour(colours, random.Next(64)), Gloss: 0.15f);
            painter.Mesh.Box(new(x + thickness / 2, height / 2, 0), new(thickness - 0.003f, height, 0.16f));
            x += thickness;
        }
    }
}

/// <summary>A floor of boards along x that end at different places.</summary>
public sealed class Boards : Shape
{
    [Authored]
    public Vector2 Size { get; set; } = new(4, 4);

    /// <summary>Width of a board.</summary>
    [Authored]
    public float Board { get; set; } = 0.3f;

    protected internal override void Build(ShapePainter painter)
    {
        var random = new Random(4);
        // Only whole rows: 4 / 0.3 rounds to 13, and boards become 4 / 13 = 0.308 wide to fill
        // Size.Y. The minimum of 1 keeps the division below valid.
        int rows = Math.Max(1, (int)MathF.Round(Size.Y / Board));
        float width = Size.Y / rows;
        var colour = painter.Mesh.Finish;
        for (int row = 0; row < rows; row++)
        {
            float x = -Size.X / 2;
            // The centimetre of tolerance keeps a rounding error in x from adding a sliver at the
            // end.
            while (x < Size.X / 2 - 0.01f)
            {
                float length = Math.Min(1 + 0.9f * random.NextSingle(), Size.X / 2 - x);
                // A short rest goes to this board: with 1.5 left and a length of 1.3, the 0.2 over
                // makes it 1.5.
                if (Size.X / 2 - x - length < 0.3f)
                    length = Size.X / 2 - x;
                painter.Mesh.Finish = colour with { Colour = colour.Colour.Brighter(1 + 0.075f * (2 * random.NextSingle() - 1)) };
                // Centred at -0.02 and 0.04 high, the board has its top at y = 0, the level one
                // walks on.
                painter.Mesh.Box(new(x + length / 2, -0.02f, -Size.Y / 2 + width * (row + 0.5f)), new(length - 0.004f, 0.04f, width - 0.004f));
                x += length;
            }
        }
    }
}

/// <summary>A field of paving stones, each tilted a little so that lamps glitter in it.</summary>
public sealed class Paving : Shape
{
    [Authored]
    public Vector2 Size { get; set; } = new(6, 6);

    [Authored]
    public Vector2 Stone { get; set; } = new(0.54f, 0.36f);

    [Authored]
    public float Gap { get; set; } = 0.036f;

    protected internal override void Build(ShapePainter painter)
    {
        var random = new Random(9);
        var colour = painter.Mesh.Finish;
        // Stones keep their depth, so the field takes whole rows: 6 / 0.36 rounds to 17, which
        // cover 6.12.
        int rows = (int)MathF.Round(Size.Y / Stone.Y);
        for (int row = 0; row < rows; row++)
        {
            float z = -Size.Y / 2 + row * Stone.Y;
            // Odd rows begin half a stone early to stagger the joints; Max and Min below cut the
            // stones at the field's edges.
            for (float x = -Size.X / 2 - (row % 2 == 0 ? 0 : Stone.X / 2); x < Size.X / 2 - 0.02f; x += Stone.X)
            {
                float left = Math.Max(x, -Size.X / 2) + Gap / 2,
                    right = Math.Min(x + Stone.X, Size.X / 2) - Gap / 2;
                painter.Mesh.Finish = colour with { Colour = colour.Colour.Brighter(1 + 0.08f * (2 * random.NextSingle() - 1)) };
                // Only the normal tilts, by at most 0.05 along x and z before normalizing. The
                // corners stay at y = 0, so no edge stands up.
                var normal = Vector3.Normalize(new((random.NextSingle() - 0.5f) * 0.1f, 1, (random.NextSingle() - 0.5f) * 0.1f));
                float far = z + Gap / 2,
                    near = z + Stone.Y - Gap / 2;
                painter.Mesh.Quad(new(left, 0, far), new(right, 0, far), new(right, 0, near), new(left, 0, near), normal);
            }
        }
    }
}

/// <summary>A cable with coloured bulbs that hangs between two points.</summary>
public sealed class Garland : Shape
{
    static readonly SKColor[] bulbs = [SKColor.Parse("#FFD07A"), SKColor.Parse("#FF9A7A"), SKColor.Parse("#FFE7B0"), SKColor.Parse("#FFB0C4")];

    [Authored]
    public Vector3 From { get; set; }

    [Authored]
    public Vector3 To { get; set; } = new(4, 0, 0);

    /// <summary>How far the middle hangs down.</summary>
    [Authored]
    public float Sag { get; set; } = 0.6f;

    [Authored]
    public int Bulbs { get; set; } = 12;

    /// <summary>Strength of the soft discs around the bulbs.</summary>
    [Authored]
    public float Shine { get; set; } = 0.4f;

    protected internal override void Build(ShapePainter painter)
    {
        var mesh = painter.Mesh;
        var cable = new Vector3[15];
        for (int i = 0; i < cable.Length; i++)
            cable[i] = At(i / (cable.Length - 1f));
        mesh.Finish = SKColor.Parse("#33283F");
        mesh.Tube(cable, [0.010f], 4, round: false);
        for (int i = 0; i < Bulbs; i++)
        {
            // Each bulb hangs in the middle of its equal share of the cable: 12 bulbs sit at 1/24,
            // 3/24 and so on to 23/24.
            var place = At((i + 0.5f) / Bulbs) - new Vector3(0, 0.08f, 0);
            var colour = bulbs[i % bulbs.Length];
            mesh.Finish = new Finish(colour, Glow: 0.5f, NightGlow: 1.4f);
            mesh.Ball(place, new Vector3(0.055f, 0.07f, 0.055f), 8, 5);
            mesh.Glow(place, 0.30f, colour, Shine);
        }

        // A parabola stands in for the hanging curve: 4 * share * (1 - share) is 0 at both ends
        // and 1 in the middle, so a quarter of the way along the drop is 0.75 of Sag.
        Vector3 At(float share) => Vector3.Lerp(From, To, share) - new Vector3(0, Sag * 4 * share * (1 - share), 0);
    }
}

/// <summary>A soft disc of light, seen in the dark.</summary>
public sealed class Halo : Shape
{
    [Authored]
    public float Radius { get; set; } = 0.5f;

    [Authored]
    public float Strength { get; set; } = 0.5f;

    [Authored]
    public bool Always { get; set; }

    /// <summary>
    /// The colour comes from the finish that ShapePainter.Add has set, so it is the shape's own
    /// Paint or else the group's.
    /// </summary>
    protected internal override void Build(ShapePainter painter) =>
        painter.Mesh.Glow(Vector3.Zero, Radius, painter.Mesh.Finish.Colour, Strength, nightOnly: !Always);
}
