using Clipcaster.Game.World;

namespace Clipcaster.Game.Videos;

/// <summary>
/// The sound bench: it gives a project a star more, and points to some of its clips. The points are EditAudioMinPoints and
/// EditAudioMaxPoints in "tables/GameBalance/videos.tsv".
/// </summary>
public sealed class WorkbenchEditAudioProgress : WorkbenchEditProgress
{
    const int MostPointsForClip = 3;
    const int MostStars = 5;

    protected override StateName gameStateSelectProject => PublishingStates.AudioBench;

    public static void ApplyToVideo(Video video)
    {
        var game = DataManager.get;
        video.audio_postproduced = true;
        video.num_audio_stars = (int)game.WorkbenchTrees.GetAudioStars(1);
        video.score_recording = Math.Max(video.score_recording, Math.Min(video.score_recording + video.num_audio_stars, MostStars));

        video.LoadClips(game.db);
        var pool = new PoolValues<VideoClip?>(null);
        foreach (var clip in video.videoClips)
            pool.AddValue(clip, 0, MostPointsForClip);
        int points = GameHost.Current.Random.Range(game.db.GameBalance.EditAudioMinPoints, game.db.GameBalance.EditAudioMaxPoints);
        for (; points > 0 && pool.GetValue() is { } lucky; points--)
        {
            // A colour grading remembers the score below it, and would take this point along when it is removed.
            bool isGraded = lucky.effect.HasFlag(VideoEffect.Postpro);
            ClipEffects.Remove(lucky, VideoEffect.Postpro);
            lucky.audio_postproduced = true;
            lucky.score++;
            if (isGraded)
                ClipEffects.Apply(lucky, VideoEffect.Postpro);
        }
    }

    /// <summary>The player listens to it. Then the list opens again, and shows what the project has gained.</summary>
    protected override void EnterApplyState(Video video)
    {
        ApplyToVideo(video);
        SoundManager.get.PlaySound("editor_clip_connected");
        GameStateManager.get.ChangeGameState(PublishingStates.ListenAtBench);
    }
}
