using System.Reflection;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Items;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game;

/// <summary>
/// Tells which things of the content no player can ever come by, since nothing sells, gives, teaches, opens or sets them.
/// What does so carries <see cref="ProvidesAttribute"/>. The testers' tools and the skipped story do not count.
/// </summary>
sealed class ContentReach
{
    /// <summary>It only stands in for what is too large to hold.</summary>
    const string CarryingBox = "item_box_bigitems";

    /// <summary>The figures of the channel, which are told like variables.</summary>
    static readonly string[] figures = ["Money", "Views", "Followers", "Ranking", "Energy"];

    readonly HashSet<(Type Kind, string Name)> provided = [];

    /// <summary>The lines of content that give each thing which one can have only once.</summary>
    readonly ILookup<(Type Kind, string Name), string> givers;
    readonly DAO tables = KnownNames.Current.Tables;
    readonly List<Predicate<ItemData>> shops;
    readonly HashSet<string> filmed;

    /// <summary>Whom the player can meet where, at some hour of some day.</summary>
    readonly HashSet<(ClipcasterID Who, SceneType Place)> haunts;

    /// <summary>Only the content check knows what there is, once it has read everything.</summary>
    public ContentReach()
    {
        var assets = GameHost.Current.Assets;
        var hadOnce = tables
            .GoalsMilestones.All(goal => goal.id_reaction_reward != "")
            .ConvertAll(goal => ((typeof(DataAsset), goal.id_reaction_reward), "a milestone"));
        var things = assets.FindProvided(Assembly.GetExecutingAssembly()).ToList();
        var paths = assets.Load<ScenePaths>("ScenePaths");
        haunts =
        [
            .. things
                .Select(found => found.Thing)
                .OfType<Haunt>()
                .Where(haunt => !haunt.Point.IsHome)
                .Select(haunt => (haunt.Who, paths?.Find(haunt.Point)?.scene ?? SceneType.None)),
        ];
        foreach (var (thing, file, line) in things)
            if (!IsForTesters(file))
            {
                provided.Add((KindOf(thing), NameOf(thing)));
                if (IsHadOnce(thing))
                    hadOnce.Add(((KindOf(thing), NameOf(thing)), $"{file}({line})"));
            }
        givers = hadOnce.Distinct().ToLookup(gift => gift.Item1, gift => gift.Item2);
        shops =
        [
            .. assets.LoadAll<StoreCatalogue>().Where(IsProvided).Select(counter => (Predicate<ItemData>)counter.Lists),
            .. assets.LoadAll<StoreSettings>().Where(IsProvided).Select(table => (Predicate<ItemData>)table.validItemsFilter.TakesIn),
        ];
        filmed = [.. assets.LoadAll<GameStateCapturable>().SelectMany(state => state.GetScreenplays()).Select(screenplay => screenplay.Name)];
        foreach (var item in tables.ItemData.All(IsWithinReach))
        foreach (var trend in new[] { item.trend_0, item.trend_1, item.trend_2 })
            provided.Add((typeof(TrendName), $"{trend}"));
    }

    /// <summary>Why nobody meets this asset, or why whoever gets something from this step or record has it already.</summary>
    public string? FindProblem(object value) => FindLack(value) ?? ProvidedThings.Of(value).Select(FindRepeat).FirstOrDefault(problem => problem != null);

    string? FindLack(object value) =>
        value is MissionStep { MeetingSpot: not EMapSpot.None and var spot, npc: var who }
        && tables.WorldMapSpot.GetByID(spot) is { } found
        && !haunts.Contains((who, found.scene))
            ? $"{who} is never at {spot}."
        : value is StoryMissionLogic { Steps.Count: > 0 } mission && !IsMoved(mission) ? $"Nothing ends a step of the mission '{mission.Name}'."
        : value is not DataAsset asset || IsProvided(asset) || IsForTesters(asset.Key) || GameHost.Current.Assets.IsCopied(asset) ? null
        : asset switch
        {
            Reaction { availability: not CardAvailability.OnStart, unlockSubs: 0 } => $"Nobody ever gets the card '{asset.Name}'.",
            Screenplay => $"Nobody teaches the screenplay '{asset.Name}'.",
            MissionLogic and not (OrderLogic or ChallengeLogic) => $"Nothing opens the mission '{asset.Name}'.",
            HappnConfig => $"No place lists the happening '{asset.Name}', and nothing shows it.",
            HeartSceneGraph => $"No invitation leads to the scene '{asset.Name}'.",
            _ => null,
        };

    bool IsMoved(MissionLogic mission) =>
        mission.Steps.Select(step => step.talk?.Name).Append(mission.Name).Any(name => name != null && IsProvided(typeof(MovedMission), name));

