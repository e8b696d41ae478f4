using System.Text.RegularExpressions;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Items;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Tests.WholeGame;

/// <summary>Nothing in the content is out of a player's reach: somebody sells, gives, teaches, opens or sets each thing.</summary>
public sealed class SourceTests : IDisposable
{
    /// <summary>It only stands in for what is too large to hold.</summary>
    const string CarryingBox = "item_box_bigitems";

    readonly TestGame game = TestGame.Start("Scenes/Home_Basic");
    readonly WrittenContent content = new(GameFolders.FindContent());

    static DAO Db => DataManager.get.db;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Every_item_is_sold_given_found_or_cooked() =>
        ExpectSources(Db.ItemData.Fill().Where(item => !IsBare(item) && item.id != CarryingBox).Select(item => item.id), ItemsToBeHad());

    [Fact]
    public void Every_card_screenplay_dance_song_and_achievement_is_given_for_something()
    {
        ExpectSources(
            ReactionUnlockedDAO.Cards.Where(card => card.availability != CardAvailability.OnStart && card.unlockSubs == 0).Select(card => card.Name),
            content.Named("UnlockReactionAction.reaction", "HeartSceneEntry.card", "StoryMissionLogic.card", "ItemActionScreenplay.card")
        );
        ExpectSources(
            game.Assets.LoadAll<Screenplay>().Select(screenplay => screenplay.Name),
            content
                .Named("UnlockScreenplayAction.screenplay", "ScreenplayNodeData.screenplayUnlock", "ItemActionScreenplay.screenplay")
                .Intersect(content.Named("GameStateCapturable.screenplays", "GameStateStremable.screenplays"))
        );
        ExpectSources(Db.Dances.Fill().Select(dance => $"{dance.id}"), content.Named("UnlockDanceAction.danceID", "HeartSceneEntry.dance"));
        ExpectSources(
            Db.AudioPlayables.GetIdsList(row => !row.unlocked),
            content.Named("Entry.key", "UnlockPlayableMusic.nameID").Intersect(content.Named("NamedAudio.name"))
        );
        ExpectSources(Db.Achievements.Fill().Select(row => $"{row.id}"), content.Named("SetAchievementProgressAction.achievement"));
    }

    [Fact]
    public void Every_badge_is_on_sale_and_changes_a_rule_or_a_price()
    {
        var badges = Db.Badges.Fill().Select(badge => $"{badge.badge_type}").Distinct().ToList();
        ExpectSources(badges, [.. InCode(@"BadgeType\.(\w+)"), .. Db.ItemData.All(item => item.price > 0).Select(item => $"{item.badge_type}")]);

        game.OpenScreen<UIChallenges>(MissionStates.Challenges);
        game.Click("Badges");
        game.Play(0.2f);
        ExpectSources(badges, badges.Where(badge => game.Scenes.FindObject(badge + "Badge") != null));
    }

    [Fact]
    public void Every_trend_can_be_caught_on_camera()
    {
        var items = ItemsToBeHad().Select(id => Db.ItemData.GetByID(id)).OfType<ItemData>();
        ExpectSources(
            Db.TrendData.All(row => row.enabled).Select(row => $"{row.trend}"),
            [
                .. content.Named("InterestObject.trends", "MapPin.recordingTrends", "*.locationTrend", "PositionAnchor.trend", "DanceInfo.trend"),
                .. content.Named("Screenplay.trend", "Reaction.trendName", "StoryNPCController.trend", "TalentNPCController.trend"),
                .. content.Named("GameStateScooter.trend", "GameStateMonocycle.trend", "TrendManager.wolrdTrends", "TrendManager.randomNPCTrends"),
                .. content.Named("Entry.value").Where(name => Db.TrendData.First(row => $"{row.trend}" == name) is { type: TrendType.Weather }),
                .. items.SelectMany(item => new[] { $"{item.trend_0}", $"{item.trend_1}", $"{item.trend_2}" }),
                .. InCode(@"ShowTrendActivePoint\(TrendName\.(\w+)"),
            ]
        );
    }

    [Fact]
    public void Every_mission_is_opened_and_every_happening_and_scene_is_listed()
    {
        ExpectSources(
            game.Assets.LoadAll<MissionLogic>().Where(mission => mission is not (OrderLogic or ChallengeLogic)).Select(mission => mission.Name),
            content.Named(
                "CreateMissionAction.mission",
                "StoryDate.mission",
                "HeartSceneEntry.quest",
                "ItemActionRead.missionToActivate",
                "*.missionRepairDrone"
            )
        );
        ExpectSources(
            content.Named("HappnConfig.name"),
            content.Named(
                "*.happns",
                "HappnConfig.template",
                "TalentData.launcher",
                "*.happnConfigs",
                "ShowHappn.happnName",
                "ChangeSceneAction.forceHappenName"
            )
        );
        ExpectSources(content.Named("HeartSceneGraph.name"), content.Named("*.heartScenes", "PlayHeartSceneAction.heartScene", "HeartSceneGraph.template"));
    }

