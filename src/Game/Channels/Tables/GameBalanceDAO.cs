using System.Runtime.CompilerServices;
using Clipcaster.Engine.Platform;
using Clipcaster.Game.Data;

namespace Clipcaster.Game.Channels.Tables;

/// <summary>The rows that rules read, each under its own name. A missing one counts as 0 and is logged.</summary>
public sealed class GameBalanceDAO(DAO db) : DAOTable<GameBalance, string>(db, isReadOnly: true)
{
    public int TimeEditAudioPerClip => Value();
    public int TimeEditVideoPerClip => Value();
    public int StartupMoneyDefault => Value();
    public int RenderPointsClip => Value();
    public int InitializeNumRandomClipcasters => Value();
    public int Ranking_MinDailySubs_ClipcasterA => Value();
    public int Ranking_MaxDailySubs_ClipcasterA => Value();
    public int Ranking_MinDailySubs_ClipcasterB => Value();
    public int Ranking_MaxDailySubs_ClipcasterB => Value();
    public int Ranking_MinDailySubs_ClipcasterC => Value();
    public int Ranking_MaxDailySubs_ClipcasterC => Value();
    public int RenderPointsBase => Value();
    public int TotalMaxStreamingFollowers => Value();
    public int EditAudioMinPoints => Value();
    public int EditAudioMaxPoints => Value();
    public int EditVideoMinPoints => Value();
    public int EditVideoMaxPoints => Value();
    public int PostLikesRangeInA => Value();
    public int PostLikesRangeInB => Value();
    public int PostLikesRangeOutA => Value();
    public int PostLikesRangeOutB => Value();
    public int PostUploadQualityTrend => Value();
    public int PostUploadQualityDailyLuck => Value();
    public int PostUploadQualityEngagement => Value();
    public int PostTrendsFactorLuck => Value();
    public int PostTrendsRangeInA => Value();
    public int PostTrendsRangeInB => Value();
    public int PostTrendsRangeOutA => Value();
    public int PostTrendsRangeOutB => Value();
    public int VideoClipScoreMax => Value();
    public int VideoClipScoreMaxInput => Value();
    public int OnboardingSubsFirstVideoComments => Value();
    public int RenderPointsMemeClip => Value();
    public int MaxPublishedPost => Value();
    public int ItemSellPercentPrice => Value();
    public int EditorRange_BaseScore => Value();
    public int EditorRange_Factor => Value();
    public int EditorRange_BalanceMultiply => Value();
    public int MinMonocycleBreakDay => Value();
    public int MaxMonocycleBreakDay => Value();
    public int MaxNumOfChallenges => Value();
    public int TalentPointsSubsIncreaseMultiplier => Value();
    public int SkillPointsStarsMultiplier => Value();
    public int TimeBetweenAdvices => Value();
    public int FirstVideoAdviceDate => Value();
    public int FirstDayCanEditVideoClips => Value();
    public int numberofItemsToGetCollectionBonus => Value();
    public int MoneyCompressionThreshHold => Value();
    public int MoneyCompressionFactor => Value();
    public int StartAndEndNumberOfCards => Value();
    public int VideosRandMin => Value();
    public int VideosRandMax => Value();
    public int MinRandForMinViews => Value();
    public int MinRandForMaxViews => Value();
    public int MaxRandForMinViews => Value();
    public int MaxRandForMaxViews => Value();
    public int VideoViewsMax => Value();
    public int MaxChannelSubs => Value();
    public int MinChannelSubs => Value();
    public int FirstDeveloperDay => Value();
    public int FirstRainDayUntilDroneBreaks => Value();
    public int MobileDressingCharacterRotationSpeed => Value();

    int Value([CallerMemberName] string name = "")
    {
        if (GetByID(name) is { } row)
            return row.value;
        Log.Error($"GameBalance has no row '{name}'");
        return 0;
    }
}
