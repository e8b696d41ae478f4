using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Timelines;

/// <summary>Plays a timeline and tells once when it has stopped, whether by itself or by <see cref="Stop"/>.</summary>
public sealed class TimelinePlayer : Component, IChecked
{
    readonly Dictionary<string, SceneObject> bindings = [];
    readonly List<Part> parts = [];
    float reached = -1;

    /// <summary>One clip on its way.</summary>
    sealed class Part(TimelineClip clip, SceneObject target)
    {
        public TimelineClip Clip => clip;
        public SceneObject Target => target;
        public FieldPlayer? Fields { get; } = clip.Clip == null ? null : new FieldPlayer(clip.Clip, target);
        public bool HasBegun { get; set; }
    }

    [Authored]
    public Timeline? Timeline { get; set; }

    [Authored]
    public bool PlayOnEnable { get; set; }

    /// <summary>Stands at the end and still counts as playing until somebody stops it.</summary>
    [Authored]
    public bool HoldAtEnd { get; set; }

    /// <summary>Goes on while game time stands still.</summary>
    [Authored]
    public bool RealTime { get; set; }

    [Authored]
    public AuthoredEvent OnStopped { get; set; } = new();

    public bool IsPlaying { get; private set; }
    public bool IsPaused { get; private set; }

    /// <summary>Seconds since the beginning.</summary>
    public float Time { get; private set; }

    /// <summary>Gives a track its object, from the next start on.</summary>
    public void Bind(string track, SceneObject target) => bindings[track] = target;

    /// <summary>Plays from the beginning, or on after a pause.</summary>
    public void Play()
    {
        if (IsPaused)
        {
            IsPaused = false;
            return;
        }
        if (Timeline == null || !Object.ActiveInHierarchy)
            return;
        (IsPlaying, Time, reached) = (true, 0, -1);
        parts.Clear();
        foreach (var track in Timeline.Tracks)
            if (Find(track) is { } target)
                foreach (var clip in track.Clips)
                    parts.Add(new Part(clip, target));
        parts.Sort(static (a, b) => a.Clip.At.CompareTo(b.Clip.At));
    }

    public void Pause() => IsPaused = IsPlaying;

    /// <summary>Goes on from this second. Whatever lies before it happens at once.</summary>
    public void SkipTo(float seconds) => Time = Math.Clamp(seconds, Time, Timeline?.Length ?? Time);

    public void Stop()
    {
        if (!IsPlaying)
            return;
        (IsPlaying, IsPaused) = (false, false);
        parts.Clear();
        OnStopped.Invoke();
    }

    /// <summary>A track with a name may get another object from code, which has to check it.</summary>
    string? IChecked.FindProblem() =>
        Timeline?.Tracks.Where(track => track.Name == "").Select(track => track.FindProblem(Object)).FirstOrDefault(problem => problem != null);

    protected override void WhenEnabled()
    {
        if (PlayOnEnable)
            Play();
    }

    protected override void WhenDisabled() => Stop();

    protected override void EachFrame()
    {
        if (!IsPlaying || IsPaused || reached >= Timeline!.Length)
            return;
        // The first frame after a start shows second 0.
        if (reached >= 0)
            Time = Math.Min(Timeline.Length, Time + (RealTime ? Host.Clock.RealDelta : Host.Clock.Delta));
        foreach (var part in parts.ToArray())
            Show(part);
        Signal();
        if (IsPlaying && !HoldAtEnd && Time >= Timeline.Length)
            Stop();
    }

    void Show(Part part)
    {
        if (Time < part.Clip.At || part.Target.IsDestroyed || reached > part.Clip.End)
            return;
        if (!part.HasBegun)
        {
            part.HasBegun = true;
            part.Fields?.Start();
            if (part.Clip.State != "")
                part.Target.GetInChildren<Animator>()?.CrossFade(part.Clip.State, part.Clip.Fade);
        }
        part.Fields?.Apply(Math.Min(Time, part.Clip.End) - part.Clip.At, 1);
    }

    void Signal()
    {
        float before = reached;
        reached = Time;
        foreach (var track in Timeline!.Tracks)
        foreach (var signal in track.Signals)
            if (signal.At > before && signal.At <= Time && IsPlaying && Find(track) is { } target)
                EventCaller.Call(target, signal, Timeline);
    }

    SceneObject? Find(TimelineTrack track)
    {
        if (bindings.TryGetValue(track.Name, out var bound))
            return bound.OrNull();
        if (track.Target == "")
            return Object;
        if (Object.Find(track.Target) is { } found)
            return found;
        Log.Warning($"{Timeline!.Name} needs '{track.Target}', which {Object.Path} does not have.", this);
        return null;
    }
}
