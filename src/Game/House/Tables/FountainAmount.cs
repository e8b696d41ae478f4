namespace Clipcaster.Game.House;

/// <summary>Coins thrown into the fountain on a day.</summary>
public sealed class FountainAmount : DAOData<int>
{
    public int day { get; set; }
    public int amount { get; set; }
}

public sealed class FountainAmountDAO(DAO db) : DAOTable<FountainAmount, int>(db, isReadOnly: false);
