using Clipcaster.Game.Career;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Data;

/// <summary>
/// Brings the tables of an older save into today's form, before any rule reads them. The file stays as it is until the
/// next night saves it under today's version, so no step ever works on its own result.
/// </summary>
public sealed class SaveGameMigration(DataManager game)
{
    /// <summary>What a video about a game has taught of its genre.</summary>
    const int ResearchPerVideo = 3;

    readonly DAO db = game.db;

    int Day => (int)game.saveGame.time;

    public void Run()
    {
        int version = SaveVersion.NumberOf(game.saveGame.version);
        if (version < SaveVersion.VERSION_NUMBER_SKILLTREE)
        {
            var workbenches = new WorkbenchMigration(game);
            workbenches.MigrateWorkbenchPCCompoenents();
            workbenches.MigrateWorkbenchLevels();
            MigrateTrendUses();
            MigrateUnlockedSets();
            MigrateScreenplayLevelToTier();
            MigratetalentPoints();
            MigrateVexoTickets();
            game.vexoTicketsManager.BuyBadge(BadgeType.Bait);
            MigrateFriendshipPoints();
            UnlockCardsOfMissions();
            ReleaseHomeTrend();
        }
        if (version < SaveVersion.VERSION_NUMBER_CITYSTORIES)
            MigrateGlimmoPrivateMessages();
        if (version < SaveVersion.VERSION_NUMBER_CLOSED_PARCEL)
            CloseParcel();
        MigrateDealersJob();
        SignMural();
    }

    /// <summary>Each level that a screenplay has reached counts as a bonus bought, as far as its node has bonuses.</summary>
    public void MigrateScreenplayLevelToTier()
    {
        var nodes = game.ScreenplayTrees.screenplayTrees.SelectMany(tree => tree.Nodes).OfType<ScreenplayNodeData>().ToList();
        foreach (var known in db.ScreenplayDiscovery.Fill())
        {
            int bonuses = nodes.Find(node => node.screenplayUnlock.Name == known.id)?.bonusEffectsPerLvl.Count ?? 0;
            known.tier = Math.Clamp(known.level, 1, 1 + bonuses);
        }
    }

    /// <summary>Videos were counted for each game; now they count towards its genre.</summary>
    void MigrateTrendUses()
    {
        game.trends.InitInvestigations(db);
        foreach (var use in db.ItemUseData.Fill())
            if (db.ItemData.GetByID(use.id) is { } item)
                foreach (var trend in new[] { item.trend_0, item.trend_1, item.trend_2 })
                    db.TrendInvestigation.GetByTrend(trend)?.AddScore(use.num_videos * ResearchPerVideo);
    }

    /// <summary>Unlocks every item set of which the player owns a piece.</summary>
    void MigrateUnlockedSets()
    {
        foreach (var row in db.Inventory.Fill())
        foreach (string tag in db.ItemData.GetByID(row.id_item)?.filter_tags.Split(',', StringSplitOptions.TrimEntries) ?? [])
            db.ItemSetsUnlocked.Unlock(tag);
    }

    void MigratetalentPoints()
    {
        var balance = db.GameBalance;
        game.saveGame.current_talent_points = EarnedSince(
            balance.TalentPointsMigrationStartDay,
            balance.TalentPointsMigrationValuePerDay,
            balance.TalentPointsMigrationPowValue,
            balance.TalentPointsMigrationMaxValue
        );
    }

    void MigrateVexoTickets()
    {
        var balance = db.GameBalance;
        game.saveGame.vexo_tickets = EarnedSince(
            balance.VexoTicketsMigrationStartDay,
            balance.VexoTicketsMigrationValuePerDay,
            balance.VexoTicketsMigrationPowValue,
            balance.VexoTicketsMigrationMaxValue
        );
    }

    /// <summary>An estimate of what would have been earned since a day.</summary>
    int EarnedSince(int startDay, int tenthsPerDay, int powerInHundredths, int most) =>
        Day < startDay ? 0 : (int)Math.Clamp(MathF.Pow(tenthsPerDay * 0.1f * (Day - startDay), powerInHundredths * 0.01f), 0, most);

