using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.FreeRoam;

/// <summary>One tab of the options.</summary>
public sealed class PanelData
{
    [Authored]
    public EPanel Type { get; set; }

    [Authored]
    public UISettingsPanel Panel { get; set; } = null!;

    [Authored]
    public Sprite? IconNormal { get; set; }

    [Authored]
    public Sprite? IconSelected { get; set; }

    [Authored]
    public LocaleKey Locale { get; set; } = new();
}
