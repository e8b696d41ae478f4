namespace Clipcaster.Game.Items;

/// <summary>Marks an item that is built into a workbench.</summary>
public sealed class WorkbenchPartParams : Component;
