using SkiaSharp;

namespace Clipcaster.Game.Ui;

/// <summary>What something over the world would cover, by how much that matters. The unit is a pixel of the way it would rather go.</summary>
static class Worth
{
    public const float Hud = 4000;
    public const float Sign = 2500;
    public const float Face = 900;
    public const float Arrow = 250;

    /// <summary>The cost of covering a whole body; a part of one counts for less.</summary>
    public const float Body = 350;
}

/// <summary>The parts of the window that something over the world should not cover.</summary>
sealed class TakenRoom
{
    const float Margin = 12;

    /// <summary>The error that rounding may cause.</summary>
    const float Tolerance = 0.1f;

    /// <summary>Share of the way from where it stood that counts besides, lest it jumps between two places that are equally good.</summary>
    const float Constancy = 0.3f;

    readonly record struct Part(SKRect Area, float Worth, bool IsWhole);

    readonly List<Part> taken = new(48);
    readonly List<float> lefts = new(97);
    readonly List<float> tops = new(97);

    public void Clear() => taken.Clear();

    /// <param name="margin">Kept free around it.</param>
    public void Add(SKRect part, float worth, float margin = Margin)
    {
        part.Inflate(margin, margin);
        taken.Add(new(part, worth, IsWhole: true));
    }

    /// <summary>Adds a part of the window whose cost grows with the share that is covered.</summary>
    public void AddByShare(SKRect part, float worth) => taken.Add(new(part, worth, IsWhole: false));

    /// <summary>The best place, which lies at an edge of what is in the way, or else where it is wanted.</summary>
    /// <param name="before">Where it stood in the last frame.</param>
    public SKRect FindNear(SKRect wanted, SKRect window, SKPoint? before, bool mayFall)
    {
        float least = LossAt(wanted, float.MaxValue);
        if (least == 0)
            return wanted;
        lefts.Clear();
        tops.Clear();
        lefts.Add(wanted.Left);
        tops.Add(wanted.Top);
        foreach (var (part, _, _) in taken)
        {
            lefts.Add(part.Left - wanted.Width);
            lefts.Add(part.Right);
            tops.Add(part.Top - wanted.Height);
            tops.Add(part.Bottom);
        }
        window.Inflate(Tolerance, Tolerance);
        var old = before ?? wanted.Location;
        least += Constancy * SKPoint.Distance(old, wanted.Location);
        var best = wanted;
        foreach (float left in lefts)
        {
            float aside = 1.5f * MathF.Abs(left - wanted.Left);
            // Most places are too far away to be worth a closer look.
            if (aside >= least || left < window.Left || left + wanted.Width > window.Right)
                continue;
            foreach (float top in tops)
            {
                float fall = top - wanted.Top;
                // Higher up it still stands over its place; lower down it covers what is there.
                float loss = aside + MathF.Max((mayFall ? 1 : 4) * fall, -fall);
                if (loss >= least || (loss += Constancy * SKPoint.Distance(old, new(left, top))) >= least)
                    continue;
                var place = SKRect.Create(left, top, wanted.Width, wanted.Height);
                if (window.Contains(place) && (loss += LossAt(place, least - loss)) < least)
                    (best, least) = (place, loss);
            }
        }
        return best;
    }

    /// <summary>What a place would cover. Stops counting at <paramref name="most"/>.</summary>
    float LossAt(SKRect place, float most)
    {
        place.Inflate(-Tolerance, -Tolerance);
        float loss = 0;
        foreach (var (part, worth, isWhole) in taken)
        {
            if (!part.IntersectsWith(place))
                continue;
            var covered = SKRect.Intersect(part, place);
            loss += isWhole ? worth : worth * covered.Width * covered.Height / (part.Width * part.Height);
            if (loss > most)
                break;
        }
        return loss;
    }
}
