using System.Numerics;

namespace Clipcaster.Engine.Animation;

/// <summary>One state being played: where it is in its clips, and how much each of them counts.</summary>
sealed class StatePlayer(Animator animator, AnimatorController controller)
{
    readonly List<(AnimationClip Clip, float Weight)> playing = new(4);
    readonly List<AnimationClip> clips = new(4);
    float before,
        seconds,
        secondsBefore;

    public AnimatorState? State { get; private set; }

    /// <summary>Rounds played so far.</summary>
    public float Share { get; private set; }

    /// <summary>Seconds of one round.</summary>
    public float Length { get; private set; } = 1;

    public List<AnimationClip> Clips => clips;
    public bool IsLoop { get; private set; }
    public bool MovesBody { get; private set; }

    /// <summary>Whether it walks at the moment.</summary>
    public bool IsWalking { get; private set; }

    public void Clear()
    {
        State = null;
        playing.Clear();
        clips.Clear();
    }

    public void Start(AnimatorState? state, float start)
    {
        Clear();
        State = state;
        if (state == null)
            return;
        Weigh();
        // Friends who set out together do not march.
        if (state.Motions.Count > 0)
            start += animator.Object.OwnShare;
        Share = before = start;
        seconds = secondsBefore = start * Length;
        (IsLoop, MovesBody) = (false, false);
        foreach (var clip in clips)
            (IsLoop, MovesBody) = (IsLoop || clip.Loop, MovesBody || clip.HasPoses);
    }

    public void Advance(float delta)
    {
        if (State == null)
            return;
        if (State.Motions.Count > 0)
            Weigh();
        delta *= State.Speed;
        (before, secondsBefore) = (Share, seconds);
        Share += delta / Length;
        seconds += delta;
    }

    public void ReadPose(float[] into)
    {
        if (playing.Count == 0)
        {
            BodyPose.Standing.CopyTo(into);
            return;
        }
        Array.Clear(into);
        foreach (var (clip, weight) in playing)
            clip.AddPose(PlaceIn(clip, Share, seconds), weight, into);
    }

    public Vector3 Travel()
    {
        var sum = Vector3.Zero;
        foreach (var (clip, weight) in playing)
        {
            if (!clip.HasPoses)
                continue;
            var (x, z, turn) = clip.Travel(PlaceIn(clip, before, secondsBefore), PlaceIn(clip, Share, seconds));
            sum += new Vector3(x, z, turn) * weight;
        }
        return sum;
    }

    /// <summary>Adds what the clip that counts most calls between the last moment and this one.</summary>
    public void CollectEvents(Queue<(ClipEvent, AnimationClip)> due)
    {
        var (main, most) = (default(AnimationClip), 0f);
        foreach (var (clip, weight) in playing)
        {
            // Footsteps count three times as much, so that they are heard in a slow walk too.
            float counts = clip.Gait == null ? weight : weight * 3;
            if (counts > most)
                (main, most) = (clip, counts);
        }
        if (main == null || main.Events.Count == 0)
            return;
        float from = PlaceIn(main, before, secondsBefore),
            to = PlaceIn(main, Share, seconds);
        foreach (var call in main.Events)
        {
            float at = call.At / main.Length;
            // The very first moment counts too, though nothing lies before it.
            bool starts = from == 0 && at == 0 && to > 0;
            if (main.Loop && !call.Once)
                at += MathF.Floor(from - at) + 1;
            if (starts || (at > from && at <= to))
                due.Enqueue((call, main));
        }
    }

    /// <summary>Blended gaits share one rhythm of steps; clips without steps keep their own time.</summary>
    float PlaceIn(AnimationClip clip, float share, float time) => playing.Count == 1 || clip.Gait != null ? share : time / clip.Length;

    void Weigh()
    {
        playing.Clear();
        clips.Clear();
        Add(State!, 1);
        float length = 0,
            sum = 0;
        bool steps = false;
        foreach (var (clip, weight) in playing)
            steps |= clip.Gait != null && weight > 0.001f;
        IsWalking = steps;
        foreach (var (clip, weight) in playing)
        {
            clips.Add(clip);
            if (steps && clip.Gait == null)
                continue;
            length += clip.Length * weight;
            sum += weight;
        }
        Length = sum > 0 ? length / sum : 1;
    }

    void Add(Motion motion, float weight)
    {
        if (weight <= 0.0001f)
            return;
        if (motion.Clip != null)
            playing.Add((controller.Replace(motion.Clip), weight));
        var below = motion.Motions;
        if (below.Count == 0)
            return;
        float value = animator.GetFloat(motion.Blend);
        int after = 0;
        while (after < below.Count && below[after].At <= value)
            after++;
        if (after == 0 || after == below.Count)
        {
            Add(below[Math.Clamp(after, 0, below.Count - 1)], weight);
            return;
        }
        float share = (value - below[after - 1].At) / (below[after].At - below[after - 1].At);
        Add(below[after - 1], weight * (1 - share));
        Add(below[after], weight * share);
    }
}
