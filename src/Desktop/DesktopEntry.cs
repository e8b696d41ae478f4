using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Platform;
using SkiaSharp;

namespace Clipcaster.Desktop;

/// <summary>The game's place among the desktop's applications, with the logo as its picture.</summary>
static class DesktopEntry
{
    const int IconSize = 256;

    /// <summary>The parts of the logo, as its film draws them, and how much of the picture each takes.</summary>
    static readonly (string Sprite, float Share)[] parts = [("LogoTile", 1), ("LogoFinder", 0.7f), ("LogoPlay", 1)];

    /// <summary>The logo, where the title will have it. At the first start there is none yet, and the film that follows begins without.</summary>
    public static OpeningSign Sign => new(IconFile, 132, new(0, -120));

    static string Home => Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);

    static string EntryFile => Path.Combine(Home, "applications", "clipcaster.desktop");

    static string IconFile => Path.Combine(Home, "icons", "hicolor", $"{IconSize}x{IconSize}", "apps", "clipcaster.png");

    /// <summary>The logo as an earlier start of this version left it, since painting it takes a while.</summary>
    public static SKImage Icon(GameHost host) => (IsWritten ? SKImage.FromEncodedData(IconFile) : null) ?? PaintIcon(host);

    /// <summary>Lists the game that runs, so that a player finds it where all others are. One that is gone is not shown.</summary>
    public static void Write(SKImage icon)
    {
        if (Text is not { } text || IsWritten)
            return;
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(EntryFile)!);
            Directory.CreateDirectory(Path.GetDirectoryName(IconFile)!);
            using (var data = icon.Encode())
                File.WriteAllBytes(IconFile, data.ToArray());
            File.WriteAllText(EntryFile, text);
        }
        // The game is played all the same, and saving tells what is wrong with the folder.
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException) { }
    }

    static bool IsWritten
    {
        get
        {
            try
            {
                return File.Exists(IconFile) && File.Exists(EntryFile) && File.ReadAllText(EntryFile) == Text;
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                return false;
            }
        }
    }

    /// <summary>None when nobody tells what starts the game.</summary>
    static string? Text
    {
        get
        {
            if (Environment.GetEnvironmentVariable("CLIPCASTER_STARTER") is not { Length: > 0 } starter)
                return null;
            // The file's own rules take away one backslash, those for commands another.
            string command = starter.Replace(@"\", @"\\\\");
            foreach (string mark in (string[])["\"", "`", "$"])
                command = command.Replace(mark, @"\\" + mark);
            return $"""
                [Desktop Entry]
                Type=Application
                Name=Clipcaster
                Exec="{command.Replace("%", "%%")}"
                TryExec={starter.Replace(@"\", @"\\")}
                Icon={IconFile.Replace(@"\", @"\\")}
                Categories=Game;Simulation;
                StartupWMClass=Clipcaster
                X-Clipcaster-Version={typeof(DesktopEntry).Assembly.GetName().Version}

                """;
        }
    }

    static SKImage PaintIcon(GameHost host)
    {
        using var surface = SKSurface.Create(new SKImageInfo(IconSize, IconSize, SKColorType.Rgba8888, SKAlphaType.Premul));
        foreach (var (name, share) in parts)
        {
            var sprite = host.Assets.Load<Sprite>(name)!;
            using var picture = sprite.Paint(IconSize * share / sprite.Size.X);
            float edge = (IconSize - picture.Width) / 2f;
            surface.Canvas.DrawImage(picture, edge, edge, new SKSamplingOptions(SKFilterMode.Linear));
        }
        return surface.Snapshot();
    }
}