    /// <summary>The levels have other ranges of points now. Nobody's level changes.</summary>
    void MigrateFriendshipPoints()
    {
        foreach (var person in db.ClipcasterData.Fill())
            if (ClipcasterRow.PointsOf(person.relation_level) is { } range)
                person.relation_points = Math.Clamp(person.relation_points, range.relation_points_min, range.relation_points_max);
    }

    /// <summary>
    /// Gives the cards of missions that were finished in a version in which they gave none. Its messages go straight into the table,
    /// since their manager starts later.
    /// </summary>
    void UnlockCardsOfMissions()
    {
        foreach (var card in ReactionUnlockedDAO.Cards)
        {
            bool isEarned = !card.missionName.IsEmpty && db.MissionState.First(row => row.complete && row.mission_name == card.missionName.ToString()) != null;
            if (card.clipcasterGiver == ClipcasterID.None || !isEarned || !db.ReactionUnlocked.UnlockReaction(card))
                continue;
            foreach (var message in ReactionUnlockedDAO.Announcements(card, badgeExpiry: Day + 1))
                db.Notification.Save(message);
        }
    }

    /// <summary>Releases the trend of the home, which the story used to force. Now the home's rank decides.</summary>
    void ReleaseHomeTrend()
    {
        if (db.TrendVariation.First(row => row.trend == TrendName.Home) is { } home)
            (home.forced_start_day, home.forced_quality) = (-1, 0);
    }

    /// <summary>The dealers' job was a mission of its own, before they had orders to give. One that is open goes on as such an order.</summary>
    void MigrateDealersJob()
    {
        const string Before = "side_sponsor";
        TrendName[] asked = [TrendName.DownTown, TrendName.Port, TrendName.HallPlaza, TrendName.Beach, TrendName.Garden];
        db.MissionState.DeleteData(row => row.complete && row.mission_name == Before);
        foreach (var job in db.MissionState.All(row => row.mission_name == Before))
        {
            int brand = db.Variable.GetVariable("sponsor_brand");
            (job.mission_name, job.reward_currency, job.reward_brand_score) = ("order_vidora_promotion", 1000, 100);
            db.MissionStateParams.Save(new MissionStateParams { mission_id = job.id, brand = (BrandID)brand });
            db.MissionStateParams.Save(new MissionStateParams { mission_id = job.id, trend = asked[brand % asked.Length] });
        }
    }

    /// <summary>The parcel that a mission wants opened on camera used to come out of the chest opened, so that the mission could never end.</summary>
    void CloseParcel() => db.Inventory.UpdateData(row => row.is_new = true, row => row.id_item == "item_unique_package_lost");

    /// <summary>What Paloma writes at her first date stays on the wall. It used to go with the scene.</summary>
    void SignMural()
    {
        if (db.ClipcasterHeartScene.First(IsPast) != null)
            db.Variable.SetVariable("paloma_has_signed", 1);

        static bool IsPast(ClipcasterHeartScene scene) =>
            scene.id_clipcaster == ClipcasterID.Paloma
            && (scene.level > SocialRelationLevel.Friend || scene is { level: SocialRelationLevel.Friend, viewed: true });
    }

    /// <summary>A pinned message used to stand for a heart scene that was waiting.</summary>
    void MigrateGlimmoPrivateMessages()
    {
        foreach (var post in db.SocivaPostDB.All(post => post is { content_type: SocivaContent.PrivateMessage, stay_on_top: true }))
        {
            db.SocivaPostDB.DeletePosibleDelayedPostFromClipcaster(post.stay_on_top_clipcaster);
            if (
                db.Clipcaster.GetByID(post.clipcaster) is { } author
                && db.ClipcasterHeartScene.ReachedHeartScene(post.stay_on_top_clipcaster, author.relation_level)
            )
                db.SocivaPostDB.Delete(post);
        }
    }
}
