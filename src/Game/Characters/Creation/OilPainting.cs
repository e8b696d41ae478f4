/*
 * Enlarges a photo, then gives each pixel the mean colour of whichever of four squares around it
 * has the most even light. Paint first builds Sums from the enlarged pixels, then asks Calmest
 * once for each pixel. The table in Sums is complete before the parallel loop starts and is only
 * read afterwards, so the rows can be worked on in any order.
 */
using SkiaSharp;

namespace Clipcaster.Game.Characters;

/// <summary>Turns a photo into an oil painting: every place takes the colour of its calmest neighbourhood, as a brush would.</summary>
static class OilPainting
{
    /// <summary>
    /// How far a square reaches from its pixel, which it includes: away from the edges it is 6 by
    /// 6.
    /// </summary>
    const int Brush = 5;

    /// <param name="scale">Times by which the painting is larger than the photo.</param>
    public static SKImage Paint(SKImage photo, int scale)
    {
        int width = photo.Width * scale,
            height = photo.Height * scale;
        var info = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque);
        using var canvas = new SKBitmap(info);
        using (var draw = new SKCanvas(canvas))
            draw.DrawImage(photo, SKRect.Create(width, height), new SKSamplingOptions(SKCubicResampler.Mitchell));
        var from = canvas.Pixels;
        var sums = new Sums(from, width, height);
        var to = new SKColor[from.Length];
        // Each row writes only its own stretch of the target array, so the threads need no lock.
        Parallel.For(
            0,
            height,
            y =>
            {
                for (int x = 0; x < width; x++)
                    to[y * width + x] = sums.Calmest(x, y);
            }
        );
        using var painted = new SKBitmap(info) { Pixels = to };
        return SKImage.FromBitmap(painted);
    }

    /// <summary>Sums over all that lies left and above, so that any rectangle costs the same.</summary>
    sealed class Sums
    {
        readonly int width,
            height;
        /// <summary>
        /// Has one row and column more than the image; those at index 0 stay zero, so squares at
        /// the edge need no special case. Squares grows by up to 1020 * 1020 a pixel, which an int
        /// could hold for only 2064 white ones.
        /// </summary>
        readonly (long R, long G, long B, long Light, long Squares)[] table;

        public Sums(SKColor[] pixels, int width, int height)
        {
            (this.width, this.height) = (width, height);
            table = new (long, long, long, long, long)[(width + 1) * (height + 1)];
            for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++)
            {
                var pixel = pixels[y * width + x];
                long light = pixel.Red + pixel.Green * 2 + pixel.Blue;
                var (left, above, corner) = (table[Place(x, y + 1)], table[Place(x + 1, y)], table[Place(x, y)]);
                table[Place(x + 1, y + 1)] = (
                    left.R + above.R - corner.R + pixel.Red,
                    left.G + above.G - corner.G + pixel.Green,
                    left.B + above.B - corner.B + pixel.Blue,
                    left.Light + above.Light - corner.Light + light,
                    left.Squares + above.Squares - corner.Squares + light * light
                );
            }
        }

        /// <summary>Mean colour of the one of the four squares touching this pixel in which the light varies least.</summary>
        public SKColor Calmest(int x, int y)
        {
            double least = double.MaxValue;
            var colour = SKColors.Black;
            foreach (var (left, top) in (ReadOnlySpan<(int, int)>)[(x - Brush, y - Brush), (x, y - Brush), (x - Brush, y), (x, y)])
            {
                int x0 = Math.Max(0, left),
                    y0 = Math.Max(0, top),
                    x1 = Math.Min(width, left + Brush + 1),
                    y1 = Math.Min(height, top + Brush + 1);
                // The sum inside is d - b - c + a: b and c both take away the area of a, so it is
                // added back once.
                var (a, b, c, d) = (table[Place(x0, y0)], table[Place(x1, y0)], table[Place(x0, y1)], table[Place(x1, y1)]);
                // The spread is the mean square less the squared mean: lights of 2 and 4 give 10 -
                // 9 = 1.
                double count = (x1 - x0) * (y1 - y0),
                    light = (d.Light - b.Light - c.Light + a.Light) / count,
                    spread = (d.Squares - b.Squares - c.Squares + a.Squares) / count - light * light;
                // On a tie the earlier square stays, so even areas take the one up and to the
                // left.
                if (spread >= least)
                    continue;
                least = spread;
                colour = new((byte)((d.R - b.R - c.R + a.R) / count), (byte)((d.G - b.G - c.G + a.G) / count), (byte)((d.B - b.B - c.B + a.B) / count));
            }
            return colour;
        }

        int Place(int x, int y) => y * (width + 1) + x;
    }
}
