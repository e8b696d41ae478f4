using Clipcaster.Engine.Interface;
using Clipcaster.Game.Logic;
using Material.Icons;

namespace Clipcaster.Game.Missions;

/// <summary>The tile by which the player knows a kind of mission, on the HUD as in the log.</summary>
public sealed class MissionLook : Component
{
    [Authored]
    Dictionary<MissionType, MaterialIconKind> glyphs = [];

    [Authored]
    Dictionary<MissionType, SkiaSharp.SKColor> colours = [];

    public static string NameOf(MissionType type) => LocaleManager.getLiteral("_ui_quest_" + type.ToString().ToLowerInvariant());

    public void Show(MissionType type)
    {
        if (glyphs.TryGetValue(type, out var glyph))
            Get<Icon>()!.Glyph = glyph;
        if (colours.TryGetValue(type, out var colour))
            Get<Panel>()!.Colour = colour;
    }
}
