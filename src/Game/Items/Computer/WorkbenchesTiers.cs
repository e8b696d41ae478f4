namespace Clipcaster.Game.Items;

/// <summary>The level of a workbench.</summary>
public sealed class WorkbenchesTiers : DAOData<string>
{
    public int level { get; set; }
}
