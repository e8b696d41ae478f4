using System.Globalization;
using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Interface.Drawing;
using SkiaSharp;

namespace Clipcaster.Engine.Platform;

/// <summary>
/// Plays a game from a text file and collects chosen frames on one sheet. Every frame lasts a thirtieth of a second of
/// the game, however slow drawing is, so the same file shows the same film on every machine.
/// <code>
/// wait 60                 # frames, or until something shows: wait "Move in"
/// press Enter             # also: hold W 45, down W, up W, or again and again: press Enter until "Move in"
/// pad South               # a gamepad's button
/// stick 1 -0.5 45         # its left stick: right, down, frames
/// move 640 360
/// click 640 360           # or: click "New game"
/// drag 640 500 700 300 30 # from, to, frames
/// wheel -2
/// type Lina
/// gamepad Nintendo        # plugs in one of this make; without a name, the usual one
/// shot By the sofa        # a frame for the sheet, with its caption
/// save sofa.jpg           # a frame in a file of its own, full size
/// </code>
/// </summary>
public sealed class Film
{
    /// <summary>Game seconds of every frame.</summary>
    public const float FrameTime = 1f / 30;

    const int FramesBeforeShot = 3,
        MostFramesToWait = 900;

    readonly GameHost host;
    readonly IEnumerator<int> steps;
    readonly List<(SKBitmap Picture, string Caption)> shots = [];
    int waiting;
    bool shotIsNext;

    public Film(GameHost host, string script)
    {
        this.host = host;
        steps = Play([.. script.Split('\n')]).GetEnumerator();
    }

    public bool IsOver { get; private set; }

    /// <summary>Does what the script says for the frame about to be played.</summary>
    public void BeforeFrame()
    {
        if (waiting > 0)
            waiting--;
        else if (steps.MoveNext())
            waiting = steps.Current - 1;
        else
            IsOver = true;
        // Without a graphics card a frame of the world takes a second; only those just before a shot are seen.
        // Behind a cover nothing of it is painted, but bodies are made ready there.
        host.DrawsFrames = (shotIsNext && waiting < FramesBeforeShot) || host.Get<Rendering.RenderWorld>().IsCovered;
    }

