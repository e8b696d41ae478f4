using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Tests.WholeGame;

/// <summary>Two ways to lay a project's clips on the timeline, both within the computer's render points.</summary>
static class Cutter
{
    /// <summary>
    /// The clips as they were recorded, for as long as the points last. Whoever lays down one that costs the pay is warned,
    /// so it stays out unless there are no others.
    /// </summary>
    public static void AsRecorded(UIVideoEditorData edit)
    {
        List<VideoClip> paid = [.. edit.Video.videoClips.Where(clip => clip.state is VideoClipState.None or VideoClipState.Corrupt)];
        var clips = paid.Count > 0 ? paid : edit.Video.videoClips;
        for (int count = Math.Min(clips.Count, Video.MostClips); count > 0; count--)
        {
            edit.Arrange(clips[..count]);
            if (edit.RemainingRenderPoints >= 0)
                return;
        }
    }

    /// <summary>Tries one change after the other and keeps what the score likes, then spends what is left on effects.</summary>
    public static void WithCare(UIVideoEditorData edit)
    {
        List<VideoClip> usable = [.. edit.Video.videoClips.Where(clip => clip.state == VideoClipState.None)];
        List<VideoClip> row = [];
        while (
            Changes(row, usable).Where(next => next.Sum(ClipEffects.TotalCost) <= edit.TotalRenderPoints).MaxBy(Score) is { } best && Score(best) > Score(row)
        )
            row = best;
        if (row.Count == 0)
        {
            AsRecorded(edit);
            return;
        }
        edit.Arrange(row);
        while (Effects(edit, row).OrderByDescending(use => use.Gain).FirstOrDefault() is { Gain: > 0 } use)
            ClipEffects.Apply(use.Clip, use.Effect);
    }

    static int Score(List<VideoClip> row) => Video.GetVideoScore(row, Video.IsConnected(row));

    /// <summary>The row with one clip put in, moved or exchanged.</summary>
    static IEnumerable<List<VideoClip>> Changes(List<VideoClip> row, List<VideoClip> usable) =>
        from clip in usable
        from rest in row.Select(other => row.Except([clip, other]).ToList()).Append([.. row.Except([clip])])
        where rest.Count < Video.MostClips
        from place in Enumerable.Range(0, rest.Count + 1)
        select (List<VideoClip>)[.. rest[..place], clip, .. rest[place..]];

    static IEnumerable<(VideoClip Clip, VideoEffect Effect, float Gain)> Effects(UIVideoEditorData edit, List<VideoClip> row)
    {
        int before = Score(row);
        foreach (var effect in ClipEffects.All.Where(VideoEffectUtility.IsEffectAvailable))
        {
            int cost = VideoEffectUtility.GetEffectCost(effect);
            foreach (
                var clip in row.Where(clip => cost <= edit.RemainingRenderPoints && !clip.effect.HasFlag(effect) && ClipEffects.IsImprovable(clip, effect, 1))
            )
            {
                ClipEffects.Apply(clip, effect);
                float gain = (Score(row) - before) / (float)cost;
                ClipEffects.Remove(clip, effect);
                yield return (clip, effect, gain);
            }
        }
    }
}
