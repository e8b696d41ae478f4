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

    public void Seed(int value) => random = new Random(value);
}
