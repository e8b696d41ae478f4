/*
 * Stores one number for each workbench parameter. Rows are found by their key property, not by id,
 * so SetConfigValue searches before it adds one.
 */
namespace Clipcaster.Game.Items;

public sealed class WorkbenchConfigDAO(DAO db) : DAOTable<WorkbenchConfig, int>(db, isReadOnly: false)
{
    /// <summary>Sets a parameter; a stored value that is higher can be kept.</summary>
    public void SetConfigValue(WorkbenchParamKey key, int value, bool only_if_better)
    {
        // With only_if_better, a stored 3 stays when 2 comes in and gives way to 4.
        if (GetByKey(key) is not { } row)
            Save(new WorkbenchConfig { key = key, value = value });
        else if (!only_if_better || row.value < value)
            row.value = value;
    }

    /// <summary>
    /// Gives 0 for a parameter never set; ComputerSockets.Level raises that to 1.
    /// </summary>
    public int GetConfigValue(WorkbenchParamKey key) => GetByKey(key)?.value ?? 0;

    WorkbenchConfig? GetByKey(WorkbenchParamKey key)
    {
        foreach (var row in data.Values)
            if (row.key == key)
                return row;
        return null;
    }
}
