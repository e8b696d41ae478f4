using Clipcaster.Game.Career;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Tests.Data;

public sealed class MigrationTests : IDisposable
{
    readonly string saves = Directory.CreateTempSubdirectory("clipcaster-saves").FullName;

    static DAO Db => DataManager.get.db;

    public void Dispose() => Directory.Delete(saves, recursive: true);

    [Fact]
    public void A_save_from_before_the_skill_trees_gets_what_its_days_have_earned()
    {
        OlderSave.Write(saves, "1.2.9.99");
        using var host = TestGame.Empty(saves);
        var (given, nobodys, unearned) = (
            Card(0, "side_post", ClipcasterID.Xavier),
            Card(1, "side_post", ClipcasterID.None),
            Card(2, "side_gulls", ClipcasterID.Xavier)
        );
        Load(host);

        // The shelf that is built in counts, the spare one does not; the graphics card is what the computer's last tier sells.
        Assert.Equal(
            [2, 3, -1, null],
            new[] { "Gaming", "PC", "PostpoAudio", "PostpoEdit" }.Select(bench => Db.WorkbenchesTiers.GetByID("Workbench_" + bench)?.level)
        );
        Assert.Equal(
            (12, 5),
            (Db.WorkbenchConfig.GetConfigValue(WorkbenchParamKey.GamingStorageSpace), Db.WorkbenchConfig.GetConfigValue(WorkbenchParamKey.ComputerStorageSpace))
        );
        Assert.Equal((18, TrendInvestigationLevel.Intermediate), (Research.current_value, Research.level));
        Assert.Equal(["TramCrewPack"], Db.ItemSetsUnlocked.GetIdsList());
        Assert.Equal(3, Db.ScreenplayDiscovery.GetByID("Gameplay")!.tier);
        // 40 ^ 0.85, and (0.8 * 31) ^ 0.9.
        Assert.Equal((23, 17), (DataManager.get.talentPoints.GetTalentPoints(), DataManager.get.vexoTicketsManager.GetVexoTickets()));
        Assert.Equal(1, DataManager.get.vexoTicketsManager.GetOwnedBadgeTier(BadgeType.Bait));
        Assert.Equal((220, 60), (Db.Clipcaster.GetByID(ClipcasterID.Teo)!.relation_points, Db.Clipcaster.GetByID(ClipcasterID.Runa)!.relation_points));
        Assert.Equal([given], new[] { given, nobodys, unearned }.Where(Db.ReactionUnlocked.IsUnlocked));
        Assert.Equal(
            [(NotificationQueueType.ReactionObtained, given, 0), (NotificationQueueType.NotificationApp, "", 42)],
            Db.Notification.Fill().Select(message => (message.notification_queue, message.extra_data, message.expiry_date))
        );
        Assert.Equal(
            (-1, 0),
            Db.TrendVariation.Fill().Where(row => row.trend == TrendName.Home).Select(row => (row.forced_start_day, row.forced_quality)).Single()
        );

        static string Card(int number, string mission, ClipcasterID giver)
        {
            var card = ReactionUnlockedDAO.Cards.FindAll(card => card.availability == CardAvailability.Locked)[number];
            (card.missionName, card.clipcasterGiver) = (mission, giver);
            return card.Name;
        }
    }

    [Theory]
    [InlineData("", true)]
    [InlineData("v1.2", true)]
    [InlineData("1.3", false)]
    [InlineData("1.3.0.99", false)]
    public void The_version_says_which_steps_are_due(string version, bool predatesTrees)
    {
        OlderSave.Write(saves, version);
        using var host = TestGame.Empty(saves);
        Load(host);
        Assert.Equal(predatesTrees, Research.current_value > 0);
        // Runa's scene had been seen, so her message stays.
        Assert.True(Db.ClipcasterHeartScene.IsHeartSceneActive(ClipcasterID.Teo, SocialRelationLevel.Friend));
        Db.SocivaPostDB.ProcessDelayedPosts();
        Assert.Equal(ClipcasterID.Runa, Assert.Single(Db.SocivaPostDB.Fill()).clipcaster);
        Assert.Equal(1, Db.Variable.GetVariable("paloma_has_signed"));
        Assert.True(Db.Inventory.GetRows("item_unique_package_lost").Single().is_new);
    }

    [Fact]
    public void An_older_save_is_played_on_and_no_step_runs_again()
    {
        OlderSave.Write(saves, "1.2.0.0");
        using var game = TestGame.Start("Scenes/Home_Basic", saves);
        TakeLostParts(game);
        Assert.Equal(("Nora", 41), (DataManager.get.clipcaster.name, (int)TimeManager.get.Time.Value));
        DataManager.get.vexoTicketsManager.SetVexoTickets(2);
        Db.ClipcasterHeartScene.DeleteData(scene => scene.id_clipcaster == ClipcasterID.Runa);

        game.Reload();
        Assert.Equal((2, 18), (DataManager.get.vexoTicketsManager.GetVexoTickets(), Research.current_value));
        Assert.NotNull(Db.SocivaPostDB.GetByID(2));
    }

    static TrendInvestigation Research => Db.TrendInvestigation.GetByTrend(TrendName.Adventure)!;

    static void Load(TestGame host)
    {
        Assert.True(SavedGame.Load());
        TakeLostParts(host);
    }

    /// <summary>The old parts have left the catalogue, and the load says so as it drops them.</summary>
    static void TakeLostParts(TestGame host) => Assert.All(host.TakeErrors(), error => Assert.Matches("item_game_shelf|item_mixer_1", error));
}
