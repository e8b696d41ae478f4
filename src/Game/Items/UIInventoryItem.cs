using Clipcaster.Engine.Scenes;

namespace Clipcaster.Game.Items;

/// <summary>An entry of an inventory on the screen.</summary>
public class UIInventoryItem : Component;
