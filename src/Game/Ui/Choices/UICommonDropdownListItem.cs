using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Ui;

public sealed class UICommonDropdownListItem
{
    /// <summary>Locale key.</summary>
    [Authored]
    public string text { get; set; } = "";

    [Authored]
    public Sprite? icon { get; set; }
}
