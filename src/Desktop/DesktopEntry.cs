using System.Text.RegularExpressions;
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

    public static SKImage PaintIcon(GameHost host)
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

    /// <summary>Lists the game that runs, so that a player finds it where all others are. One that is gone is not shown.</summary>
    public static void Write(SKImage icon)
    {
        // Whoever starts the game tells what is to be started.
        if (Environment.GetEnvironmentVariable("CLIPCASTER_STARTER") is not { Length: > 0 } starter)
            return;
        string home = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        string entryFile = Path.Combine(home, "applications", "clipcaster.desktop"),
            iconFile = Path.Combine(home, "icons", "hicolor", $"{IconSize}x{IconSize}", "apps", "clipcaster.png");
        // The file's own rules take away one backslash, those for commands another.
        string command = Regex.Replace(starter, @"[\\""`$]", match => match.Value == @"\" ? @"\\\\" : @"\\" + match.Value).Replace("%", "%%");
        string entry = $"""
            [Desktop Entry]
            Type=Application
            Name=Clipcaster
            Exec="{command}"
            TryExec={starter.Replace(@"\", @"\\")}
            Icon={iconFile.Replace(@"\", @"\\")}
            Categories=Game;Simulation;
            StartupWMClass=Clipcaster

            """;
        try
        {
            if (File.Exists(iconFile) && File.Exists(entryFile) && File.ReadAllText(entryFile) == entry)
                return;
            Directory.CreateDirectory(Path.GetDirectoryName(entryFile)!);
            Directory.CreateDirectory(Path.GetDirectoryName(iconFile)!);
            using (var data = icon.Encode())
                File.WriteAllBytes(iconFile, data.ToArray());
            File.WriteAllText(entryFile, entry);
        }
        // The game is played all the same, and saving tells what is wrong with the folder.
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException) { }
    }
}
