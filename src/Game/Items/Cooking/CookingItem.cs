namespace Clipcaster.Game.Items;

/// <summary>The item can go into a dish.</summary>
public sealed class CookingItem : KeyItem;
