namespace Clipcaster.Game.Career;

/// <summary>The score the player has with a brand.</summary>
public sealed class BrandProgress : DAOData<int>
{
    public BrandID brand { get; set; }
    public int score { get; set; }
}

public sealed class BrandProgressDAO(DAO db) : DAOTable<BrandProgress, int>(db, isReadOnly: false);
