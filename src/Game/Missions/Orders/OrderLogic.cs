using Clipcaster.Game.Career;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Missions;

/// <summary>
/// A small paid job. The asset says who may be offered it and what it pays; who wants it and which trends it needs are
/// drawn for each offer, kept in <see cref="MissionStateParams"/> rows and written into the graph's value nodes.
/// </summary>
public abstract partial class OrderLogic : MissionLogic, IChecked
{
    /// <summary>Days in which nobody asks again for just what the player has done.</summary>
    const float DaysOfRest = 3;

    /// <summary>The least and the most followers with which the order is offered; 0 leaves that end open.</summary>
    [Authored]
    int minSubs,
        maxSubs;

    /// <summary>The days on which it is offered.</summary>
    [Authored]
    TimeFrame? validDays;

    /// <summary>How many trends it asks for. The graph has a <see cref="TrendValueNode"/> for each.</summary>
    [Authored]
    protected int orderRequirements;

    protected OrderLogic() => missionType = MissionType.Order;

    public abstract OrderType orderType { get; }

    /// <summary>The player may not talk about it.</summary>
    public bool IsNDA { get; set; }

    /// <summary>Who placed it; for a delivery, who waits for it.</summary>
    public ClipcasterID Applicant { get; protected set; }

    public List<TrendName> trendsRequired { get; } = [];

    public bool FitsChannelAndDay => Followers >= minSubs && (maxSubs == 0 || Followers <= maxSubs) && validDays?.IsActiveIn(TimeManager.get.Time) != false;

    protected static DAO Db => DataManager.get.db;
    protected static GameRandom Chance => GameHost.Current.Random;
    static int Followers => DataManager.get.vidoraChannel.followers;

    /// <summary>The rows that say what was drawn for it, in that order.</summary>
    protected List<MissionStateParams> missionStateParams => [.. Db.MissionStateParams.All(row => row.mission_id == missionState?.id).OrderBy(row => row.id)];

    /// <summary>Whether it wants a stream.</summary>
    protected virtual bool IsLive => false;

    protected string ApplicantName => Db.Clipcaster.GetClipcasterName(Applicant);
    protected IEnumerable<string> TrendNames => trendsRequired.Select(trend => $"{{trend:{trend}}}");

    /// <summary>Whether it is offered whatever the followers and the day.</summary>
    public virtual bool IsGenerationForced() => false;

    /// <summary>Whether today offers everything that such an order needs.</summary>
    public abstract bool CanBeGenerated();

    /// <summary>Makes an offer of it. False if there is nobody or nothing to draw, and then it leaves no row behind.</summary>
    public bool InitializeOrder()
    {
        missionState = MissionState.Create(this);
        missionState.reward_currency = ByFollowers(minMoneyReward, maxMoneyReward, step: 10, 1 + Db.Badges.GetBadgeValueAsDecimal(BadgeType.OnRoute));
        if (!InitializeOrderImpl())
        {
            DeleteOrder();
            return false;
        }
        InitializeDates();
        LoadOrder(missionState.id);
        return true;
    }

    /// <summary>Takes up what was drawn for the offer with this row.</summary>
    public void LoadOrder(int missionstate_id)
    {
        missionState = Db.MissionState.GetByID(missionstate_id);
        var rows = missionStateParams;
        Applicant = rows.Find(row => row.clipcaster != ClipcasterID.None)?.clipcaster ?? ClipcasterID.None;
        GetNodes<ClipcasterIDValueNode>().ForEach(node => node.value = Applicant);
        trendsRequired.Clear();
        trendsRequired.AddRange(rows.Select(row => row.trend).Where(trend => trend != TrendName.None));
        foreach (var (node, trend) in GetNodes<TrendValueNode>().Zip(trendsRequired))
            node.value = trend;
        // A game is filmed at home, not in the shop that sells it.
        if (trendsRequired.Select(Db.TrendData.GetByTrend).FirstOrDefault(row => row?.type == TrendType.Location) is { } place)
            worldMapSpot = place.map_spot;
        LoadOrderImpl(rows);
    }

    public void DeleteOrder()
    {
        if (missionState is not { } state)
            return;
        Db.MissionStateParams.DeleteData(row => row.mission_id == state.id);
        Db.MissionState.Delete(state);
        missionState = null;
    }

