namespace Clipcaster.Game.Career;

/// <summary>What a level with a brand asks for.</summary>
public sealed class BrandBalance : DAOData<int>
{
    public int brand_level { get; init; }
    public int score { get; init; }
    public int fame_level { get; init; }
}

public sealed class BrandBalanceDAO(DAO db) : DAOTable<BrandBalance, int>(db, isReadOnly: true);
