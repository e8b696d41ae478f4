using Clipcaster.Game.Career;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Trends;
using Material.Icons;

namespace Clipcaster.Game.Missions;

/// <summary>A dare that pays in tickets. A few are open at all times, and each one that ends makes room for another.</summary>
public sealed class ChallengeLogic : MissionLogic, IChecked
{
    [Authored, NotNegative]
    int vexoTicketsReward = 1;

    /// <summary>The trend that the challenge is about, which every <see cref="TrendValueNode"/> of its graph then has.</summary>
    [Authored]
    TrendName trend;

    /// <summary>The followers between which it is drawn; 0 leaves that end open.</summary>
    [Authored]
    int minSubs,
        maxSubs;

    public ChallengeLogic() => missionType = MissionType.Challenge;

    [Authored]
    public ChallengeType challengeType { get; private set; }

    /// <summary>What one does for it, so that the cards are told apart at a glance.</summary>
    [Authored]
    public MaterialIconKind icon { get; private set; } = MaterialIconKind.FlagCheckered;

    /// <summary>The kind of channel, which gives the card its colour and a badge.</summary>
    [Authored]
    public ChannelChallengeType channelType { get; private set; } = ChannelChallengeType.Influencer;

    /// <summary>Whether it is neither too small nor too large for the player's channel.</summary>
    public bool FitsChannel => DataManager.get.vidoraChannel.followers is var followers && followers >= minSubs && (maxSubs == 0 || followers <= maxSubs);

    /// <summary>Tickets as paid now: a badge bought meanwhile counts.</summary>
    public int GetVexoTicketsReward() => (int)((1 + DataManager.get.db.Badges.GetBadgeValueAsDecimal(BadgeType.MissionImposible)) * vexoTicketsReward);

    public void FillChallengeTrend()
    {
        if (trend != TrendName.None)
            GetNodes<TrendValueNode>().ForEach(node => node.value = trend);
    }

    public string? FindProblem() => FindChannelProblem(minSubs, maxSubs);

    public override List<string> GetParametersTitle() => [LocaleManager.formatNumber(GetGoal())];

    public override List<string> GetParametersDescription() => GetParametersTitle();
}
