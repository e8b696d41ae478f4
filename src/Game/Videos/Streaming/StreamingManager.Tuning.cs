namespace Clipcaster.Game.Videos;

/// <summary>The figures by which a stream is played and paid.</summary>
public sealed partial class StreamingManager
{
    [Authored]
    public float MaxViewers = 500_000;

    /// <summary>Per cent by which the viewers grow with a right answer; the combo adds to it.</summary>
    [Authored]
    public float CorrectAnswerViewers = 25;

    [Authored]
    public float WrongAnswerViewers = -2;

    [Authored]
    public float UnansweredCommentViewers = -2;

    /// <summary>Seconds between two lines: 1.4 times the base at first, changed with every line, down to the minimum.</summary>
    [Authored]
    public float CommentTimeBase = 2;

    [Authored]
    public float CommentTimeMultiply = -0.1f;

    [Authored]
    public float MinCommentDuration = 0.7f;

    /// <summary>What a miss costs: energy, and per cent of what its lane has collected.</summary>
    [Authored]
    public float CommentFailEnergyWaste = 1;

    [Authored]
    public float CommentFailEmojisBase = 20;

    /// <summary>After so many comments without a donation, or without a grumble, one comes.</summary>
    [Authored]
    public int NoDonationThreshold = 6;

    [Authored]
    public int noBadCommentThreshold = 5;

    /// <summary>The most that a donation is at each of the three combo multipliers.</summary>
    [Authored]
    public float DonationsLowBase = 5;

    [Authored]
    public float DonationsMidBase = 50;

    [Authored]
    public float DonationsHightBase = 500;

    /// <summary>Up to these shares of right answers a stream is poor, and middling.</summary>
    [Authored]
    public float LowStreamingScore = 0.25f;

    [Authored]
    public float MidStreamingScore = 0.74f;

    /// <summary>The energy taken each second, in per cent of the screenplay's cost.</summary>
    [Authored]
    public float EnergyConsumedPerSecond = 0.5f;

    [Authored]
    public float timeBetweenClipsInMinutes = 30;

    /// <summary>The new followers that the highest possible number of viewers brings.</summary>
    [Authored]
    public int rewardSubsMax = 1_000_000;

    /// <summary>What each reached goal brings: so many times the donations, so many times the new followers, and points for clips.</summary>
    [Authored]
    public float RewardEmojisMoney = 0.5f;

    [Authored]
    public float RewardEmojisSubs = 0.2f;

    [Authored]
    public int RewardEmojisClips = 2;

    /// <summary>Lines by chance between two patterns; the maximum itself is never drawn.</summary>
    [Authored]
    public int MinRandomInputBeforeNextPattern = 4;

    [Authored]
    public int MaxRandomInputBeforeNextPattern = 6;

    [Authored]
    public int numberOfInputsInAPattern = 8;

    /// <summary>Factors on the time between two lines of a pattern.</summary>
    [Authored]
    public float minPatternCommentTime = 0.9f;

    [Authored]
    public float maxPatternCommentTime = 1;

    public bool IsPoor(Streaming stream) => stream.streamingScore <= LowStreamingScore;
}
