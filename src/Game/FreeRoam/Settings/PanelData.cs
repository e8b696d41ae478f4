using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Core;

namespace Clipcaster.Game.FreeRoam.Settings;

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