    [Fact]
    public void Every_variable_is_set_by_somebody()
    {
        string[] figures = ["Money", "Views", "Followers", "Ranking", "Energy"];
        // An app is installed by being named, and then the next.
        Db.Variable.DeleteData(_ => true);
        foreach (string app in content.Named("SetGlobalVariableString.value").Prepend("").Append(""))
            Db.VariableString.SetVariable(VariableStringDAO.currentInstallMobileAppVarName, app);
        string fieldsThatCodeSets = string.Join('|', InCode(@"(?:SetVariable|Count)\((?:\w+\.)?(\w+)[,)]"));
        string withTheirGates = string.Join('|', InCode($@"\b(?:{fieldsThatCodeSets}) = Gates\.(\w+)").Append(fieldsThatCodeSets));

        ExpectSources(
            VariableSources.Names().Except(figures),
            [
                .. content.Named("SetGlobalVariable.globalVar", "SetGlobalVariableString.globalVar", "*.scooterMountVariable", "*.houseLightsVariable"),
                .. Db.Variable.GetIdsList(),
                .. InCode($@"\b(?:{withTheirGates}) = (?:new\()?""(\w+)"""),
            ]
        );
    }

    static void ExpectSources(IEnumerable<string> things, IEnumerable<string> sources)
    {
        Assert.NotEmpty(things);
        string[] orphans = [.. things.Except(sources)];
        Assert.True(orphans.Length == 0, $"Out of reach: {string.Join(", ", orphans)}");
    }

    /// <summary>What the first group of a pattern matches in the game's code.</summary>
    static List<string> InCode(string pattern) =>
        [
            .. Directory
                .EnumerateFiles(Path.Combine(GameFolders.FindContent(), "../src/Game"), "*.cs", SearchOption.AllDirectories)
                .Where(file => !file.Contains("DevTools") && !file.Contains("Migrations"))
                .SelectMany(file => Regex.Matches(File.ReadAllText(file), pattern))
                .Select(match => match.Groups[1].Value),
        ];

    /// <summary>The body itself, and the lack of a hat.</summary>
    static bool IsBare(ItemData item) => BodyPart.IsBodyPart(item.type) && item is { unlock: UnlockType.NotForSale, price: 0 };

    HashSet<string> ItemsToBeHad()
    {
        // After a year all is released. What points and tickets unlock counts only where they are offered for it.
        var later = new GameDateTime(113.0);
        foreach (string id in content.Named("UnlockItemsEffectData.unlockItems"))
            Db.UnlockedItems.Unlock(id);
        Db.ItemData.All(item => item is { unlock: UnlockType.VexoTicketsUnlock, vexo_tickets_price: > 0 }).ForEach(item => Db.UnlockedItems.Unlock(item.id));
        Db.ItemSets.All(pack => pack.vexo_tickets_price > 0).ForEach(pack => Db.ItemSetsUnlocked.Unlock(pack.id));
        foreach (string collection in content.Named("UnlockCollectionAction.collection"))
            Db.CollectionsInventory.Unlock(Enum.Parse<ItemCollection>(collection));

        var counters = content.Named(
            "CatalogueBehaviour.catalogue",
            "UIHousingDecoration.furnitureStoreCatalogue",
            "UIHousingDecoration.workbenchStoreCatalogue"
        );
        // The fitting room, the drone's bench and the parts of the corners go by kinds, without a catalogue.
        var kinds = content.Named("CharCreationButtonData.type", "WorkbenchSection.type");
        kinds.UnionWith([nameof(InventoryItemType.Drone), nameof(InventoryItemType.DroneFeature)]);
        return
        [
            .. from name in counters
            from body in new[] { ESex.Female, ESex.Male }
            from season in Enumerable.Range(0, 4)
            from offer in game.Assets.Load<StoreCatalogue>(name)!.GetAvailableItems(body, new GameDateTime(later.realTimeValue + season * 28))
            select offer.Item.ToString(),
            .. from name in content.Named("StoreBehaviour.store")
            let goods = game.Assets.Load<StoreSettings>(name)!.validItemsFilter
            // Some are sold on one day of the year.
            from day in Enumerable.Range((int)later.Value, 112)
            from item in goods.GetListValid(new GameDateTime((double)day))
            select item.ToString(),
            .. Db.ItemData.All(item => kinds.Contains($"{item.type}") && item.IsAvailableInStore(later)).Select(item => item.id),
            .. content.Named(
                "GiveItemAction.item",
                "ExecuteLogicAction.item",
                "HeartSceneEntry.item",
                "PickItem.items",
                "GrabMissionItem.item",
                "Recipe.foodResult"
            ),
            .. content.Named("*.defFoodResult", "*.monocyleItemBroken", "*.storageWorkbench", "StartupFurniture.item"),
            .. Db.GoalsMilestones.Fill().Select(goal => goal.id_item_reward),
            .. Db.Inventory.Fill().Select(row => row.id_item),
        ];
    }
}
