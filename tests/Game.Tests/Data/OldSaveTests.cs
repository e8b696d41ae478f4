using Clipcaster.Game.Items;
using Clipcaster.Game.Tests.Missions;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Tests.Data;

/// <summary>Players update their game in the middle of a career. Each release adds a save of its own to the folder OldSaves.</summary>
public sealed class OldSaveTests : IDisposable
{
    readonly string saves = Directory.CreateTempSubdirectory("clipcaster-saves").FullName;

    static string Folder => Path.Combine(GameFolders.FindContent(), "..", "tests", "Game.Tests", "Data", "OldSaves");
    static DAO Db => DataManager.get.db;

    public static TheoryData<string> Releases => [.. Directory.GetDirectories(Folder).Select(folder => Path.GetFileName(folder))];

    public void Dispose() => Directory.Delete(saves, recursive: true);

    [Theory]
    [MemberData(nameof(Releases))]
    public void A_save_of_an_earlier_release_has_what_a_new_game_has_and_plays_a_day(string release)
    {
        Take(release);
        using var game = TestGame.Start(saves: saves);
        game.Click("Continue");
        game.PlayUntil(() => QuorelController.IsLoading, what: "The load");
        game.PlayUntilLoaded();
        ExpectContentOfNewGame();

        int day = (int)TimeManager.get.Time.Value;
        FirstChapterTests.FirstDay(game, new Newcomer(game));
        Assert.Equal((day + 1, game.Device.Version), ((int)TimeManager.get.Time.Value, DataManager.get.saveGame.version));
        game.Reload();
        ExpectContentOfNewGame();
    }

    [Fact]
    public void What_an_update_adds_is_given_once()
    {
        string id = Take("1.4.0-first-days");
        string card;
        using (TestGame.Empty(saves))
        {
            Assert.True(SavedGame.Load(id));
            Db.Inventory.DeleteData(row => row.type == InventoryItemType.Drone);
            var unwanted = Db.ReactionUnlocked.Fill()[^1];
            card = unwanted.reaction_name;
            Db.ReactionUnlocked.Delete(unwanted);
            Db.ClipcastersGift.Delete(Db.ClipcastersGift.Fill()[0]);
            Assert.True(SavedGame.Save());
        }
        using (TestGame.Empty(saves))
        {
            Assert.True(SavedGame.Load(id));
            Assert.Null(Db.Inventory.First(row => row.type == InventoryItemType.Drone));
            Assert.False(Db.ReactionUnlocked.IsUnlocked(card));
            Assert.Equal(DAOLoader.ReadNewGame()!.ClipcastersGift.Count - 1, Db.ClipcastersGift.Count);
        }
    }

    /// <summary>Copies a release's game into the saves, and answers its id.</summary>
    string Take(string release)
    {
        string slot = Directory.GetDirectories(Path.Combine(Folder, release)).Single();
        string id = Path.GetFileName(slot);
        foreach (string file in Directory.GetFiles(slot, "*", SearchOption.AllDirectories))
        {
            string copy = Path.Combine(saves, id, Path.GetRelativePath(slot, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        return id;
    }

    static void ExpectContentOfNewGame()
    {
        var fresh = DAOLoader.ReadNewGame()!;
        Assert.Empty(fresh.AudioPlayables.GetIdsList().Except(Db.AudioPlayables.GetIdsList()));
        Assert.Empty(fresh.WorkbenchConfig.GetIdsList().Except(Db.WorkbenchConfig.GetIdsList()));
        // Numbers stay with whom they were given to: a renumbered row would dress one neighbour in another's clothes.
        Assert.Empty(
            fresh.ClipcasterBody.Fill().Select(row => (row.id, row.id_clipcaster)).Except(Db.ClipcasterBody.Fill().Select(row => (row.id, row.id_clipcaster)))
        );
        Assert.Empty(
            fresh
                .ClipcastersGift.Fill()
                .Select(row => (row.id, row.id_clipcaster, row.item))
                .Except(Db.ClipcastersGift.Fill().Select(row => (row.id, row.id_clipcaster, row.item)))
        );
        Assert.All(
            ReactionUnlockedDAO.Cards.Where(card => card.availability == CardAvailability.OnStart),
            card => Assert.True(Db.ReactionUnlocked.IsUnlocked(card.Name), card.Name)
        );
        Assert.All(Db.Clipcaster.All(person => person.is_clipcaster), person => Assert.NotNull(Db.Channel.GetByOwner(person.id)));
        Assert.True(Db.ScreenplayDiscovery.IsDiscovered("JustChatting"));
    }
}
