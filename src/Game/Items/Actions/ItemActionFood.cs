namespace Clipcaster.Game.Items;

/// <summary>The item can be eaten.</summary>
public sealed class ItemActionFood : ItemActions
{
    [Authored]
    public int energyIncrement;

    [Authored]
    public bool healthy;
}
