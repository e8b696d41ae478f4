/*
 * Holds one authored entry of a dropdown: its text and a sprite it can lack.
 */
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Ui.Controls;

public sealed class UICommonDropdownListItem
{
    /// <summary>Locale key.</summary>
    [Authored]
    public string text { get; set; } = "";

    [Authored]
    public Sprite? icon { get; set; }
}
