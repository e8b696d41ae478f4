namespace Clipcaster.Engine.Platform;

/// <summary>The one source of chance of a running game.</summary>
public sealed class GameRandom(int seed)
{
    Random random = new(seed);

    /// <summary>From 0 to 1, both possible.</summary>
    public float Value => (float)random.NextDouble();

    /// <summary>An integer from <paramref name="from"/> up to, but without, <paramref name="to"/>; the first when both are equal.</summary>
    public int Range(int from, int to) =>
        from == to ? from
        : from < to ? random.Next(from, to)
        : random.Next(to + 1, from + 1);

    /// <summary>An integer with both ends possible.</summary>
    public int Inclusive(int from, int to) => Range(from, to + 1);

    public float Range(float from, float to) => from + (to - from) * Value;

    public bool Chance(float probability) => Value < probability;

    public T Pick<T>(IReadOnlyList<T> items) => items[Range(0, items.Count)];

    /// <summary>One of those that fit, if any does.</summary>
    public T? PickWhere<T>(List<T> items, Predicate<T> fits)
        where T : class
    {
        int count = 0;
        foreach (var item in items)
            count += fits(item) ? 1 : 0;
        int chosen = count == 0 ? -1 : Range(0, count);
        foreach (var item in items)
            if (fits(item) && chosen-- == 0)
                return item;
        return null;
    }

    public void Seed(int value) => random = new Random(value);
}