    /// <summary>All shots side by side, each with its caption; a single one in full size.</summary>
    public SKBitmap Sheet(int columns = 3, int width = 640)
    {
        int count = Math.Max(shots.Count, 1);
        columns = Math.Min(columns, count);
        if (shots.Count == 1)
            width = shots[0].Picture.Width;
        const int Caption = 26;
        int height = shots.Count == 0 ? 360 : width * shots[0].Picture.Height / shots[0].Picture.Width;
        var sheet = new SKBitmap(columns * width, (count + columns - 1) / columns * (height + Caption));
        using var canvas = new SKCanvas(sheet);
        using var font = new SKFont(Fonts.Typeface(FontWeight.Regular), 16);
        using var ink = new SKPaint { Color = new SKColor(0xFFFFF3E4), IsAntialias = true };
        canvas.Clear(new SKColor(0xFF33203A));
        for (int i = 0; i < shots.Count; i++)
        {
            float x = i % columns * width;
            float y = i / columns * (height + Caption);
            using var image = SKImage.FromBitmap(shots[i].Picture);
            canvas.DrawImage(image, new SKRect(x, y, x + width, y + height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            canvas.DrawText(shots[i].Caption, x + 8, y + height + 19, SKTextAlign.Left, font, ink);
        }
        return sheet;
    }

    /// <summary>Plays the whole script on a host that only steps when told, and writes the sheet; false if there were errors.</summary>
    public static bool Run(GameHost host, string scriptFile, string sheetFile)
    {
        bool isFine = true;
        host.Log.Written += line => isFine &= line.Level < LogLevel.Error;
        var film = new Film(host, File.ReadAllText(scriptFile));
        for (film.BeforeFrame(); !film.IsOver && !host.Device.QuitRequested; film.BeforeFrame())
            host.Step(FrameTime);
        film.Save(sheetFile);
        return isFine && film.IsOver;
    }

    public void Save(string sheetFile)
    {
        using var sheet = Sheet();
        sheet.Save(sheetFile);
    }

    /// <summary>Yields the frames that each line takes.</summary>
    IEnumerable<int> Play(string[] lines)
    {
        for (int number = 1; number <= lines.Length; number++)
        {
            string line = lines[number - 1].Split('#')[0].Trim();
            if (line == "")
                continue;
            shotIsNext =
                lines.Skip(number).Select(text => text.Trim()).FirstOrDefault(text => text != "" && text[0] != '#') is { } next
                && (next.StartsWith("shot", StringComparison.Ordinal) || next.StartsWith("save", StringComparison.Ordinal));
            int space = line.IndexOf(' ');
            string command = space < 0 ? line : line[..space];
            string rest = space < 0 ? "" : line[space..].Trim();
            float[] numbers = [.. rest.Split(' ').Select(part => float.TryParse(part, CultureInfo.InvariantCulture, out float value) ? value : float.NaN)];
            var input = host.Input;
            switch (command)
            {
                case "wait" when !float.IsNaN(numbers[0]):
                    yield return Math.Max(1, (int)numbers[0]);
                    break;
                case "wait":
                    for (int frame = 0; frame < MostFramesToWait && !Shows(rest); frame += 10)
                        yield return 10;
                    Target(rest, numbers);
                    break;
                case "press":
                    string[] parts = rest.Split(" until ");
                    var pressed = KeyOf(parts[0], number);
                    for (int frame = 0; frame == 0 || (frame < MostFramesToWait && !Shows(parts[1])); frame += 20)
                    {
                        input.KeyDown(pressed);
                        yield return 2;
                        input.KeyUp(pressed);
                        yield return 1;
                        if (parts.Length == 1)
                            break;
                        yield return 17;
                    }
                    if (parts.Length > 1)
                        Target(parts[1], []);
                    break;
                case "pad":
                    if (!Enum.TryParse<GamepadButton>(rest, ignoreCase: true, out var button))
                        Log.Error(
                            $"Film line {number}: there is no gamepad button '{rest}'.{Assets.ContentError.Suggest(rest, Enum.GetNames<GamepadButton>())}"
                        );
                    input.ButtonDown(button);
                    yield return 2;
                    input.ButtonUp(button);
                    yield return 1;
                    break;
                case "stick":
                    input.MoveAxis(GamepadAxis.LeftX, numbers[0]);
                    input.MoveAxis(GamepadAxis.LeftY, numbers[1]);
                    yield return Math.Max(1, (int)numbers[2]);
                    input.MoveAxis(GamepadAxis.LeftX, 0);
                    input.MoveAxis(GamepadAxis.LeftY, 0);
                    break;
                case "hold":
                    var key = KeyOf(rest.Split(' ')[0], number);
                    input.KeyDown(key);
                    yield return Math.Max(1, (int)numbers[^1]);
                    input.KeyUp(key);
                    break;
                case "down":
                    input.KeyDown(KeyOf(rest, number));
                    break;
                case "up":
                    input.KeyUp(KeyOf(rest, number));
                    break;
                case "type":
                    input.Type(rest);
                    yield return 1;
                    break;
                case "gamepad":
                    input.RemoveGamepad();
                    input.ConnectGamepad(rest);
                    yield return 1;
                    break;
                case "wheel":
                    input.Wheel(numbers[0]);
                    yield return 1;
                    break;
                case "move":
                    input.MoveMouse(new Vector2(numbers[0], numbers[1]));
                    yield return 1;
                    break;
                case "click":
                    if (Target(rest, numbers) is not { } place)
                        break;
                    input.MoveMouse(place);
                    yield return 1;
                    input.MouseDown();
                    yield return 2;
                    input.MouseUp();
                    yield return 1;
                    break;
                case "drag":
                    var from = new Vector2(numbers[0], numbers[1]);
                    var to = new Vector2(numbers[2], numbers[3]);
                    input.MoveMouse(from);
                    input.MouseDown();
                    for (int frame = 1; frame <= numbers[4]; frame++)
                    {
                        yield return 1;
                        input.MoveMouse(Vector2.Lerp(from, to, frame / numbers[4]));
                    }
                    yield return 1;
                    input.MouseUp();
                    break;
                case "save":
                    using (var picture = host.TakePicture())
                        picture.Save(rest);
                    break;
                case "shot":
                    shots.Add((host.TakePicture(), rest));
                    break;
                default:
                    Log.Error($"Film line {number}: there is no command '{command}'.");
                    break;
            }
        }
    }

    bool Shows(string text) => host.Get<InterfaceStage>().FindOrNull(text.Trim('"')) != null;

    /// <summary>A place in pixels, or the middle of what shows a text.</summary>
    Vector2? Target(string text, float[] numbers)
    {
        if (numbers.Length == 2 && !float.IsNaN(numbers[0]) && !float.IsNaN(numbers[1]))
            return new Vector2(numbers[0], numbers[1]);
        var stage = host.Get<InterfaceStage>();
        try
        {
            return stage.Find(text.Trim('"')).Centre * stage.Scale;
        }
        catch (InvalidOperationException exception)
        {
            Log.Error(exception.Message);
            return null;
        }
    }

    static Key KeyOf(string name, int line)
    {
        if (Enum.TryParse<Key>(name, ignoreCase: true, out var key))
            return key;
        Log.Error($"Film line {line}: there is no key '{name}'.{Assets.ContentError.Suggest(name, Enum.GetNames<Key>())}");
        return Key.None;
    }
}
