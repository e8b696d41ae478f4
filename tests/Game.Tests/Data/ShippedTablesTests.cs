namespace Clipcaster.Game.Tests.Data;

/// <summary>A table without its rows seldom fails aloud: the rule that reads it just finds nothing.</summary>
public sealed class ShippedTablesTests
{
    [Fact]
    public void Every_table_that_a_rule_reads_has_rows()
    {
        using var game = TestGame.Empty();
        Assert.True(SavedGame.Load());
        var db = DataManager.get.db;
        // They are part of the file format, and no rule reads them.
        IDAOTable[] unused = [db.Record_ClipsDeck, db.TrendVariationData, db.VideoClipBalance, db.VideoProgressionBalance, db.WorldMapScene];
        IDAOTable[] startingState = [db.AudioPlayables, db.ClipcasterBody, db.ClipcastersGift, db.WorkbenchConfig];

        var empty = db.tables.Where(table => table.IsReadOnly()).Concat(startingState).Where(table => table.Count == 0);

        Assert.Equal(unused.Select(table => table.GetName()), empty.Select(table => table.GetName()));
    }

    [Fact]
    public void Tables_that_are_asked_by_kind_know_every_kind()
    {
        using var game = TestGame.Empty();
        Assert.True(SavedGame.Load());
        var db = DataManager.get.db;
        HasAll(db.Achievements);
        HasAll(db.Brand);
        HasAll(db.ChallengeTypes);
        HasAll(db.Dances);
        HasAll(db.HackingEffectsGameBalance);
        HasAll(db.HomeSetupBonuses);
        HasAll(db.NetworkUpgrade);
        HasAll(db.Presences);
        HasAll(db.SocialInteractions);
        HasAll(db.SubsEngagement);
        HasAll(db.TrendInvestigationLevels);

        static void HasAll<TRow, TKind>(DAOTable<TRow, TKind> table)
            where TRow : DAOData<TKind>, new()
            where TKind : struct, Enum =>
            Assert.All(
                Enum.GetValues<TKind>().Where(kind => kind.ToString() != "None"),
                kind => Assert.True(table.GetByID(kind) != null, $"{table.GetName()} has no row {kind}.")
            );
    }
}
