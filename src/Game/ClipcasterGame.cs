using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Platform;

namespace Clipcaster.Game;

/// <summary>Starts the game on a host: a window, or a test without one.</summary>
public static class ClipcasterGame
{
    public const string FirstScene = "Scenes/Logo";

    /// <summary>Makes the game's classes known to content and loads <paramref name="scene"/> with the next frame.</summary>
    public static void Start(GameHost host, string scene = FirstScene)
    {
        SetUp();
        host.Scenes.Load(scene);
    }

    /// <summary>Makes the game's classes known to content.</summary>
    public static void SetUp() => ContentTypes.Add(typeof(ClipcasterGame).Assembly);
}
