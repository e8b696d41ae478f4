using Clipcaster.Engine.Input;

namespace Clipcaster.Game.Items;

/// <summary>One thing to do with an item, as a menu offers it.</summary>
public sealed class ContextualMenuAction
{
    public string Label_Key { get; init; } = "";
    public Action? ActionFunc { get; init; }
    public InputAction? Input { get; init; }

    /// <summary>The place in the menu; lower numbers come first.</summary>
    public int SortOrder { get; init; }
    public bool IsSell { get; init; }
    public Func<int>? GetPrice { get; init; }
    public bool Interactable { get; init; } = true;
}
