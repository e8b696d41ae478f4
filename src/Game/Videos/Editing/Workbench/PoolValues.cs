namespace Clipcaster.Game.Videos;

/// <summary>Draws values of which there are only so many each. The more of one is left, the likelier it comes.</summary>
public sealed class PoolValues<T>(T defValue)
{
    const int MAX_AMOUNT = 10000;
    const int MAX_POOLS = 10000;

    readonly List<PoolValue> pools = [];

    sealed class PoolValue(T value, int owed, int amount)
    {
        public T Value => value;
        public int Owed { get; set; } = owed;
        public int Amount { get; set; } = amount;
    }

    public bool HasMoreValues => pools.Count > 0;

    /// <param name="minDispensed">How many times the value is sure to come: as long as any value has such turns left, no other is drawn.</param>
    public bool AddValue(T value, int minDispensed, int amount)
    {
        if (pools.Count >= MAX_POOLS || amount is <= 0 or >= MAX_AMOUNT)
        {
            Log.Error("POOL EXCEEDS MAX VALUES OR AMOUNT < 1, NOT ADDED");
            return false;
        }
        pools.Add(new PoolValue(value, minDispensed, amount));
        return true;
    }

    public T GetValue()
    {
        if (!HasMoreValues)
            return defValue;
        var choice = pools.FindAll(pool => pool.Owed > 0) is { Count: > 0 } owed ? owed : pools;
        var drawn = choice[MathHelpers.WeightedRandom([.. choice.Select(pool => pool.Amount)])];
        drawn.Owed--;
        if (--drawn.Amount == 0)
            pools.Remove(drawn);
        return drawn.Value;
    }
}
