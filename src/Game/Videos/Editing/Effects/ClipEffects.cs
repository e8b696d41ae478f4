using Clipcaster.Game.Channels;

namespace Clipcaster.Game.Videos;

/// <summary>
/// What each effect does to a clip. It keeps what it replaced, so that taking it off leaves the clip as it was. What each costs is in
/// the table VideoEffectBalance.
/// </summary>
public static class ClipEffects
{
    const int PostproPoints = 3;
    const int BestRepair = 9;
    const string AllPins = "111";

    public static IReadOnlyList<VideoEffect> All { get; } =
    [VideoEffect.Postpro, VideoEffect.OutBumper, VideoEffect.InBumper, VideoEffect.Wipe, VideoEffect.Copyright, VideoEffect.Corrupt];

    public static IEnumerable<VideoEffect> On(VideoClip clip) => All.Where(effect => clip.effect.HasFlag(effect));

    /// <summary>The render points that a clip takes on the timeline, with its effects.</summary>
    public static int TotalCost(VideoClip clip) => clip.GetRenderPointsCost(DataManager.get.db) + On(clip).Sum(VideoEffectUtility.GetEffectCost);

    /// <summary>The clip's score without its effects.</summary>
    public static int RecordedScore(VideoClip clip) => (Kept(clip, VideoEffect.Corrupt) ?? Kept(clip, VideoEffect.Postpro))?.DataInt ?? clip.score;

    /// <param name="timelineScore">What the clip is worth where it stands.</param>
    public static bool IsImprovable(VideoClip clip, VideoEffect effect, int timelineScore) =>
        effect switch
        {
            VideoEffect.OutBumper => clip.connections_out != AllPins && !clip.is_exit,
            VideoEffect.InBumper => clip.connections_in != AllPins && !clip.is_enter,
            VideoEffect.Copyright => clip.state == VideoClipState.Copyright,
            VideoEffect.Corrupt => clip.state == VideoClipState.Corrupt,
            _ => timelineScore >= 1,
        };

    public static void Apply(VideoClip clip, VideoEffect effect)
    {
        if (clip.effect.HasFlag(effect))
            return;
        switch (effect)
        {
            case VideoEffect.Postpro:
                VideoEffectUtility.AddEffect(clip, effect, clip.score);
                clip.score += PostproPoints;
                break;
            case VideoEffect.OutBumper:
                VideoEffectUtility.AddEffect(clip, effect, clip.connections_out);
                clip.connections_out = AllPins;
                break;
            case VideoEffect.InBumper:
                VideoEffectUtility.AddEffect(clip, effect, clip.connections_in);
                clip.connections_in = AllPins;
                break;
            case VideoEffect.Wipe:
                VideoEffectUtility.AddEffect(clip, effect, 2);
                break;
            case VideoEffect.Copyright:
                VideoEffectUtility.AddEffect(clip, effect, 0);
                clip.state = VideoClipState.None;
                break;
            case VideoEffect.Corrupt:
                VideoEffectUtility.AddEffect(clip, effect, clip.score);
                clip.score = GetFixCorruptScore(DataManager.get.vidoraChannel.clipcaster_level);
                clip.state = VideoClipState.None;
                break;
        }
    }

    public static void Remove(VideoClip clip, VideoEffect effect)
    {
        if (!clip.effect.HasFlag(effect))
            return;
        // Points that were added to a repaired score go with the repair.
        if (effect == VideoEffect.Corrupt)
            Remove(clip, VideoEffect.Postpro);
        var kept = Kept(clip, effect);
        VideoEffectUtility.RemoveEffect(clip, effect);
        switch (effect)
        {
            case VideoEffect.Postpro:
                clip.score = kept?.DataInt ?? clip.score;
                break;
            case VideoEffect.OutBumper:
                clip.connections_out = kept?.DataStr ?? clip.connections_out;
                break;
            case VideoEffect.InBumper:
                clip.connections_in = kept?.DataStr ?? clip.connections_in;
                break;
            case VideoEffect.Copyright:
                clip.state = VideoClipState.Copyright;
                break;
            case VideoEffect.Corrupt:
                clip.score = kept?.DataInt ?? clip.score;
                clip.state = VideoClipState.Corrupt;
                break;
        }
    }

    public static void RemoveAllEffects(VideoClip clip)
    {
        foreach (var effect in All)
            Remove(clip, effect);
    }

    /// <summary>What a repair makes of a broken clip: luck sets the least, and the channel's level how much more it may be.</summary>
    public static int GetFixCorruptScore(ClipcasterLevel level)
    {
        int least = (int)MathF.Floor(MathHelpers.SetRange(DataManager.get.saveGame.luck, 0, 100, 1, 5));
        int span = level switch
        {
            ClipcasterLevel.Bronze => 1,
            ClipcasterLevel.Silver => 2,
            ClipcasterLevel.Gold => 4,
            ClipcasterLevel.Diamond => 6,
            ClipcasterLevel.Ruby => 7,
            ClipcasterLevel.BlueDiamond => 8,
            _ => 0,
        };
        return span == 0 ? 1 : Math.Clamp(GameHost.Current.Random.Range(least, least + span), 1, BestRepair);
    }

    static VideoEffectData? Kept(VideoClip clip, VideoEffect effect) => clip.effect.HasFlag(effect) ? VideoEffectUtility.GetEffectData(clip, effect) : null;
}
