using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Timelines;

/// <summary>Part of a track: a state of the bound object's animator, or a clip that moves fields below the object.</summary>
public sealed class TimelineClip
{
    [Authored]
    public float At { get; set; }

    /// <summary>Seconds; 0 for as long as the clip is.</summary>
    [Authored]
    public float Length { get; set; }

    [Authored]
    public string State { get; set; } = "";

    /// <summary>Seconds in which the animator goes over to the state.</summary>
    [Authored]
    public float Fade { get; set; } = 0.25f;

    [Authored]
    public AnimationClip? Clip { get; set; }

    public float End => At + (Length > 0 ? Length : Clip?.Length ?? 0);
}

/// <summary>What one object does. Code may bind the object by the track's name.</summary>
public sealed class TimelineTrack
{
    [Authored]
    public string Name { get; set; } = "";

    /// <summary>Object below the player to which the track belongs unless code says otherwise; empty for the player's own.</summary>
    [Authored]
    public string Target { get; set; } = "";

    [Authored]
    public List<TimelineClip> Clips { get; set; } = [];

    /// <summary>Calls of public operations of the bound object's components, in the order of their times.</summary>
    [Authored]
    public List<ClipEvent> Signals { get; set; } = [];

    /// <summary>What the track names, moves or calls that is not there when this object plays it; null when all is.</summary>
    public string? FindProblem(SceneObject player) =>
        (Target == "" ? player : player.Find(Target)) is not { } target
            ? $"A track needs '{Target}', which {player.Name} does not have."
            : Signals
                .Select(signal => signal.FindProblem(target))
                .Concat(Clips.Select(part => part.Clip?.FindProblem(target)))
                .FirstOrDefault(problem => problem != null);
}

/// <summary>A cut-scene: what several objects do over some seconds.</summary>
public sealed class Timeline : DataAsset
{
    /// <summary>Seconds; 0 for up to the end of the last clip or signal.</summary>
    [Authored]
    public float Length { get; set; }

    [Authored]
    public List<TimelineTrack> Tracks { get; set; } = [];

    protected internal override void WhenLoaded()
    {
        if (Length <= 0)
            Length = Tracks.SelectMany(track => track.Clips.Select(clip => clip.End).Concat(track.Signals.Select(signal => signal.At))).DefaultIfEmpty(0).Max();
    }
}
