using Clipcaster.Game.Data;

namespace Clipcaster.Game.House.Tables;

/// <summary>Coins thrown into the fountain on a day.</summary>
public sealed class FountainAmount : DAOData<int>
{
    public int day { get; set; }
    public int amount { get; set; }
}
