using Clipcaster.Game.Career;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Data;

/// <summary>
/// What the player can still do today: the rules around the energy row. Every night counts as the same few hours of rest, from
/// the end of the day to the morning, which <see cref="TimeManager"/> knows.
/// What recordings and streams take stands in Screenplays/Recordings.xml and Streams.xml.
/// </summary>
public sealed class EnergyDataManager
{
    /// <summary>The energy below which the player is exhausted.</summary>
    [Authored]
    int energyExhaustValue = 25;

    /// <summary>The highest maximum the player can reach.</summary>
    [Authored]
    int energyMax = 200;

    /// <summary>The maximum at the start, and the lowest there is.</summary>
    [Authored]
    int energyBase = 100;

    /// <summary>Percent of the maximum won back in ten minutes of rest.</summary>
    [Authored]
    float energyRecover = 4.2f;

    [Authored]
    float energyRecoverExhaust = 3;

    /// <summary>How much a series of exercises raises the maximum.</summary>
    [Authored]
    float energyAugment = 10;

    [Authored]
    public int exercisesToLevelUp { get; private set; } = 10;

    /// <summary>What an exercise costs without a badge.</summary>
    [Authored]
    float minigameEnergy = 50;

    [Authored]
    EnergyEvent increaseMaxEvent = null!;

    [Authored]
    EnergyEvent updatedEvent = null!;

    [Authored]
    EnergyEvent exhaustEvent = null!;

    [Authored]
    EnergyEvent depletedEvent = null!;

    [Authored]
    EnergyEvent notEnoughEvent = null!;

    public SaveGameEnergy saveGameEnergy { get; private set; } = new();

    public float CurrentEnergy => saveGameEnergy.energy_current;
    public int BaseEnergy => energyBase;
    public int MaxEnergy => energyMax;
    public int GetCurrentMaxEnergy => saveGameEnergy.energy_max;

    /// <summary>The maximum in force now, which may be a temporary one.</summary>
    public int GetMaximEnergy => saveGameEnergy.GetMaxEnergy(Now);
    public bool IsExhaust => CurrentEnergy < energyExhaustValue;
    public int GetCurrentExercises => DataManager.get.saveGame?.AmountOfExercises ?? 0;

    static float Now => TimeManager.get.Time.Value;

    /// <summary>Makes the row of a new game.</summary>
    public void CreateDBData(DAO db) =>
        db.SaveGameEnergy.Save(
            new SaveGameEnergy
            {
                id = 1,
                energy_max = energyBase,
                energy_max_temp = energyBase,
                energy_current = energyBase,
                energy_max_endtime = -1,
                energy_expense_mult = 1,
                energy_expense_mult_temp = 1,
                energy_expense_mult_endtime = -1,
            }
        );

    public void Init(DAO db)
    {
        if (db.SaveGameEnergy.GetByID(1) == null)
            CreateDBData(db);
        saveGameEnergy = db.SaveGameEnergy.GetByID(1)!;
    }

    /// <summary>Whether work costs no energy, as in the first hours of the story.</summary>
    public static bool IsFree => !Gates.WorkTires.IsSet;

    /// <summary>Names something to do, and the energy that it takes.</summary>
    public static string Offer(string label, float cost) =>
        IsFree
            ? LocaleManager.getLiteral(label)
            : LocaleManager.getLiteral(
                "_ui_common_takes_energy",
                LocaleManager.getLiteral(label),
                LocaleManager.formatNumber(Lost(DataManager.get.energy.CurrentEnergy, DataManager.get.energy.CurrentEnergy - cost))
            );

    /// <summary>What goes from the figure beside the energy bar, which leaves out fractions.</summary>
    public static long Lost(float before, float after) => (long)MathF.Floor(before) - (long)MathF.Floor(after);

    public bool HasEnergy(float energyAmount) => energyAmount <= CurrentEnergy;

    /// <summary>Changes the energy; a negative amount spends. False when there is not enough and it is not forced.</summary>
    public bool ModifyEnergy(float energyAmount, bool forceExpense = false)
    {
        if (IsFree)
            return true;
        float before = CurrentEnergy;
        if (!saveGameEnergy.EnergyExpense(energyAmount, Now, forceExpense))
        {
            Tell(notEnoughEvent);
            return false;
        }
        Tell(updatedEvent);
        if (before >= energyExhaustValue && IsExhaust)
            Tell(exhaustEvent);
        if (CurrentEnergy <= 0)
            Tell(depletedEvent);
        return true;
    }

    public void SetPermanentMax(int newMaxValue)
    {
        int before = saveGameEnergy.energy_max;
        saveGameEnergy.energy_max = Math.Clamp(newMaxValue, energyBase, energyMax);
        Tell(updatedEvent);
        Tell(increaseMaxEvent);
        NotificationManager.get.Add(EnergyNews.Grown(before, newMaxValue));
    }

    /// <param name="duration">In game days, as for the other temporary value.</param>
    public void SetTemporaryMax(int newMaxValue, float duration)
    {
        saveGameEnergy.energy_max_temp = newMaxValue;
        saveGameEnergy.energy_max_endtime = Now + duration;
        Tell(updatedEvent);
    }

    public void SetTemporaryExpenseMult(float newMultValue, float duration)
    {
        saveGameEnergy.energy_expense_mult_temp = newMultValue;
        saveGameEnergy.energy_expense_mult_endtime = Now + duration;
        Tell(updatedEvent);
    }

    /// <param name="time">Length of the rest in game days.</param>
    public void Rest(float time)
    {
        float rate = IsExhaust ? energyRecoverExhaust : energyRecover;
        ModifyEnergy(GameDateTime.TimeToMinutes(time) / 10 * saveGameEnergy.energy_max * rate / 100);
    }

    public void SetNewExerciseNumber(int exercises)
    {
        if (DataManager.get.saveGame is { } row)
            row.AmountOfExercises = Math.Clamp(exercises, 0, exercisesToLevelUp);
    }

    public void ResetExercises() => SetNewExerciseNumber(0);

    /// <summary>Raises the maximum when a series of exercises is complete.</summary>
    public bool CheckIfEnergyHasToLevelUp()
    {
        if (GetCurrentExercises < exercisesToLevelUp)
            return false;
        SetPermanentMax((int)(saveGameEnergy.energy_max + energyAugment));
        ResetExercises();
        return true;
    }

    public float GetEnergyToExercise() => minigameEnergy * (1 - DataManager.get.db.Badges.GetBadgeValueAsDecimal(BadgeType.TwentyFourSeven));

    void Tell(EnergyEvent? channel) => channel?.Broadcast(new EnergyEventData { Energy = CurrentEnergy });
}
