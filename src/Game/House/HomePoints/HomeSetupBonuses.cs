/*
 * Describes each bonus or penalty by its SetupBonusID; the amounts come from HomeSetupGameBalance.
 */
namespace Clipcaster.Game.House;

/// <summary>How a bonus of the home set-up is shown.</summary>
public sealed class HomeSetupBonuses : DAOData<SetupBonusID>
{
    /// <summary>
    /// Also sets the order in SetupRoom.Apply: percentages come after fixed points.
    /// </summary>
    public bool is_bonus_in_percentage { get; init; }
    public string bonus_name_key { get; init; } = "";
    public bool shown_in_ui { get; init; }
    public bool positive_bonus { get; init; }
    public string bonus_advice { get; init; } = "";
}

public sealed class HomeSetupBonusesDAO(DAO db) : DAOTable<HomeSetupBonuses, SetupBonusID>(db, isReadOnly: true);
