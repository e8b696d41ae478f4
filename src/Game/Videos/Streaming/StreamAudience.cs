using Clipcaster.Game.Career;
using Clipcaster.Game.Channels;
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Videos;

/// <summary>
/// The viewers of one stream: how many there are, what they write and give, and how they take the answers. The figures are in
/// "Videos/StreamPayAndViewers.xml", and those that go by the number of viewers in the table StreamingCommentFormules.
/// </summary>
public sealed class StreamAudience(int initialViewers, ChannelMode mode)
{
    public const int HighestMultiplier = 3;

    const int MostInitialViewers = 60_000;
    const int FullCombo = 10;
    const float ChanceOfGrumble = 0.2f;

    /// <summary>What one reads before the keys take all attention. Only these lines remember their turn, so that each stream begins with others.</summary>
    const int LinesRead = 30;

    static readonly float[] drawOfPopularity = [0, 0.1f, 0.2f, 0.4f, 0.6f, 0.8f];

    /// <summary>What viewers have written in this stream, the latest last.</summary>
    readonly List<string> said = [];

    int comboBuffer = 1;
    int noDonations;
    int noBadComments;
    int wellRespondedComments;

    /// <summary>Whether the next miss is forgiven.</summary>
    bool canFailOneCombo = Db.Badges.HasBadge(BadgeType.ExtraLife);

    public int currentViewers { get; private set; } = initialViewers;
    public int maxViewers { get; private set; } = initialViewers;
    public int comboStreak { get; private set; }
    public int TotalComments { get; private set; }
    public int totalMoneyRecievedByDonations { get; private set; }

    /// <summary>The share of right answers.</summary>
    public float Score => TotalComments > 0 ? (float)wellRespondedComments / TotalComments : 0;

    static DAO Db => DataManager.get.db;
    static StreamingManager Tuning => DataManager.get.streaming;
    static GameRandom Chance => GameHost.Current.Random;

    float ComboLevel => Math.Clamp(comboBuffer / 3f, 1, HighestMultiplier);

    /// <summary>The band that the viewers are in, or else the lowest.</summary>
    StreamingCommentFormules? Band =>
        Db.StreamingCommentFormules.All(band => band.actualViewers <= currentViewers).MaxBy(band => band.actualViewers)
        ?? Db.StreamingCommentFormules.Fill().MinBy(band => band.actualViewers);

    /// <summary>Who is there from the first second: a few of the followers, more of them if they are keen and the trends hot.</summary>
    public static int InitialViewers(IEnumerable<TrendName> trends, Screenplay? screenplay = null)
    {
        float draw = trends.Sum(trend => drawOfPopularity[Math.Clamp(TrendData.GetPopularity(trend), 0, drawOfPopularity.Length - 1)]);
        float keenness = DataManager.get.subs.SubsEngagement / 100f;
        float viewers = MathF.Pow(DataManager.get.vidoraChannel.followers, 0.99f) * (draw + 1 + keenness) / 100;
        // Also the smallest channel gets somebody for a bonus that it has paid for.
        float more = MathF.Ceiling(DataManager.get.ScreenplayTrees.AddBonusNumViews(viewers, screenplay) - viewers);
        return (int)Math.Min(Math.Max((int)viewers, 1) + more, MostInitialViewers);
    }

    public int GetComboBufferMultiplier() => (int)ComboLevel;

    /// <summary>How far the combo has come towards the next multiplier, from 0 to 1.</summary>
    public float GetComboBufferProgress() => ComboLevel % 1;

    public int GetGainedSubs() =>
        (int)Math.Round(1 + (Math.Clamp((double)currentViewers, 1, Tuning.MaxViewers) - 1) / (Tuning.MaxViewers - 1) * (Tuning.rewardSubsMax - 1));

    public int GetClipScore() => Band is { } band ? Chance.Inclusive((int)band.MinClipValue, (int)band.MaxClipValue) : 0;

    public StreamingChatLog? GetNextChatLog()
    {
        var type = GetNextCommentType();
        noDonations = type == ChatLogType.Good ? 0 : noDonations + 1;
        noBadComments = type == ChatLogType.Bad ? 0 : noBadComments + 1;
        return Db.StreamingChatLog.GetData(row => row.type == type && Fits(row), isShuffle: true);
    }

    /// <summary>
    /// The key of what a viewer writes, from all sentences of its kind that fit the stream, so that each is as likely whatever
    /// the size of its group.
    /// </summary>
    public string DrawWords(ChatLogType type)
    {
        var sentences = Db
            .StreamingChatLog.All(row => row.type == type && Fits(row))
            .SelectMany(row => Enumerable.Range(1, row.variantes).Select(number => (row.id, number, words: row.key + number)))
            .ToList();
        var fresh = sentences.FindAll(sentence => !said.Contains(sentence.words));
        var chosen =
            fresh is [] ? sentences.MinBy(sentence => said.LastIndexOf(sentence.words))
            : said.Count < LinesRead ? Wordings.Next($"chat_{type}", fresh, sentence => $"{sentence.id}.{sentence.number}")
            : Chance.Pick(fresh);
        said.Add(chosen.words);
        return chosen.words;
    }

    public int GetNewDonationAmount()
    {
        float most = GetComboBufferMultiplier() switch
        {
            1 => Tuning.DonationsLowBase,
            2 => Tuning.DonationsMidBase,
            _ => Tuning.DonationsHightBase,
        };
        return (int)(most * Chance.Range(0.6f, 1) * (Band?.donationsMultiply ?? 1));
    }

    public void RecieveDonation(int donation) => totalMoneyRecievedByDonations += donation;

    public void ResetStreak() => comboStreak = 0;

    public void CorrectAnswer()
    {
        TotalComments++;
        wellRespondedComments++;
        comboStreak++;
        comboBuffer = Math.Min(comboBuffer + 1, FullCombo);
        int newcomers = (int)MathF.Ceiling(MathF.Pow(currentViewers, 0.85f) * (Tuning.CorrectAnswerViewers + comboBuffer) / 100);
        currentViewers = Math.Min(currentViewers + newcomers, (int)Tuning.MaxViewers);
        maxViewers = Math.Max(maxViewers, currentViewers);
    }

    /// <summary>Takes a wrong answer. False if it was forgiven.</summary>
    public bool WrongAnswer()
    {
        TotalComments++;
        return Miss(Tuning.WrongAnswerViewers);
    }

    /// <summary>Takes a line without an answer. False if it was forgiven; then it doesn't count at all.</summary>
    public bool CommmentNotAnswered()
    {
        if (!canFailOneCombo)
            TotalComments++;
        return Miss(Tuning.UnansweredCommentViewers);
    }

    bool Fits(StreamingChatLog row) => row.screenplay == mode || row.screenplay == ChannelMode.None;

    bool Miss(float percent)
    {
        if (canFailOneCombo)
        {
            canFailOneCombo = false;
            return false;
        }
        (comboBuffer, comboStreak) = (1, 0);
        currentViewers += (int)(percent * currentViewers / 100);
        return true;
    }

    ChatLogType GetNextCommentType() =>
        DataManager.get.saveGame.luck * 0.25f + 10 >= Chance.Inclusive(1, 100) ? ChatLogType.Good
        : Chance.Chance(ChanceOfGrumble) ? ChatLogType.Bad
        : noDonations >= Tuning.NoDonationThreshold ? ChatLogType.Good
        : noBadComments >= Tuning.noBadCommentThreshold ? ChatLogType.Bad
        : ChatLogType.Neutral;
}
