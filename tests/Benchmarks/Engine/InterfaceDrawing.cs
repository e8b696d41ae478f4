/*
 * Compares the cost of a frame of the game's interface with that of bare Skia calls on the same
 * canvas. Setup builds a grid of 500 buttons, each with a panel and a label, and draws it once.
 * The interface benchmarks all end in Draw, which steps the host and then paints the stage;
 * BareBoxes bypasses both and is the baseline.
 */
using BenchmarkDotNet.Attributes;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Scenes;
using SkiaSharp;

namespace Clipcaster.Benchmarks.Engine;

/// <summary>
/// An interface of 500 buttons, laid out and drawn: at rest, after one text changed, and all of it. Beside it as many
/// boxes with ready-made text and nothing else, drawn by the library alone.
/// </summary>
[MemoryDiagnoser]
public class InterfaceDrawing
{
    const int Count = 500;

    readonly SKBitmap picture = new(1280, 720);
    readonly List<Label> labels = [];
    SKCanvas canvas = null!;
    SKPaint box = null!;
    SKPaint ink = null!;
    SKTextBlob text = null!;
    HeadlessHost host = null!;
    InterfaceStage stage = null!;
    int changes;

    [GlobalSetup]
    public void Setup()
    {
        canvas = new SKCanvas(picture);
        box = new SKPaint { Color = Theme.Coral, IsAntialias = true };
        ink = new SKPaint { Color = SKColors.White, IsAntialias = true };
        text = SKTextBlob.Create("Publish", new SKFont(SKTypeface.FromFile(Path.Combine(AppContext.BaseDirectory, "fonts", "OpenSans-Medium.ttf")), 11))!;
        string empty = Directory.CreateTempSubdirectory("clipcaster-benchmark").FullName;
        host = new HeadlessHost(new GameFolders(empty, empty), seed: 1);
        stage = host.Get<InterfaceStage>();
        var screen = new SceneObject("Screen");
        screen.Add<Canvas>();
        // Cell size, corner radius and font size are the same as in BareBoxes, so both sides draw
        // boxes of one shape.
        screen.Add<GridLayout>().CellSize = new(50, 26);
        for (int i = 0; i < Count; i++)
        {
            var button = new SceneObject("Button", screen);
            button.Add<Panel>().Radius = 9;
            button.Add<Button>().Look = ControlLook.Primary;
            var label = new SceneObject("Text", button).Add<Label>();
            (label.FontSize, label.Text) = (11, "Publish");
            labels.Add(label);
        }
        // A first frame here keeps the work of building everything out of AtRest.
        Draw();
    }

    [Benchmark(Baseline = true)]
    public void BareBoxes()
    {
        for (int i = 0; i < Count; i++)
        {
            // With 25 boxes to a row, number 27 lies at x 100, y 26, and all 500 fill 1250 by 520
            // of the picture.
            float x = i % 25 * 50;
            float y = i / 25 * 26;
            canvas.DrawRoundRect(x, y, 50, 26, 9, 9, box);
            canvas.DrawText(text, x + 4, y + 17, ink);
        }
    }

    [Benchmark]
    public void AtRest() => Draw();

    [Benchmark]
    public void OneChange()
    {
        labels[changes * 37 % Count].Text = changes++ % 2 == 0 ? "Rename" : "Publish";
        Draw();
    }

    [Benchmark]
    public void Everything()
    {
        stage.ForgetPictures();
        Draw();
    }

    [GlobalCleanup]
    public void Cleanup() => host.Dispose();

    void Draw()
    {
        // The step is timed with the drawing, and its fixed length makes each frame advance alike.
        host.Step(1f / 60);
        stage.Draw(canvas);
    }
}
