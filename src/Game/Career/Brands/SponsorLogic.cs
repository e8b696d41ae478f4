using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Trends;
using Clipcaster.Game.World;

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

    /// <summary>Where the trend is filmed, and then at home, where it is published.</summary>
    public override EMapSpot CurrentSpot => IsFilmed ? DataManager.HomeIn(DataManager.get.saveGame.current_town) : Db.TrendData.GetByTrend(Trend)!.map_spot;

    static DAO Db => DataManager.get.db;

    bool IsFilmed => Db.VideoTrend.First(row => row.trend == Trend && Db.Video.GetByID(row.id_video) is { IsOnline: false, is_deleted: false }) != null;

    static BrandID Brand => (BrandID)Db.Variable.GetVariable(sponsor);

    public TrendName TrendOf(BrandID brand) => trends[(int)brand % trends.Count];

    public override List<string> GetParametersTitle() => [Db.Brand.GetByID(Brand)?.brand_name ?? ""];

    public override List<string> GetParametersDescription() => [TrendData.Mention(Trend)];

    public void Sign(BrandDealerData dealer)
    {
        dealer.HasSigned = true;
        Db.Variable.SetVariable(sponsor, (int)dealer.BrandId);
        MissionManager.get.AddMission(this, sendNotif: true);
    }

    public void RewardBrand() => DataManager.get.network.AddBrandScore(Brand, brandScore);
}
