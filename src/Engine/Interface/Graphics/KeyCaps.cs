/*
 * Builds a sprite for an input control on first request and keeps it for later ones. A picture is
 * a rounded ground with one of three things on it: the four sides of a cross or stick, an icon, or
 * the name as letter outlines. Sticks get their letter as well as their arrows. The host has to be
 * attached before the first picture with letters, because the font comes from its interface stage.
 */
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
    const float TextSize = Theme.ReadableSize;

    /// <summary>Up, right, down and left, as parts of a cross and around a stick.</summary>
    static readonly (string Side, string Arm, string Arrow)[] sides =
    [
        ("/up", "M9 3.5H15V8.5L12 11.5L9 8.5Z", "M12 1.6L14.5 4.5H9.5Z"),
        ("/right", "M20.5 9V15H15.5L12.5 12L15.5 9Z", "M22.4 12L19.5 14.5V9.5Z"),
        ("/down", "M15 20.5H9V15.5L12 12.5L15 15.5Z", "M12 22.4L9.5 19.5H14.5Z"),
        ("/left", "M3.5 15V9H8.5L11.5 12L8.5 15Z", "M1.6 12L4.5 9.5V14.5Z"),
    ];

    /// <summary>What players call a key that has no letter, by the label of its control.</summary>
    public Func<string, string> NameOf { get; set; } = label => label;

    /// <summary>
    /// Keyed by the name after translation, so a changed name gets a new picture; entries stay as
    /// long as this object does.
    /// </summary>
    readonly Dictionary<(string Label, string Path, bool OnPaper), Sprite> made = [];
    GameHost host = null!;

    public void Attach(GameHost running) => host = running;

    /// <param name="onPaper">Dark as on a light ground, or light as on glass.</param>
    public Sprite Of(InputControl control, bool onPaper = true)
    {
        // Gamepad controls are told apart by their path, controls of other devices by name and
        // first layout.
        string path = control.Device is Gamepad ? control.Path : control.Device.Layouts[0];
        string name = NameOf(control.Label);
        if (!made.TryGetValue((name, path, onPaper), out var sprite))
            made[(name, path, onPaper)] = sprite = Make(control, name, onPaper);
        return sprite;
    }

    /// <summary>The icon for a label that is a sign and no letter; the fonts have none of these.</summary>
    public static MaterialIconKind? SignOf(string label) =>
        label switch
        {
            "✕" => MaterialIconKind.Close,
            "○" => MaterialIconKind.CircleOutline,
            "□" => MaterialIconKind.SquareOutline,
            "△" => MaterialIconKind.TriangleOutline,
            _ => null,
        };

    /// <summary>
    /// The ground only decides colours, never the size, so KeyCap may measure with one variant and
    /// draw the other.
    /// </summary>
    Sprite Make(InputControl control, string name, bool onPaper)
    {
        var (ground, ink) = onPaper ? (Theme.Ink, Theme.Paper) : (Theme.Cream, Theme.Ink);
        bool isCross = control.Path.StartsWith("dpad", StringComparison.Ordinal);
        bool isStick = IsStick(control.Path);
        // Crosses and sticks skip the icon because their sides are drawn from the path tables
        // below.
        var icon = isCross || isStick ? null : IconOf(control);
        bool isRound = isStick || (control.Device is Gamepad && control.Path.StartsWith("button", StringComparison.Ordinal));
        // A stick shows the first letter of its path, so "leftStick/up" gives L. The outline is
        // disposed on return, which is why a moved copy goes into the sprite.
        using var letters =
            isCross || icon != null ? null
            : isStick ? Letters(control.Path[..1].ToUpperInvariant())
            : Letters(name);
        // Never narrower than high: no letters give 24, while letters 30.2 wide give 44.2, rounded
        // up to 45.
        float width = MathF.Max(Height, MathF.Ceiling((letters?.TightBounds.Width ?? 0) + 14));
        using var shape = new SKRoundRect();
        float round = isRound ? Height / 2 : 7;
        float corner = isRound ? round : 3;
        // Radii run from top left clockwise, so a key that is not round has its sharper corner, 3
        // instead of 7, at the bottom right.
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
        if (isCross || isStick)
            foreach (var (side, arm, arrow) in sides)
            {
                // A path without a slash, such as "dpad", means the whole control and lights all
                // four sides; "dpad/up" lights the upper one and leaves the others faint.
                bool isMeant = !control.Path.Contains('/') || control.Path.EndsWith(side, StringComparison.Ordinal);
                sprite.Shapes.Add(new SpriteShape { Colour = isMeant ? ink : ink.WithAlpha(0x50), Path = isCross ? arm : arrow });
            }
        if (letters != null)
        {
            // The outline starts on a baseline at 0, so it is centred across by its bounds, but
            // its height is set by the baseline alone. Names with and without descenders thus
            // stand on the same line.
            var box = letters.TightBounds;
            var placed = new SKPath();
            // Capitals stand in the middle; what hangs below the line may hang.
            letters.Transform(SKMatrix.CreateTranslation(width / 2 - box.MidX, Height / 2 + TextSize * 0.36f), placed);
            sprite.Shapes.Add(new SpriteShape { Colour = onPaper ? ColourOf(control, ink) : ink, Outline = placed });
        }
        return sprite;
    }

    /// <summary>
    /// Each call makes a new path that the caller has to dispose.
    /// </summary>
    SKPath Letters(string text) => host.Get<InterfaceStage>().Fonts.Get(FontWeight.Bold, TextSize).GetTextPath(text, new SKPoint(0, 0));

    /// <summary>
    /// Pressing a stick counts as an ordinary control, so it shows its icon or name instead of
    /// arrows.
    /// </summary>
    static bool IsStick(string path) =>
        (path.StartsWith("leftStick", StringComparison.Ordinal) || path.StartsWith("rightStick", StringComparison.Ordinal))
        && !path.EndsWith("Press", StringComparison.Ordinal);

    /// <summary>
    /// Order matters: particular buttons come before the general mouse picture, which catches
    /// whatever else a mouse or touchscreen has. Null means that the name is written out.
    /// </summary>
    static MaterialIconKind? IconOf(InputControl control) =>
        control.Path switch
        {
            "leftButton" or "press" or "primaryTouch/tap" or "primaryTouch/press" => MaterialIconKind.MouseLeftClick,
            "rightButton" => MaterialIconKind.MouseRightClick,
            "middleButton" or "scroll" => MaterialIconKind.MouseScrollWheel,
            _ when control.Device is Mouse or Touchscreen => MaterialIconKind.Mouse,
            "upArrow" => MaterialIconKind.ArrowUpThick,
            "downArrow" => MaterialIconKind.ArrowDownThick,
            "leftArrow" => MaterialIconKind.ArrowLeftThick,
            "rightArrow" => MaterialIconKind.ArrowRightThick,
            _ => SignOf(control.Label),
        };

    /// <summary>One make gives each of its four buttons a colour.</summary>
    static SKColor ColourOf(InputControl control, SKColor usual) =>
        control.Device.Layouts[0] != "XInputController"
            ? usual
            : control.Path switch
            {
                "buttonSouth" => new SKColor(0xFF5BD6A0),
                "buttonEast" => new SKColor(0xFFFF8A78),
                "buttonWest" => new SKColor(0xFF7CC4F5),
                "buttonNorth" => Theme.Sun,
                _ => usual,
            };
}
