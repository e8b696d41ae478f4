using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Cameras;
using Clipcaster.Engine.Timelines;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Videos;

/// <summary>What a seat needs for the scene after publishing: three timelines, and the cameras that their signals work.</summary>
public sealed class TimelineReferences : Component, IChecked
{
    const string ZoomTrack = "Signal Track Zoom";
    const string ScreenTrack = "UI";
    const float TurnTakes = 0.35f;

    /// <summary>The timelines for a poor, a middling and a good video.</summary>
    [Authored]
    List<Timeline> timelines = [];

    [Authored]
    TimelinePlayer player = null!;

    [Authored]
    VirtualCamera CamLookScreen = null!,
        CamLookPlayer = null!;

    /// <summary>Seconds from each zoom signal to the next.</summary>
    readonly Queue<float> zoomTimeDuration = new();

    MonitorScreen? monitor;

    public void Play(int mood, SceneObject screen, MonitorScreenID screenID)
    {
        var timeline = timelines[mood];
        monitor = MonitorScreen.Nearest(screenID, Object.Position);
        var marks = timeline
            .Tracks.Where(track => track.Name == ZoomTrack)
            .SelectMany(track => track.Signals)
            .Select(signal => signal.At)
            .Append(timeline.Length)
            .ToList();
        zoomTimeDuration.Clear();
        for (int i = 1; i < marks.Count; i++)
            zoomTimeDuration.Enqueue(marks[i] - marks[i - 1]);

        player.Timeline = timeline;
        player.Bind(ScreenTrack, screen);
        player.Play();
    }

    /// <summary>Goes on with the finished result.</summary>
    public void Skip() => player.SkipTo(player.Timeline!.Tracks.Single(track => track.Name == ScreenTrack).Signals.Max(signal => signal.At));

    public void Stop()
    {
        player.Stop();
        CamLookScreen.Object.SetActive(false);
        CamLookPlayer.Object.SetActive(false);
        if (PlayerManager.get.CharacterBase.OrNull() is not { } body)
            return;
        body.CancelEmotion(resumeMovement: true);
        // Whoever looks at the seat is offered the next work there.
        if (!body.isAnchored && SceneObject.TurnAlong((Object.Position - body.Object.Position) with { Y = 0 }) is { } towardsSeat)
            Tween.Value(body.Object, () => body.Object.Rotation, turn => body.Object.Rotation = turn, towardsSeat, TurnTakes);
    }

    /// <summary>Looks past the player's shoulder and closes in on the monitor.</summary>
    public void ZoomInScreen()
    {
        float seconds = zoomTimeDuration.Dequeue();
        if (!monitor.Exists())
            return;
        var glass = monitor.Glass;
        CamLookScreen.Object.Position = glass.ToWorld(monitor.cameraPositionOffset);
        CamLookScreen.Object.LookAt(glass.Position);
        Zoom(CamLookScreen, monitor.initialFOV, monitor.finalFOV, seconds);
    }

    /// <summary>The player leaves the chair and turns round, and the view closes in on them.</summary>
    public void ZoomInPlayer()
    {
        float seconds = zoomTimeDuration.Dequeue();
        PlayerManager.get.RestoreFromPosAnchorToWalking(inmediate: true);
        Zoom(CamLookPlayer, monitor.OrNull()?.startFOV ?? CamLookPlayer.FieldOfView, monitor.OrNull()?.endFOV ?? CamLookPlayer.FieldOfView, seconds);
        CamLookScreen.Object.SetActive(false);
    }

    public void React(DialogueEmotion emotion) => PlayerManager.get.CharacterBase!.PlayEmotion(emotion, 0, 0, null);

    string? IChecked.FindProblem() => timelines.SelectMany(timeline => timeline.Tracks).SelectMany(ProblemsOf).FirstOrDefault(problem => problem != null);

    IEnumerable<string?> ProblemsOf(TimelineTrack track) =>
        track.Name == ScreenTrack
            ? track.Signals.Select(signal => signal.FindProblem("The result screen", [typeof(UIVideoResult)]))
            : [track.FindProblem(player.Object)];

    static void Zoom(VirtualCamera camera, float from, float to, float seconds)
    {
        Tween.KillAll(camera);
        camera.FieldOfView = from;
        camera.Object.SetActive(true);
        Tween.Value(camera, () => from, degrees => camera.FieldOfView = degrees, to, seconds).Eased(Ease.OutSine);
    }
}
