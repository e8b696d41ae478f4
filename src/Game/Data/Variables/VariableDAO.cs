namespace Clipcaster.Game.Data;

public sealed class VariableDAO(DAO db) : DAOTable<Variable, string>(db, isReadOnly: false)
{
    /// <summary>The value, which becomes <paramref name="default_value"/> if there is none yet.</summary>
    public int GetVariable(string? id, int default_value = 0)
    {
        if (string.IsNullOrWhiteSpace(id))
            return default_value;
        if (GetByID(id) is { } row)
            return row.value;
        SetVariable(id, default_value);
        return default_value;
    }

    /// <summary>Stores the value and tells everyone, even if it was the same before.</summary>
    public void SetVariable(string id, int value)
    {
        if (GetByID(id) is { } row)
            row.value = value;
        else
            Save(new Variable { id = id, value = value });
        DataManager.get.modifiedVariableEvent.Broadcast(new ModifiedVariableEventData { key = id, value = value });
    }
}
