using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Career;

/// <summary>A dealer's job: a video with the trend that their brand likes, before the day is out.</summary>
public sealed class SponsorLogic : MissionLogic
{
    static readonly GlobalVars sponsor = new("sponsor_brand");

    /// <summary>Each brand has its favourite among these.</summary>
    [Authored]
    List<TrendName> trends = [];

    [Authored]
    int brandScore;

    public TrendName Trend => TrendOf(Brand);

    static BrandID Brand => (BrandID)DataManager.get.db.Variable.GetVariable(sponsor);

    public TrendName TrendOf(BrandID brand) => trends[(int)brand % trends.Count];

    public override List<string> GetParametersTitle() => [DataManager.get.db.Brand.GetByID(Brand)?.brand_name ?? ""];

    public override List<string> GetParametersDescription() => [TrendData.Mention(Trend)];

    public void Sign(BrandDealerData dealer)
    {
        dealer.HasSigned = true;
        DataManager.get.db.Variable.SetVariable(sponsor, (int)dealer.BrandId);
        MissionManager.get.AddMission(this, sendNotif: true);
    }

    public void RewardBrand() => DataManager.get.network.AddBrandScore(Brand, brandScore);
}
