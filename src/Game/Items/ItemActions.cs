using Clipcaster.Engine.Scenes;

namespace Clipcaster.Game.Items;

/// <summary>Something the player can do with an item.</summary>
public abstract class ItemActions : Component
{
    public Item? Item => Get<Item>();
}
