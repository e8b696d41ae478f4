namespace Clipcaster.Game.Items;

public sealed class WorkbenchesTiersDAO(DAO db) : DAOTable<WorkbenchesTiers, string>(db, isReadOnly: false)
{
    /// <summary>The level of a workbench whose tree is locked, and of one that has no tier yet.</summary>
    public const int LockedLevel = -1;

    public int GetWorkbenchTierLvl(ItemID workbenchID) => GetByID(workbenchID.ToString())?.level ?? LockedLevel;

    /// <summary>Raises a workbench to this level at least, which also unlocks its tree.</summary>
    public void AddWorkbenchTierLvl(ItemID workbenchID, int level)
    {
        if (GetByID(workbenchID.ToString()) is not { } row)
            Save(new WorkbenchesTiers { id = workbenchID.ToString(), level = level });
        else if (row.level < level)
            row.level = level;
    }
}
