using System.Numerics;

namespace Clipcaster.Engine.Animation;

/// <summary>One layer of a running animator: the current state, and the one it fades to.</summary>
sealed class LayerPlayer(Animator animator, AnimatorLayer layer, AnimatorController controller, bool first)
{
    /// <summary>How soon a body that stops has lost most of its speed.</summary>
    const float Slowing = 2.5f;

    readonly Dictionary<AnimationClip, FieldPlayer> fields = [];
    readonly float[] frozen = new float[BodyPose.Size];
    readonly float[] mixed = new float[BodyPose.Size];
    StatePlayer current = new(animator, controller),
        next = new(animator, controller);
    bool fromFrozen;
    float fade,
        fadeLength;

    /// <summary>How fast the body went when it began to stop: sideways and forwards.</summary>
    Vector2 momentum;

    public AnimatorLayer Layer => layer;
    public StatePlayer Current => current;
    public StatePlayer Next => next;
    public bool IsFading { get; private set; }

    /// <summary>The state that counts for what comes next.</summary>
    public StatePlayer Target => IsFading ? next : current;

    float Weight => IsFading ? Easing.Smooth(fade) : 1;

    /// <summary>Forgets which objects the clips have moved, since others may have come in their place.</summary>
    public void Restart(AnimatorState? state)
    {
        fields.Clear();
        Go(state, 0, 0);
    }

    public void Go(AnimatorState? state, float seconds, float start)
    {
        if (seconds <= 0 || (first && current.State == null))
        {
            IsFading = fromFrozen = false;
            next.Clear();
            current.Start(state, start);
        }
        else
        {
            if (IsFading)
            {
                // Interrupted during a fade: the next one starts from the pose that shows now.
                ReadPose(mixed);
                mixed.CopyTo(frozen, 0);
                fromFrozen = current.State != null || first;
                if (!fromFrozen)
                    current.Clear();
            }
            (IsFading, fade, fadeLength) = (true, 0, seconds);
            next.Start(state, start);
        }
        momentum = default;
        foreach (var clip in Target.Clips)
            if (clip.Tracks.Count > 0)
                Fields(clip).Start();
    }

    /// <summary>Leaves from what the body shows now, however the parameters of the present state jump.</summary>
    /// <param name="speed">Metres a second, sideways and forwards, at which the body still goes and which it loses.</param>
    public void Settle(float seconds, Vector2 speed)
    {
        ReadPose(mixed);
        LeaveFrom(mixed, seconds);
        momentum = speed;
    }

    /// <summary>Goes over into the present state from a pose, such as one that another controller left behind.</summary>
    public void LeaveFrom(float[] pose, float seconds)
    {
        var (state, share) = (Target.State, Target.Share);
        momentum = default;
        pose.CopyTo(frozen, 0);
        (IsFading, fromFrozen, fade, fadeLength) = (true, true, 0, seconds);
        next.Start(state, share);
    }

    /// <summary>Answers the way over the ground: sideways, forwards, turn.</summary>
    public Vector3 Advance(float seconds, Queue<(ClipEvent, AnimationClip)> due)
    {
        current.Advance(seconds);
        var before = Coasted;
        if (IsFading)
        {
            next.Advance(seconds);
            fade = MathF.Min(1, fade + MathF.Max(seconds, 0) / fadeLength);
        }
        Target.CollectEvents(due);
        MoveFields();
        var travel = first
            ? current.Travel()
                * (
                    fromFrozen ? 0
                    : IsFading ? 1 - Weight
                    : 1
                )
                + (IsFading ? next.Travel() * Weight : Vector3.Zero)
                + new Vector3(Coasted - before, 0)
            : Vector3.Zero;
        if (IsFading && fade >= 1)
            FinishFade();
        Follow();
        return travel;
    }

    public void ReadPose(float[] into)
    {
        if (IsFading && fromFrozen)
        {
            frozen.CopyTo(into, 0);
            BodyPose.ShiftFeet(into, -Coasted);
        }
        else
            current.ReadPose(into);
        if (!IsFading)
            return;
        var target = animator.Spare;
        next.ReadPose(target);
        // Each foot comes down where it will stand when the body has stopped.
        if (momentum != default)
            BodyPose.ShiftFeet(target, ToCoast);
        if (first && !next.IsWalking)
            BodyPose.BlendStance(into, target, fade, fromWalk: momentum != default);
        else
            BodyPose.Blend(into, target, Weight);
    }

    /// <summary>The way that the body still goes while it stops.</summary>
    public Vector2 ToCoast => momentum * fadeLength / Slowing - Coasted;

    /// <summary>The way since the body began to stop, slower and slower.</summary>
    Vector2 Coasted => momentum * fadeLength / Slowing * (1 - MathF.Pow(1 - fade, Slowing));

    /// <summary>Puts what an upper layer does on top of the pose below.</summary>
    public void BlendInto(float[] pose)
    {
        if (current.State == null && next.State == null)
            return;
        if (IsFading && (current.State == null || next.State == null))
        {
            var only = current.State == null ? next : current;
            only.ReadPose(mixed);
            layer.Blend(pose, mixed, only == next ? Weight : 1 - Weight);
            return;
        }
        ReadPose(mixed);
        layer.Blend(pose, mixed, 1);
    }

    void MoveFields()
    {
        var target = Target;
        foreach (var clip in target.Clips)
            if (clip.Tracks.Count > 0)
                Fields(clip).Apply(clip.Wrap(target.Share) * clip.Length, Weight);
    }

    void FinishFade()
    {
        (current, next) = (next, current);
        next.Clear();
        IsFading = fromFrozen = false;
        momentum = default;
    }

    void Follow()
    {
        var target = Target;
        if (Try(layer.Transitions, target) || target.State is not { } state || Try(state.Transitions, target))
            return;
        if (target.IsLoop)
            return;
        // Bodies begin to leave a little early, so that they never freeze at the end of a clip.
        float early = target.MovesBody ? state.Fade / MathF.Max(target.Length, 0.01f) : 0;
        if (target.Share < 1 - MathF.Min(early, 0.5f))
            return;
        if (state.Next != "" && layer.Find(state.Next) is { } following)
            Go(following, state.Fade, 0);
        else if (!first)
            Go(null, state.Fade, 0);
    }

    bool Try(List<AnimatorTransition> transitions, StatePlayer target)
    {
        foreach (var transition in transitions)
        {
            if (target.Share < transition.After || layer.Find(transition.To) is not { } state || !animator.Meets(transition))
                continue;
            Go(state, transition.Fade, 0);
            return true;
        }
        return false;
    }

    FieldPlayer Fields(AnimationClip clip)
    {
        if (!fields.TryGetValue(clip, out var player))
            fields[clip] = player = new FieldPlayer(clip, animator.Object);
        return player;
    }
}
