using Clipcaster.Game.Data;

namespace Clipcaster.Game.House.Tables;

/// <summary>The bonus that an amount of something in the home gives.</summary>
public sealed class HomeSetupGameBalance : DAOData<string>
{
    public SetupBonusID bonus_id { get; init; }
    public int min_amount { get; init; }
    public int max_amount { get; init; }
    public float bonus_value { get; init; }
    public string target { get; init; } = "";
}
