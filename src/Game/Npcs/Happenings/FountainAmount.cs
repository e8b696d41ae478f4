namespace Clipcaster.Game.Npcs;

/// <summary>How often something was done on a day.</summary>
public sealed class FountainAmount : DAOData<int>
{
    public int day { get; set; }
    public int amount { get; set; }
}

public sealed class FountainAmountDAO(DAO db) : DAOTable<FountainAmount, int>(db, isReadOnly: false)
{
    static int Today => (int)TimeManager.get.Time.Value;

    /// <summary>Adds to today's count.</summary>
    /// <param name="f">Becomes the row of a day that has none yet.</param>
    public void AddTimes(FountainAmount f, int amount)
    {
        if (First(row => row.day == Today) is { } counted)
        {
            counted.amount += amount;
            return;
        }
        (f.day, f.amount) = (Today, amount);
        Save(f);
    }

    /// <summary>Today's count.</summary>
    public int GetAmounts() => First(row => row.day == Today)?.amount ?? 0;
}
