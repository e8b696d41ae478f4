namespace Clipcaster.Game.Core;

/// <summary>The layers that objects lie on, so that a camera or the interface can leave them out.</summary>
public static class Layers
{
    /// <summary>Signs over people and things, which photos and story scenes do not show.</summary>
    public const string Marks = "Marks";

    /// <summary>The wall on the open side of a room, which only the drone's camera sees.</summary>
    public const string CaptureCamOnly = "CaptureCamOnly";

    /// <summary>Hints in the world, which go with the HUD.</summary>
    public const string Tooltips = "Tooltips";

    /// <summary>Hints that some states keep without the HUD.</summary>
    public const string StoryTooltips = "StoryTooltips";

    /// <summary>An item while its portrait is taken.</summary>
    public const string ItemStudio = "ItemStudio";

    /// <summary>An item that turns on a screen.</summary>
    public const string ItemPreview = "ItemPreview";

    public static string? FindProblem(string layer) =>
        KnownNames.Missing("layer", layer, ["Default", Marks, CaptureCamOnly, Tooltips, StoryTooltips, ItemStudio, ItemPreview]);
}
