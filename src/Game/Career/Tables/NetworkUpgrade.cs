using Clipcaster.Game.Data;

namespace Clipcaster.Game.Career.Tables;

/// <summary>An upgrade of the creator network.</summary>
public sealed class NetworkUpgrade : DAOData<NetworkUpgradeId>
{
    public string locale { get; init; } = "";
    public int max_level { get; init; }
}
