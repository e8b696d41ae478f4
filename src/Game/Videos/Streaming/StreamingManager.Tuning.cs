namespace Clipcaster.Game.Videos;

/// <summary>What the figures mean by which a stream is played and paid. They are set in "Videos/StreamPayAndViewers.xml".</summary>
public sealed partial class StreamingManager
{
    [Authored]
    public float MaxViewers;

    /// <summary>Per cent by which the viewers grow with a right answer; the combo adds to it.</summary>
    [Authored]
    public float CorrectAnswerViewers;

    [Authored]
    public float WrongAnswerViewers;

    [Authored]
    public float UnansweredCommentViewers;

    /// <summary>Seconds between two lines: 1.4 times the base at first, changed with every line, down to the minimum.</summary>
    [Authored]
    public float CommentTimeBase;

    [Authored]
    public float CommentTimeMultiply;

    [Authored]
    public float MinCommentDuration;

    /// <summary>What a miss costs: energy, and per cent of what its lane has collected.</summary>
    [Authored]
    public float CommentFailEnergyWaste;

    [Authored]
    public float CommentFailEmojisBase;

    /// <summary>After so many comments without a donation, or without a grumble, one comes.</summary>
    [Authored]
    public int NoDonationThreshold;

    [Authored]
    public int noBadCommentThreshold;

    /// <summary>The most that a donation is at each of the three combo multipliers.</summary>
    [Authored]
    public float DonationsLowBase;

    [Authored]
    public float DonationsMidBase;

    [Authored]
    public float DonationsHightBase;

    /// <summary>Up to these shares of right answers a stream is poor, and middling.</summary>
    [Authored]
    public float LowStreamingScore;

    [Authored]
    public float MidStreamingScore;

    /// <summary>The energy taken each second, in per cent of the screenplay's cost.</summary>
    [Authored]
    public float EnergyConsumedPerSecond;

    [Authored]
    public float timeBetweenClipsInMinutes;

    /// <summary>The new followers that the highest possible number of viewers brings.</summary>
    [Authored]
    public int rewardSubsMax;

    /// <summary>What each reached goal brings: so many times the donations, so many times the new followers, and points for clips.</summary>
    [Authored]
    public float RewardEmojisMoney;

    [Authored]
    public float RewardEmojisSubs;

    [Authored]
    public int RewardEmojisClips;

    /// <summary>Lines by chance between two patterns; the maximum itself is never drawn.</summary>
    [Authored]
    public int MinRandomInputBeforeNextPattern;

    [Authored]
    public int MaxRandomInputBeforeNextPattern;

    [Authored]
    public int numberOfInputsInAPattern;

    /// <summary>Factors on the time between two lines of a pattern.</summary>
    [Authored]
    public float minPatternCommentTime;

    [Authored]
    public float maxPatternCommentTime;

    public bool IsPoor(Streaming stream) => stream.streamingScore <= LowStreamingScore;
}
