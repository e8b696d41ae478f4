using Clipcaster.Game.World;

namespace Clipcaster.Game;

/// <summary>Starts the game on a host: a window, or a test without one.</summary>
public static class ClipcasterGame
{
    public const string FirstScene = "Scenes/Logo";

    /// <summary>Sets window and volume as the player likes them, and loads <paramref name="scene"/> with the next frame.</summary>
    public static void Start(GameHost host, string scene = FirstScene, Action<Scene>? then = null)
    {
        SetUp();
        _ = host.Get<RecentLines>();
        SettingsManager.GameSettings.UpdateGraphics();
        SoundManager.UpdateVolumes();
        host.Scenes.Load(scene, then);
    }

    /// <summary>A new game at home, with buttons that show every sheet of the gallery.</summary>
    public static void StartGallery(GameHost host)
    {
        GameManager.GameId = "gallery";
        Missions.SkippedStory.IsWanted = true;
        Start(host, "Scenes/Home_Basic", _ => host.Assets.Load<Template>("Ui/DevTools/Gallery")?.Instantiate());
    }

    /// <summary>A new game at home, which the tool takes over.</summary>
    public static void StartTool(GameHost host, QuorelInitializer tool)
    {
        GameManager.GameId = "visit";
        Missions.SkippedStory.IsWanted = true;
        Start(host, "Scenes/Home_Basic", _ => new SceneObject(tool.GetType().Name).Add(tool));
    }

    /// <summary>Makes the game's classes known to content.</summary>
    public static void SetUp() => ContentTypes.Add(typeof(ClipcasterGame).Assembly);
}
