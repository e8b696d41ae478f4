using Clipcaster.Game.Channels;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Missions;

/// <summary>Somebody wants a video or a stream about something that is in.</summary>
public class VideoRequestLogic : OrderLogic
{
    [Authored]
    public ChannelType channelType { get; private set; }

    public override OrderType orderType => OrderType.VideoRequest;

    /// <summary>What a kind wants of the video beside its trends: for the texts, and for the applicant's row.</summary>
    protected virtual string AmountText => "";

    public override bool CanBeGenerated() =>
        (channelType != ChannelType.streemo || Db.Variable.GetVariable(Videos.StreamingStates.AtBenches) >= 1) && orderRequirements < GetAvailableTags().Count;

    public override List<string> GetParametersTitle() => [ApplicantName, AmountText, .. TrendNames];

    public override List<string> GetParametersDescription() => GetParametersTitle();

    protected virtual int DrawAmount() => 0;

    protected override bool InitializeOrderImpl()
    {
        var (used, everybody) = (InitializeTrends(), GetAvailableNPC());
        var applicant = used.Count == 0 ? ClipcasterID.None : Chance.Pick(used).order_preferred_assigner;
        if (applicant == ClipcasterID.Random)
            applicant = everybody.Count == 0 ? ClipcasterID.None : Chance.Pick(everybody).id;
        if (applicant == ClipcasterID.None)
            return false;
        Remember(new MissionStateParams { clipcaster = applicant, value = DrawAmount() });
        return true;
    }
}
