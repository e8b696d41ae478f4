namespace Clipcaster.Game.House;

/// <summary>The stages of the computer's three qualities. Which one the player has reached stands in a variable for each.</summary>
public sealed class ComputerStageDAO(DAO db) : DAOTable<ComputerStage, int>(db, isReadOnly: true)
{
    const int FirstStage = 1;

    public static string GetVarKey(ComputerPart part) => "CurrentStage" + part;

    /// <summary>None, with an error, when the table lacks the stage that was reached.</summary>
    public ComputerStage? GetComputerStage(ComputerPart part)
    {
        var stage = Find(part, Reached(part));
        if (stage == null)
            Log.Error($"The computer has no stage {Reached(part)} of {part}.");
        return stage;
    }

    /// <summary>None at the last stage.</summary>
    public ComputerStage? GetNextComputerStage(ComputerPart part) => Find(part, Reached(part) + 1);

    /// <summary>Goes on to the next stage, if there is one. The variable changes without its event.</summary>
    public void IncreaseComputerStage(ComputerPart part)
    {
        if (GetNextComputerStage(part) is not { } next)
            return;
        if (db.Variable.GetByID(GetVarKey(part)) is { } reached)
            reached.value = next.level;
        else
            db.Variable.Save(new Variable { id = GetVarKey(part), value = next.level });
    }

    int Reached(ComputerPart part) => db.Variable.GetByID(GetVarKey(part))?.value ?? FirstStage;

    ComputerStage? Find(ComputerPart part, int level) => First(stage => stage.computer_part == part && stage.level == level);
}
