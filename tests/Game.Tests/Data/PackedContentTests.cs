using Clipcaster.Engine.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Tests.Data;

public sealed class PackedContentTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("clipcaster-packed").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void An_installed_game_plays_from_fresh_copies_of_its_packed_tables()
    {
        var (content, saves) = (Path.Combine(folder, "content"), Path.Combine(folder, "saves"));
        using (TestGame.Empty())
        {
            Assert.Null(ContentPack.Write(content));
            Assert.Contains("not empty", ContentPack.Write(content));
        }
        Assert.False(Directory.Exists(Path.Combine(content, "tables")));
        Directory.CreateDirectory(Path.Combine(saves, "data"));
        File.WriteAllText(Path.Combine(saves, "data", "static_data.tsv"), "left by an earlier version");

        using var game = TestGame.Empty(saves, content);
        Assert.NotEqual(0, DAOLoader.CreateNewDB().ItemData.Count);
        ClipcasterGame.Start(game);
        game.WaitForScene("Splashscreen");
        // From here on only the copies can have been read.
        Directory.Delete(Path.Combine(content, "data"), recursive: true);
        game.Press(Key.Enter);
        game.PlayUntil(() => UIManager.get.Exists() && game.Scenes.Active.Name == "MainMenu", what: "The menu");
        game.PlayUntilLoaded();

        GameManager.SetGameId(SavedGame.Id);
        game.Scenes.Find<UIMainMenu>()!.OnClickLoadGame();
        game.WaitForScene("Home_Basic");
        game.PlayUntilLoaded();
        DataManager.get.money.SetMoney(77);
        game.Reload();
        Assert.Equal(77, DataManager.get.money.GetMoney());
    }
}
