namespace Clipcaster.Game.Tests.Data;

/// <summary>The managers that keep a game, without the scenes around them.</summary>
static class SavedGame
{
    public const string Id = "0123456789abcdef0123456789abcde";

    /// <summary>Begins or goes on with the game of this id. Answers whether it is loaded.</summary>
    public static bool Load(string id = Id)
    {
        GameManager.GameId = id;
        bool loaded = false;
        Make<FileManager>().Initialize(null);
        Make<SaveGamedataManager>().Initialize(null);
        Make<DataManager>().Initialize(() => loaded = true);
        if (loaded)
            Make<TimeManager>().Initialize(null);
        return loaded;
    }

    static T Make<T>()
        where T : ManagerBase => GameHost.Current.Assets.Load<Template>(typeof(T).Name)!.Instantiate<T>()!;

    public static bool Save()
    {
        bool saved = false;
        DataManager.get.DoAutoSaveGame(result => saved = result);
        return saved;
    }
}
