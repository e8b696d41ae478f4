using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Career;

public sealed class DialogueExposeBrand : OperatorNode
{
    readonly InPort<BrandID> brand_id = new();

    [Output]
    string? brandName => Row is { } row ? LocaleManager.getLiteral(row.brand_name) : null;

    [Output]
    int? tier => Row?.tier;

    /// <summary>The key of what their people say first: the brand's own text, if it has one.</summary>
    [Output]
    string greeting => LocaleManager.HasText($"_brand_rep_{brand_id.Value}") ? $"_brand_rep_{brand_id.Value}" : "_brand_rep";

    Brand? Row => Data.db.Brand.GetByID(brand_id.Value);
}

/// <summary>Whether the dealer who is speaking still has their job to give, and the player may take one more.</summary>
public sealed class DealerOfferCondition : TrueFalseCondition
{
    [Output]
    BrandID brand => Dealer?.BrandId ?? BrandID.None;

    [Output]
    TrendName trend => Job?.trendsRequired[0] ?? TrendName.None;

    [Output]
    float money => Job?.GetTotalMoneyReward() ?? 0;

    /// <summary>The key of what the dealer asks for.</summary>
    [Output]
    string terms => Wordings.Next(Job is { IsNDA: true } ? "_brand_job_secret" : "_brand_job");

    protected override bool IsTrue => Job is { } job && MissionManager.get.CanTakeOrder && MissionManager.get.NewDailyOrders.Contains(job);

    static BrandDealerData? Dealer => NPCManager.get.brandDealerNPC.Speaking;
    static PromotionLogic? Job => Dealer?.Job;
}

public sealed class AcceptDealerOfferAction : ActionNode
{
    public override void ExecuteAction() => MissionManager.get.AcceptOrder(NPCManager.get.brandDealerNPC.Speaking!.Job!);
}
