using Clipcaster.Engine.Interface;
using SkiaSharp;

namespace Clipcaster.Game.Videos;

/// <summary>A mood that the audience asks for and cards bring.</summary>
public sealed class Emoji : DataAsset
{
    [Authored]
    public Sprite icon = null!;

    [Authored]
    public LocaleKey emojiName = new();

    [Authored]
    public SKColor color;

    /// <summary>Whether it stands in for any mood that the card lacks.</summary>
    [Authored]
    public bool isWildCard;
}
