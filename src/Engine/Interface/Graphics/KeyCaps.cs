using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Platform;
using Material.Icons;
using SkiaSharp;

namespace Clipcaster.Engine.Interface;

/// <summary>Pictures of keys and buttons, with what is written on the player's own.</summary>
public sealed class KeyCaps : IHostService
{
    public const float Height = 24;
    const float TextSize = 13;

    /// <summary>What players call a key that has no letter, by the label of its control.</summary>
    public Func<string, string> NameOf { get; set; } = label => label;

    readonly Dictionary<(string Label, string Path, bool OnPaper), Sprite> made = [];
    GameHost host = null!;

    public void Attach(GameHost running) => host = running;

    /// <param name="onPaper">Dark as on a light ground, or light as on glass.</param>
    public Sprite Of(InputControl control, bool onPaper = true)
    {
        string path = control.Device is Gamepad ? control.Path : control.Device.Layouts[0];
        string name = NameOf(control.Label);
        if (!made.TryGetValue((name, path, onPaper), out var sprite))
            made[(name, path, onPaper)] = sprite = Make(control, name, onPaper);
        return sprite;
    }

    Sprite Make(InputControl control, string name, bool onPaper)
    {
        var (ground, ink) = onPaper ? (Theme.Ink, Theme.Paper) : (Theme.Cream, Theme.Ink);
        var icon = IconOf(control);
        bool isRound = control.Device is Gamepad && control.Path.StartsWith("button", StringComparison.Ordinal);
        using var letters = icon == null ? Letters(name) : null;
        float width = MathF.Max(Height, MathF.Ceiling((letters?.TightBounds.Width ?? 0) + 14));
        using var shape = new SKRoundRect();
        float round = isRound ? Height / 2 : 7;
        float corner = isRound ? round : 3;
        shape.SetRectRadii(new SKRect(0, 0, width, Height), [new(round, round), new(round, round), new(corner, corner), new(round, round)]);
        using var outline = new SKPathBuilder();
        outline.AddRoundRect(shape);
        var sprite = new Sprite
        {
            Name = $"key {name}",
            Size = new Vector2(width, Height),
            Icon = icon,
            IconColour = ink,
        };
        sprite.Shapes.Add(new SpriteShape { Colour = ground, Outline = outline.Detach() });
        if (letters != null)
        {
            var box = letters.TightBounds;
            var placed = new SKPath();
            // Capitals stand in the middle; what hangs below the line may hang.
            letters.Transform(SKMatrix.CreateTranslation(width / 2 - box.MidX, Height / 2 + TextSize * 0.36f), placed);
            sprite.Shapes.Add(new SpriteShape { Colour = isRound && onPaper ? ColourOf(control.Path) : ink, Outline = placed });
        }
        return sprite;
    }

    SKPath Letters(string text) => host.Get<InterfaceStage>().Fonts.Get(FontWeight.Bold, TextSize).GetTextPath(text, new SKPoint(0, 0));

    static MaterialIconKind? IconOf(InputControl control) =>
        control.Path switch
        {
            "leftButton" or "press" or "primaryTouch/tap" or "primaryTouch/press" => MaterialIconKind.MouseLeftClick,
            "rightButton" => MaterialIconKind.MouseRightClick,
            "middleButton" or "scroll" => MaterialIconKind.MouseScrollWheel,
            _ when control.Device is Mouse or Touchscreen => MaterialIconKind.Mouse,
            "dpad" or "leftStick" or "rightStick" => MaterialIconKind.GamepadVariant,
            var path when path.EndsWith("upArrow", StringComparison.Ordinal) || path.EndsWith("/up", StringComparison.Ordinal) => MaterialIconKind.ArrowUpThick,
            var path when path.EndsWith("downArrow", StringComparison.Ordinal) || path.EndsWith("/down", StringComparison.Ordinal) =>
                MaterialIconKind.ArrowDownThick,
            var path when path.EndsWith("leftArrow", StringComparison.Ordinal) || path.EndsWith("/left", StringComparison.Ordinal) =>
                MaterialIconKind.ArrowLeftThick,
            var path when path.EndsWith("rightArrow", StringComparison.Ordinal) || path.EndsWith("/right", StringComparison.Ordinal) =>
                MaterialIconKind.ArrowRightThick,
            _ => control.Label switch
            {
                "✕" => MaterialIconKind.Close,
                "○" => MaterialIconKind.CircleOutline,
                "□" => MaterialIconKind.SquareOutline,
                "△" => MaterialIconKind.TriangleOutline,
                _ => null,
            },
        };

    static SKColor ColourOf(string button) =>
        button switch
        {
            "buttonSouth" => new SKColor(0xFF5BD6A0),
            "buttonEast" => new SKColor(0xFFFF8A78),
            "buttonWest" => new SKColor(0xFF7CC4F5),
            _ => Theme.Sun,
        };
}
