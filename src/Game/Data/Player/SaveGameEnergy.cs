namespace Clipcaster.Game.Data;

/// <summary>The energy of the player. Temporary values hold until the game time given for their end.</summary>
public sealed class SaveGameEnergy : DAOData<int>
{
    public int energy_max { get; set; }
    public float energy_current { get; set; }
    public int energy_max_temp { get; set; }
    public float energy_max_endtime { get; set; }
    public float energy_expense_mult { get; set; }
    public float energy_expense_mult_temp { get; set; }
    public float energy_expense_mult_endtime { get; set; }

    /// <summary>Changes the energy; a loss larger than what is there is refused unless forced.</summary>
    public bool EnergyExpense(float value, float currentTime, bool forceExpense)
    {
        float change = value * (energy_expense_mult_endtime > currentTime ? energy_expense_mult_temp : energy_expense_mult);
        if (!forceExpense && change < 0 && energy_current < -change)
            return false;
        energy_current = Math.Clamp(energy_current + change, 0, GetMaxEnergy(currentTime));
        return true;
    }

    public int GetMaxEnergy(float currentTime) => energy_max_endtime > currentTime ? energy_max_temp : energy_max;
}

public sealed class SaveGameEnergyDAO(DAO db) : DAOTable<SaveGameEnergy, int>(db, isReadOnly: false);
