using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Platform;
using Clipcaster.Game.Core;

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

    /// <summary>A new game at home, with buttons that show every sheet of the gallery.</summary>
    public static void StartGallery(GameHost host)
    {
        GameManager.GameId = "gallery";
        SetUp();
        host.Scenes.Load("Scenes/Home_Basic", _ => host.Assets.Load<Template>("Ui/DevTools/Gallery")?.Instantiate());
    }

    /// <summary>Makes the game's classes known to content.</summary>
    public static void SetUp() => ContentTypes.Add(typeof(ClipcasterGame).Assembly);
}
