namespace Clipcaster.Game.Items;

/// <summary>A setting of a workbench.</summary>
public sealed class WorkbenchConfig : DAOData<int>
{
    public WorkbenchParamKey key { get; set; }
    public int value { get; set; }
}
