using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Missions;

/// <summary>What an order pays, and how many days it allows. Each order's figures are in "Missions/Orders.xml".</summary>
public abstract partial class OrderLogic
{
    /// <summary>The days that an offer allows, within the limits of the balance; of a secret one, the fewest.</summary>
    [Authored]
    int completionTimeMin = 1;

    /// <summary>The followers between which the pay rises from the least to the most. Without them it is the most.</summary>
    [Authored]
    int minSubsReward,
        maxSubsReward;

    [Authored, NotNegative]
    int minMoneyReward,
        maxMoneyReward;

    /// <summary>The pay without the bonus.</summary>
    public float MoneyReward => missionState?.reward_currency ?? 0;

    public override float PromisedMoney => MoneyReward;

    /// <summary>The extra pay for having researched the game that the order asks for.</summary>
    public int GetBonusMoneyReward()
    {
        int percent = (
            from trend in trendsRequired
            where Db.TrendData.GetByTrend(trend) is { sub_type: TrendSubType.VideoGame or TrendSubType.RetroVideoGame }
            let game = Db.ItemData.GetByTrend(trend)
            where game != null
            from subject in new[] { game.trend_0, game.trend_1, game.trend_2 }
            let research = Db.TrendInvestigation.GetByTrend(subject)
            where research != null
            select Db.TrendInvestigationLevels.GetByID(research.level)?.bonus_orders ?? 0
        ).Sum();
        return (int)MathF.Floor(MoneyReward * percent / 100);
    }

    public float GetTotalMoneyReward() => MoneyReward + GetBonusMoneyReward();

    /// <summary>Whoever asked is pleased, and pays.</summary>
    public virtual void ApplyRewards()
    {
        Db.Clipcaster.GetByID(Applicant)?.ApplySocialInteraction(SocialInteraction.CompleteOrder);
        if (MoneyReward <= 0)
            return;
        Log.Info(FormattableString.Invariant($"Apply money rewards for \"{Name}\": {GetTotalMoneyReward()}"), this);
        DataManager.get.money.AddMoney(GetTotalMoneyReward());
    }

    /// <summary>An amount that grows with the channel, rounded to a multiple of the step.</summary>
    protected int ByFollowers(int least, int most, int step, float followersFactor = 1)
    {
        if (minSubsReward == 0 && maxSubsReward == 0)
            return most;
        int counted = minSubsReward == 0 ? 0 : (int)(Math.Min(maxSubsReward, Followers) * followersFactor);
        return MathHelpers.RoundInt(MathHelpers.SetRange(counted, minSubsReward, maxSubsReward, least, most), step);
    }

    void InitializeDates()
    {
        var (balance, progress) = (Db.MissionBalance, DataManager.get.progress);
        var (shortest, longest) = ((int)balance.TimeMinOrder, (int)balance.TimeMaxOrder);
        if (!IsNDA)
        {
            CompletionTime = Chance.Range(Math.Min(shortest, completionTimeMin), Math.Min(longest, completionTimeMin) + 1);
            return;
        }
        // The higher the fame level, the less time an order allows.
        int days = Chance.Range(Math.Max(shortest, completionTimeMin), Math.Max(longest, completionTimeMin));
        CompletionTime = Math.Max(1, (int)(MathF.Abs(MathF.Pow((float)progress.FameLevel / progress.MaxFameLevel, balance.NDATimeFactor) - 1) * days));
    }
}
