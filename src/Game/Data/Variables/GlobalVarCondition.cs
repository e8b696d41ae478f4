namespace Clipcaster.Game.Data;

/// <summary>Asks whether a game variable has a value. Without a variable it always holds.</summary>
public sealed class GlobalVarCondition
{
    /// <summary>Whether the condition holds for every value but this one.</summary>
    [Authored]
    public bool notEqual;

    [Authored]
    public GlobalVars? activeConditionFlag;

    /// <summary>Whether the value to compare with is computed rather than fixed.</summary>
    [Authored]
    public bool dynamic;

    [Authored]
    public int activeConditionFlagValidValue;

    [Authored]
    public DynCondition activeConditionFlagValidDynValue;

    public bool IsValidGlobalVar() => !string.IsNullOrWhiteSpace(activeConditionFlag?.val);

    public bool CheckConditionFlag()
    {
        if (!IsValidGlobalVar())
            return true;
        SetActiveDynCondition();
        return CheckConditionFlag(activeConditionFlagValidValue);
    }

    public bool CheckConditionFlag(int value) =>
        !IsValidGlobalVar() || value == (DataManager.get.db?.Variable.GetByID(activeConditionFlag!.val!)?.value ?? 0) != notEqual;

    public void SetActiveDynCondition() => activeConditionFlagValidValue = GetValue();

    /// <summary>Writes the value that the condition waits for.</summary>
    public void ChangeValue() => ChangeValue(GetValue());

    public void ChangeValue(int v)
    {
        if (IsValidGlobalVar())
            DataManager.get.db?.Variable.SetVariable(activeConditionFlag!.val!, v);
    }

    public int GetValue() =>
        dynamic && activeConditionFlagValidDynValue == DynCondition.CurrentDay
            ? (int)Math.Floor(TimeManager.get.Time.realTimeValue)
            : activeConditionFlagValidValue;
}
