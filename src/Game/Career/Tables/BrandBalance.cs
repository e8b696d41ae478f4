using Clipcaster.Game.Data;

namespace Clipcaster.Game.Career.Tables;

/// <summary>What a level with a brand asks for.</summary>
public sealed class BrandBalance : DAOData<int>
{
    public int brand_level { get; init; }
    public int score { get; init; }
    public int fame_level { get; init; }
}
