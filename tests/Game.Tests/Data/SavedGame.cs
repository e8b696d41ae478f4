namespace Clipcaster.Game.Tests.Data;

/// <summary>A game with its managers, without the scenes around them.</summary>
static class SavedGame
{
    public const string Id = "0123456789abcdef0123456789abcde";

    /// <summary>Begins or goes on with the game of this id. Answers whether it is loaded.</summary>
    public static bool Load(string id = Id)
    {
        GameManager.GameId = id;
        bool loaded = false;
        Start("FileManager", "SaveGamedataManager", "SettingsManager");
        Make("DataManager").Initialize(() => loaded = true);
        // All but the one that makes the people of the town, which takes longer than the others together.
        if (loaded)
            Start(
                "TimeManager",
                "NotificationManager",
                "MissionManager",
                "WeatherManager",
                "SceneManager",
                "IconsManager",
                "UIManager",
                "InputManager",
                "HappnManager",
                "SoundManager",
                "SpawnerManager",
                "PlayerManager",
                "GameStateManager"
            );
        return loaded;
    }

    /// <summary>Brings up these managers, in this order.</summary>
    public static void Start(params ReadOnlySpan<string> managers)
    {
        foreach (string manager in managers)
            Make(manager).Initialize(null);
    }

    static ManagerBase Make(string manager) => GameHost.Current.Assets.Load<Template>(manager)!.Instantiate<ManagerBase>()!;

    public static bool Save()
    {
        bool saved = false;
        DataManager.get.DoAutoSaveGame(result => saved = result);
        return saved;
    }
}