    static bool IsHadOnce(object thing) => thing is Reaction or DanceID and not DanceID.None;

    string? FindRepeat(object thing) =>
        !IsHadOnce(thing) ? null
        : thing is Reaction { availability: CardAvailability.OnStart } ? $"A new game has the card '{NameOf(thing)}' already."
        : thing is Reaction { unlockSubs: > 0 and var followers } ? $"The card '{NameOf(thing)}' comes with {followers} followers already."
        : givers[(KindOf(thing), NameOf(thing))].ToList() is { Count: > 1 } several
            ? $"'{NameOf(thing)}' is given more than once: {string.Join(", ", several)}."
        : null;

    /// <summary>Why nobody comes by what this row of a table is about.</summary>
    public string? FindRowProblem(IDAOTable table, string id) =>
        table switch
        {
            ItemDataDAO => tables.ItemData.GetByID(id) is { } item && !IsWithinReach(item) ? $"Nobody sells or gives the item '{id}'." : null,
            DancesDAO when !IsProvided(typeof(DanceID), id) => $"Nobody teaches the dance '{id}'.",
            AudioPlayablesDAO when !IsProvided(typeof(string), id) && tables.AudioPlayables.GetByID(id) is { unlocked: false } =>
                $"Nobody ever gets the song '{id}'.",
            AchievementsDAO when !IsProvided(typeof(GameAchievement), id) => $"Nothing brings the achievement '{id}'.",
            TrendDataDAO => tables.TrendData.GetByID(int.Parse(id)) is { enabled: true } row && !IsProvided(typeof(TrendName), $"{row.trend}")
                ? $"Nobody can film the trend '{row.trend}'."
                : null,
            ClipcastersGiftDAO => FindEarlierTaste(int.Parse(id)),
            _ => null,
        };

    string? FindEarlierTaste(int id) =>
        tables.ClipcastersGift.GetByID(id) is { } taste
        && tables.ClipcastersGift.First(row => row.id_clipcaster == taste.id_clipcaster && row.item == taste.item) is { } first
        && first != taste
            ? $"Row {first.id} says already how {taste.id_clipcaster} likes '{taste.item}'."
            : null;

    /// <summary>Why a declared variable never changes.</summary>
    public string? FindVariableProblem(string name) =>
        figures.Contains(name) || IsProvided(typeof(GlobalVars), name) || tables.Variable.GetByID(name) != null ? null : $"Nothing sets the variable '{name}'.";

    static bool IsForTesters(string file) => file.StartsWith("DevTools", StringComparison.Ordinal) || file.Contains("SkippedStory", StringComparison.Ordinal);

    static Type KindOf(object thing) => thing is DataAsset || IsAssetName(thing) ? typeof(DataAsset) : thing.GetType();

    static string NameOf(object thing) => thing is DataAsset asset ? asset.Name : thing.ToString()!.Split('/')[^1];

    static bool IsAssetName(object thing) => thing.GetType() is { IsGenericType: true } type && type.GetGenericTypeDefinition() == typeof(AssetName<>);

    bool IsProvided(DataAsset asset) => IsProvided(typeof(DataAsset), asset.Name);

    bool IsProvided(Type kind, string name) => provided.Contains((kind, name));

    bool IsWithinReach(ItemData item) =>
        item.id == CarryingBox
        || IsBare(item)
        || IsProvided(typeof(ItemID), item.id)
        || (MayBeSold(item) && (IsProvided(typeof(InventoryItemType), $"{item.type}") || shops.Exists(offers => offers(item))))
        || tables.GoalsMilestones.First(goal => goal.id_item_reward == item.id) != null
        || tables.Inventory.First(owned => owned.id_item == item.id) != null;

    /// <summary>Whether the item stands for a bare part of the body, or for wearing no hat.</summary>
    static bool IsBare(ItemData item) => BodyPart.IsBodyPart(item.type) && item is { unlock: UnlockType.NotForSale, price: 0 };

    /// <summary>Whether there comes a day on which shops may have it.</summary>
    bool MayBeSold(ItemData item) =>
        item.unlock switch
        {
            UnlockType.None or UnlockType.Calendar or UnlockType.GiftUnlock => true,
            UnlockType.VexoTicketsUnlock => item.vexo_tickets_price > 0,
            UnlockType.SkillsUnlock => IsProvided(typeof(string), item.id),
            _ => false,
        }
        && (
            tables.ItemCollectionsData.GetByID(item.collection) is not { unlock: not UnlockType.None }
            || IsProvided(typeof(ItemCollection), $"{item.collection}")
        )
        && (tables.ItemSets.GetByID(item.filter_tags) is not { vexo_tickets_price: 0 } || IsProvided(typeof(string), item.filter_tags));
}
