using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Audio;
using Clipcaster.Engine.Interface;
using SkiaSharp;

namespace Clipcaster.Engine.Videos;

/// <summary>Where a layer is at a moment. What is not said stays as it was.</summary>
public sealed class MovieKey
{
    /// <summary>Seconds from the beginning.</summary>
    [Authored]
    public float At { get; set; }

    /// <summary>Middle of the layer in the movie's own units.</summary>
    [Authored]
    public Vector2? Position { get; set; }

    [Authored]
    public Vector2? Scale { get; set; }

    /// <summary>Degrees.</summary>
    [Authored]
    public float? Turn { get; set; }

    /// <summary>0 is unseen.</summary>
    [Authored]
    public float? Alpha { get; set; }

    /// <summary>How it comes here from the key before.</summary>
    [Authored]
    public Ease Ease { get; set; } = Ease.OutCubic;
}

/// <summary>A sprite or some words that move.</summary>
public sealed class MovieLayer
{
    [Authored]
    public Sprite? Sprite { get; set; }

    /// <summary>Size of the sprite, or 0 for its own; of a text only the height counts.</summary>
    [Authored]
    public Vector2 Size { get; set; }

    [Authored]
    public string Text { get; set; } = "";

    [Authored]
    public SKColor Colour { get; set; } = SKColors.White;

    [Authored]
    public List<MovieKey> Keys { get; set; } = [];

    internal SKPath? Letters { get; set; }
}

/// <summary>
/// A short film, drawn while it plays: a few layers with their keys take the place of thousands of pictures and stay
/// sharp on any screen.
/// </summary>
public sealed class Movie : DataAsset
{
    [Authored]
    public Vector2 Size { get; set; } = new(1280, 720);

    /// <summary>Seconds; 0 for up to the last key.</summary>
    [Authored]
    public float Length { get; set; }

    [Authored]
    public SKColor Background { get; set; } = Theme.Night;

    [Authored]
    public AudioClip? Sound { get; set; }

    /// <summary>The first one lies at the back.</summary>
    [Authored]
    public List<MovieLayer> Layers { get; set; } = [];

    protected internal override void WhenLoaded()
    {
        if (Length <= 0)
            Length = Layers.SelectMany(layer => layer.Keys).Select(key => key.At).DefaultIfEmpty(0).Max();
    }
}
