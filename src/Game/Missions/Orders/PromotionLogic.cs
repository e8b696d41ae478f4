using Clipcaster.Game.Career;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Missions;

/// <summary>
/// A person or a brand wants to be shown with what is in. The day's draw never offers one: the dealers on the Depot's sofas do. Whoever
/// makes one without naming the brand leaves it to chance who asks. What it pays is in the table MissionBalance.
/// </summary>
public sealed class PromotionLogic : VideoRequestLogic
{
    public override OrderType orderType => OrderType.Promotion;

    public BrandID BrandIdReward { get; set; }
    public int BrandXPScore => missionState?.reward_brand_score ?? 0;

    public override bool CanBeGenerated() => false;

    public override List<string> GetParametersTitle() =>
        [Applicant != ClipcasterID.None ? ApplicantName : Db.Brand.GetByID(BrandIdReward)?.brand_name ?? "", IsNDA ? "_quest_promo_nda" : ""];

    public override List<string> GetParametersDescription() => [.. TrendNames];

    public override void ApplyRewards()
    {
        base.ApplyRewards();
        if (BrandIdReward != BrandID.None)
            DataManager.get.network.AddBrandScore(BrandIdReward, BrandXPScore);
    }

    protected override bool InitializeOrderImpl()
    {
        if (GetAvailableTags().Count < orderRequirements)
            return false;
        if ((BrandIdReward == BrandID.None ? DrawApplicant() : new MissionStateParams { brand = BrandIdReward }) is not { } applicant)
        {
            Log.Error("No available ClipcasterID neither BrandID", this);
            return false;
        }
        Remember(applicant);
        float score = GetScoreValueTotal(InitializeTrends());
        missionState!.nda = IsNDA;
        missionState.reward_currency = score * Db.MissionBalance.RewardCurrencyFactor;
        missionState.reward_brand_score = applicant.brand == BrandID.None ? 0 : (int)(score * Db.MissionBalance.RewardBrandFactor);
        return true;
    }

    protected override void LoadOrderImpl(List<MissionStateParams> rows)
    {
        BrandIdReward = rows.Find(row => row.brand != BrandID.None)?.brand ?? BrandID.None;
        IsNDA = missionState!.nda;
    }

    static MissionStateParams? DrawApplicant()
    {
        var network = DataManager.get.network;
        // Nobody advertises ice cream in the cold half of the year.
        bool isWarm = TimeManager.get.Time.Season is ESeasonOfYear.Spring or ESeasonOfYear.Summer;
        var people = Db.Clipcaster.All(person => person.profession_trend != TrendName.None && (isWarm || person.id != ClipcasterID.Ziggy));
        int brands = network.CanAddBrandDealer() ? network.GetAvailableBrandDealers().Count : 0;
        if (people.Count + brands == 0)
            return null;
        int drawn = Chance.Range(0, people.Count + brands);
        return drawn < people.Count ? new MissionStateParams { clipcaster = people[drawn].id } : new MissionStateParams { brand = network.AddBrandDealer() };
    }

    /// <summary>The more trends and the more popular, the more it is worth.</summary>
    static float GetScoreValueTotal(List<TrendData> trends)
    {
        var balance = Db.MissionBalance;
        int levels = SettingsManager.get.trendingPopularityColors.Count;
        return balance.RewardScoreValueBase
            + trends.Sum(trend => balance.RewardTrendFactor + balance.RewardRarityFactor * (Math.Clamp(trend.GetPopularity(), 0, levels) + 1));
    }
}
