using Clipcaster.Game.Characters;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Items;

/// <summary>When a thing may be on sale. The days and followers that it needs stand in tables/ItemData.</summary>
public sealed partial class ItemData
{
    const int UnknownPopularity = -1;

    ItemID? itemID;
    GameDateTime? releaseDate;
    TimeFrame? availableTimeFrame;
    ItemReceiver? itemReceiver;
    int popularity = UnknownPopularity;
    int dayPopularityCalculed = -1;

    public ItemID ItemID => itemID ??= new ItemID(id);

    public string NameLocale => LocaleManager.getLiteral(LocaleKey);

    public string DetailsLocale => LocaleManager.getLiteral(LocaleKey + "_desc");

    public GameDateTime ReleaseDate => releaseDate ??= new GameDateTime(release_year, release_season, release_day);

    public TimeFrame AvailableTimeFrame =>
        availableTimeFrame ??= new TimeFrame
        {
            _timeFrameStyle = timeframe_style,
            _startDay = start_day,
            _startSeason = start_season,
            _startYear = start_year,
            _endDay = end_day,
            _endSeason = end_season,
            _endYear = end_year,
            _days = [.. Parts(days).Where(part => Enum.TryParse<EDayOfWeek>(part, out _)).Select(Enum.Parse<EDayOfWeek>)],
            _weeks = Numbers(weeks),
            _seasons = seasons,
            _years = Numbers(years),
            _specifiedHour = using_specified_hour,
            _specifiedDay = using_specified_day,
            _specifiedWeek = using_specified_week,
            _specifiedSeason = using_specified_season,
            _specifiedYear = using_specified_year,
        };

    /// <summary>How many followers a channel needs for it; 0 once the player's has them.</summary>
    public int FollowersNeeded =>
        DataManager.get.vidoraChannel?.clipcaster_level < required_level ? DataManager.get.db.GoalsMilestones.GetByID((int)required_level)!.goal : 0;

    string LocaleKey => id.StartsWith('_') ? id : "_" + id;

    ItemReceiver Receiver => itemReceiver ??= ItemReceiver.Parse(receiver);

    /// <summary>Whether stores may offer the item at this time; without a time, always.</summary>
    public bool IsAvailableInStore(GameDateTime? time)
    {
        if (time is null)
            return true;
        var game = DataManager.get;
        if (
            collection != ItemCollection.None
            && game.db.ItemCollectionsData.GetByID(collection) is { unlock: not UnlockType.None }
            && !game.inventory.HasCollectionUnlocked(collection)
        )
            return false;
        if (unlock is UnlockType.VexoTicketsUnlock or UnlockType.SkillsUnlock && !game.db.UnlockedItems.IsUnlocked(id))
            return false;
        if (unlock == UnlockType.NotForSale)
            return false;
        if (!string.IsNullOrWhiteSpace(filter_tags) && !game.inventory.IsFilterTagValidAsItemSet(new FilterTag(filter_tags)))
            return false;
        return unlock switch
        {
            UnlockType.None or UnlockType.VexoTicketsUnlock or UnlockType.GiftUnlock or UnlockType.SkillsUnlock => true,
            UnlockType.Calendar => ReleaseDate <= time && AvailableTimeFrame.IsActiveIn(time),
            _ => false,
        };
    }

    /// <summary>Whether it is made for this body. What names none, such as food, is for everybody.</summary>
    public bool Fits(ESex body) => sex == 0 || ((ESex)sex).HasFlag(body);

    /// <summary>Whether the item may be given to this character.</summary>
    public bool CanGiveIt(ClipcasterID clipcaster) => Receiver.CanGiveIt(clipcaster);

    /// <summary>Whether the player may throw the item away.</summary>
    public bool CanDeleteIt() => Receiver.CanDeleteIt();

    /// <summary>The popularity of the item's trends together, computed once a day since shops sort by it.</summary>
    public int GetPopularity(int day)
    {
        if (popularity == UnknownPopularity || dayPopularityCalculed != day)
        {
            popularity = GetPopularityByIndex(0) + GetPopularityByIndex(1) + GetPopularityByIndex(2);
            dayPopularityCalculed = day;
        }
        return popularity;
    }

    /// <summary>The popularity of one trend of the item: 0 when there is none, -1 when the trend is not defined.</summary>
    public int GetPopularityByIndex(int index)
    {
        var trend = index switch
        {
            0 => trend_0,
            1 => trend_1,
            2 => trend_2,
            _ => TrendName.None,
        };
        if (trend == TrendName.None)
            return 0;
        return DataManager.get.db.TrendData.GetByTrend(trend)?.GetPopularity() ?? UnknownPopularity;
    }

    static List<int> Numbers(string text) => [.. Parts(text).Where(part => int.TryParse(part, out _)).Select(int.Parse)];

    static string[] Parts(string text) => text.Split(',', StringSplitOptions.TrimEntries);
}
