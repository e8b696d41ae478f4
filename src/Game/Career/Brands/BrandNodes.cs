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

/// <summary>Whether the dealer who is speaking has a job to give: once a day, and not while the player has another.</summary>
public sealed class DealerOfferCondition : TrueFalseCondition
{
    [Authored]
    SponsorLogic mission = null!;

    [Output]
    BrandID brand => NPCManager.get.brandDealerNPC.Speaking?.BrandId ?? BrandID.None;

    [Output]
    TrendName trend => mission.TrendOf(brand);

    protected override bool IsTrue => NPCManager.get.brandDealerNPC.Speaking is { HasSigned: false } && !MissionManager.get.IsActiveMission(mission);
}

public sealed class AcceptSponsorAction : ActionNode
{
    [Authored]
    SponsorLogic mission = null!;

    public override void ExecuteAction() => mission.Sign(NPCManager.get.brandDealerNPC.Speaking!);
}

/// <summary>The trend that the sponsor's mission, in which this stands, asks for.</summary>
public sealed class SponsorTrendNode : BaseVariableNode
{
    [Output]
    TrendName value => ((SponsorLogic)Logic).Trend;
}
