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

    /// <summary>Today's count.</summary>
    public int GetAmounts() => First(row => row.day == Today)?.amount ?? 0;
}
