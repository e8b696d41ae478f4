using Clipcaster.Engine.Interface;
using SkiaSharp;

namespace Clipcaster.Game.Core;

/// <summary>One dot below the news; the present page's is filled.</summary>
public sealed class VersionUpdateDotButton : Component
{
    [Authored]
    Panel _image = null!;

    [Authored]
    SKColor _selectedColor = Theme.Coral;

    [Authored]
    SKColor _defaultColor = Theme.Line;

    public void Selected() => Show(_selectedColor);

    public void Deselected() => Show(_defaultColor);

    void Show(SKColor colour) => _image.Colour = colour;
}
