/*
 * Fills a shelf from x = 0 to at most Width with boxes of random thickness, height and colour,
 * until the next one would not fit. Seed and the place in a row of repeats fix the result.
 */
using Clipcaster.Engine.Assets;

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
        var random = new Random(Seed + painter.Number * 7);
        var colours = Paint ?? Paint.Parse("Coral Teal Marigold Iris Cream Rose #3D4C7A #8CCB8A");
        float x = 0;
        while (true)
        {
            // Never under 0.025, so x grows at each turn and the loop ends.
            float thickness = 0.025f + 0.025f * random.NextSingle(),
                height = 0.17f + 0.08f * random.NextSingle();
            if (x + thickness > Width)
                break;
            painter.Mesh.Finish = new Finish(painter.Colour(colours, random.Next(64)), Gloss: 0.15f);
            // Half the height as centre stands the book on y = 0; 3 mm less thickness parts it
            // from its neighbour.
            painter.Mesh.Box(new(x + thickness / 2, height / 2, 0), new(thickness - 0.003f, height, 0.16f));
            x += thickness;
        }
    }
}
