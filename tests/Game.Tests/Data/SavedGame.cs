using Clipcaster.Engine.Scenes;
using Clipcaster.Game.Core;
using Clipcaster.Game.Data;

namespace Clipcaster.Game.Tests.Data;

/// <summary>The managers that keep a game, without the scenes around them.</summary>
static class SavedGame
{
    public const string Id = "0123456789abcdef0123456789abcde";

    /// <summary>Begins or goes on with the game of this id. Answers whether it is loaded.</summary>
    public static bool Load(string id = Id)
    {
        GameManager.GameId = id;
        var managers = new SceneObject("Managers");
        bool loaded = false;
        managers.Add<FileManager>().Initialize(null);
        managers.Add<SaveGamedataManager>().Initialize(null);
        managers.Add<DataManager>().Initialize(() => loaded = true);
        if (loaded)
            managers.Add<TimeManager>().Initialize(null);
        return loaded;
    }

    public static bool Save()
    {
        bool saved = false;
        DataManager.get.DoAutoSaveGame(result => saved = result);
        return saved;
    }
}
