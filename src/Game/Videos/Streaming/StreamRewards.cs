using Clipcaster.Game.Channels;

namespace Clipcaster.Game.Videos;

/// <summary>
/// What a stream pays. Everything goes by the goals reached: without one it pays nothing. The figures are in
/// "Videos/StreamPayAndViewers.xml".
/// </summary>
public readonly record struct StreamRewards(float Money, int Followers)
{
    static StreamingManager Tuning => DataManager.get.streaming;

    public static StreamRewards Pay(Streaming stream, ScreenplayLevel level)
    {
        var game = DataManager.get;
        float followers = Tuning.RewardEmojisSubs * stream.gainedSubs * stream.numCompletedEmoji * level.viewsSubsMult;
        var rewards = new StreamRewards(
            stream.donations * Tuning.RewardEmojisMoney * stream.numCompletedEmoji * level.viewsOrganicMult,
            (int)game.ScreenplayTrees.AddBonusNumSubs(followers, Screenplay.Load(stream.screenplay))
        );
        game.money.AddMoney(rewards.Money);
        game.vidoraChannel.AddFollowers(rewards.Followers);
        if (game.subs.RegisterAction(EngagementAction.Streaming))
            game.subs.RegisterAction(GradeOf(stream));
        return rewards;
    }

    public static EngagementAction GradeOf(Streaming stream) =>
        Tuning.IsPoor(stream) ? EngagementAction.StreamPoor
        : stream.streamingScore <= Tuning.MidStreamingScore ? EngagementAction.StreamMid
        : EngagementAction.StreamHigh;

    /// <summary>Gives points to clips drawn by chance, but none to one that has the most.</summary>
    public static void RaiseClips(Streaming stream, List<VideoClip> clips, int maxClipPoints)
    {
        for (int point = 0; point < Tuning.RewardEmojisClips * stream.numCompletedEmoji; point++)
            if (GameHost.Current.Random.Pick(clips) is var clip && clip.score < maxClipPoints)
                clip.score = Math.Max(clip.score + 1, 1);
    }
}
