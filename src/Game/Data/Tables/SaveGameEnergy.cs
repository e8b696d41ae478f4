/*
 * Holds one row of energy figures under an int key. The row checks nothing, so whoever sets a
 * maximum or an end time must keep the figures consistent.
 */
namespace Clipcaster.Game.Data.Tables;

/// <summary>The energy of the player.</summary>
public sealed class SaveGameEnergy : DAOData<int>
{
    public int energy_max { get; set; }
    public float energy_current { get; set; }
    public int energy_max_temp { get; set; }
    public float energy_max_endtime { get; set; }
    public float energy_expense_mult { get; set; }
    public float energy_expense_mult_temp { get; set; }
    public float energy_expense_mult_endtime { get; set; }
}
