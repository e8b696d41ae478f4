using Clipcaster.Game.Items;

namespace Clipcaster.Game.House;

/// <summary>The bonus that an amount of something in the home gives.</summary>
public sealed class HomeSetupGameBalance : DAOData<string>
{
    public SetupBonusID bonus_id { get; init; }
    public int min_amount { get; init; }
    public int max_amount { get; init; }
    public float bonus_value { get; init; }

    [Names(typeof(InventoryItemType))]
    public string target { get; init; } = "";
}

public sealed class HomeSetupGameBalanceDAO(DAO db) : DAOTable<HomeSetupGameBalance, string>(db, isReadOnly: true);