    public string? FindProblem() =>
        GetNodes<TrendValueNode>().Count is var nodes && nodes != orderRequirements
            ? $"{Name} has orderRequirements=\"{orderRequirements}\", so its graph needs as many nodes TrendValueNode, not {nodes}."
        : minMoneyReward > maxMoneyReward ? $"{Name} pays {minMoneyReward} at least and {maxMoneyReward} at most."
        : FindChannelProblem(minSubs, maxSubs);

    /// <summary>Draws what this kind needs and saves it with <see cref="Remember"/>; false if there is nothing to draw.</summary>
    protected abstract bool InitializeOrderImpl();

    /// <summary>Takes up from the rows what this kind has beside applicant and trends.</summary>
    protected virtual void LoadOrderImpl(List<MissionStateParams> rows) { }

    protected void Remember(MissionStateParams row)
    {
        row.mission_id = missionState!.id;
        Db.MissionStateParams.Save(row);
    }

    /// <summary>Things and places that are in today, that somebody new would ask for and that the player can get at.</summary>
    protected List<TrendData> GetAvailableTags()
    {
        var others = MissionManager.get.GetOrdersLike(this).ToList();
        var lately = Db.MissionState.All(run => run.complete && run.mission_name == Name && TimeManager.get.Time.Value - run.date_completed < DaysOfRest);
        var done = Db.MissionStateParams.All(drawn => lately.Exists(run => run.id == drawn.mission_id));
        return Db.TrendData.All(row =>
            row.order_preferred_assigner != ClipcasterID.None
            && !done.Exists(drawn => drawn.trend == row.trend)
            && !others.Exists(other => other.trendsRequired.Contains(row.trend) || other.Applicant == row.order_preferred_assigner)
            && row.type switch
            {
                TrendType.Item => row.GetPopularity() > 0 && TodaysReach.CanPlay(row.trend, IsLive),
                TrendType.Location => row.GetVariation() is { current_quality: > 0 } or { forced_quality: > 0 } or { increased_quality: > 0 }
                    && TodaysReach.CanFilmAt(MissionPlaces.SceneOf(row.map_spot)),
                _ => false,
            }
        );
    }

    /// <summary>Draws and saves the trends that it asks for: those that nobody has asked for lately.</summary>
    protected List<TrendData> InitializeTrends()
    {
        var candidates = GetAvailableTags();
        if (candidates.Count < orderRequirements)
            Log.Error($"No enough TrendData = {candidates.Count} for \"{Name}\" orderRequirements = {orderRequirements}", this);
        // Nor, if there is anything else, for what an order of another kind is about.
        var orders = MissionManager.get.NewDailyOrders.Concat(MissionManager.get.Opened.OfType<OrderLogic>()).ToList();
        var others = candidates.FindAll(row => !orders.Exists(order => order.trendsRequired.Contains(row.trend)));
        if (others.Count >= orderRequirements)
            candidates = others;
        var used = new List<TrendData>();
        while (used.Count < Math.Min(orderRequirements, candidates.Count))
            used.Add(Wordings.Next("orders", [.. candidates.Except(used)], row => row.trend.ToString()));
        used.ForEach(row => Remember(new MissionStateParams { trend = row.trend }));
        return used;
    }

    /// <summary>Who asks for these trends; nobody who wants one of them already, or has had it lately.</summary>
    protected static ClipcasterID DrawApplicant(List<TrendData> trends)
    {
        var alike = Db.MissionStateParams.All(drawn => trends.Exists(row => row.trend == drawn.trend)).ConvertAll(drawn => drawn.mission_id);
        var asking = Db.MissionStateParams.All(drawn => alike.Contains(drawn.mission_id)).ConvertAll(drawn => drawn.clipcaster);
        var others = GetAvailableNPC().FindAll(person => !asking.Contains(person.id));
        var applicant = trends.Count == 0 ? ClipcasterID.None : Chance.Pick(trends).order_preferred_assigner;
        if (applicant == ClipcasterID.Random || asking.Contains(applicant))
            applicant = others.Count == 0 ? ClipcasterID.None : Chance.Pick(others).id;
        return applicant;
    }

    protected static List<ClipcasterRow> GetAvailableNPC() => Db.Clipcaster.All(person => person.availableForOrders && person.isStoryNPC);
}
