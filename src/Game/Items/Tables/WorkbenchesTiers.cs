using Clipcaster.Game.Data;

namespace Clipcaster.Game.Items.Tables;

/// <summary>The level of a workbench.</summary>
public sealed class WorkbenchesTiers : DAOData<string>
{
    public int level { get; set; }
}
