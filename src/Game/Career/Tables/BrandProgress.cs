using Clipcaster.Game.Data;

namespace Clipcaster.Game.Career.Tables;

/// <summary>The score the player has with a brand.</summary>
public sealed class BrandProgress : DAOData<int>
{
    public BrandID brand { get; set; }
    public int score { get; set; }
}
