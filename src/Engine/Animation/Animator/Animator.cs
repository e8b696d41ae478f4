using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Animation;

/// <summary>What an animator saves while no camera sees its body. Time always runs on.</summary>
public enum CullingMode
{
    /// <summary>The body rests; it takes its pose again in the frame in which it is seen.</summary>
    WhenUnseen,
    Never,
}

/// <summary>Takes over the motion that clips carry the body along; sits beside the animator.</summary>
public interface IRootMotion
{
    void WhenBodyMoved(Animator animator);
}

/// <summary>Told in every frame before the body takes its pose: the moment to set look and hand goals.</summary>
public interface IBodyGoals
{
    void WhenPosing(Animator animator);
}

/// <summary>Plays the states of a controller on the body and the objects below it.</summary>
public sealed partial class Animator : Component, IChecked
{
    /// <summary>Seconds in which a body goes over from what one controller did to what the next one does.</summary>
    const float Takeover = 0.25f;

    readonly List<LayerPlayer> layers = [];
    readonly Dictionary<string, float> parameters = new(7);
    readonly HashSet<string> triggers = [];
    readonly float[] pose = new float[BodyPose.Size];

    /// <summary>Buffer in which layers are blended.</summary>
    internal float[] Spare { get; } = new float[BodyPose.Size];

    readonly Queue<(ClipEvent Event, AnimationClip Clip)> due = new(4);
    AnimatorController? controller;
    bool playedWhileOff;

    [Authored]
    public float Speed { get; set; } = 1;

    /// <summary>Runs on while the game is paused; for menus.</summary>
    [Authored]
    public bool RealTime { get; set; }

    /// <summary>Whether the object goes along with its clips when no component beside takes that over.</summary>
    [Authored]
    public bool ApplyRootMotion { get; set; } = true;

    [Authored]
    public CullingMode Culling { get; set; }

    /// <summary>A new one starts from its first state; parameters keep their values.</summary>
    [Authored]
    public AnimatorController? Controller
    {
        get => controller;
        set
        {
            if (controller == value)
                return;
            controller = value;
            // One who has only just been made has no pose yet to leave from.
            bool leaves = layers.Count > 0 && layers[0].Target.State != null && Skeleton.OrNull() is { Poses: > 1 };
            if (leaves)
                ReadPose();
            layers.Clear();
            if (!IsAwake)
                return;
            Restart();
            if (leaves && layers.Count > 0)
                layers[0].LeaveFrom(pose, Takeover);
        }
    }

    /// <summary>The body that takes the poses, on this object or below.</summary>
    public Skeleton? Skeleton { get; private set; }

    /// <summary>Way of the last step, in the world.</summary>
    public Vector3 DeltaPosition { get; private set; }

    public Quaternion DeltaRotation { get; private set; } = Quaternion.Identity;

    /// <summary>Where the clips would have carried the object.</summary>
    public Vector3 RootPosition => Object.Position + DeltaPosition;

    public Quaternion RootRotation => Quaternion.Normalize(DeltaRotation * Object.Rotation);

    /// <summary>Name of the state on the first layer; during a fade still the old one.</summary>
    public string CurrentState => StateOn(0)?.Name ?? "";

    public int CurrentStateHash => StateOn(0)?.Hash ?? 0;

    /// <summary>Names of the clips that the first layer plays now.</summary>
    public IEnumerable<string> CurrentClips => layers.Count == 0 ? [] : layers[0].Current.Clips.Concat(layers[0].Next.Clips).Select(clip => clip.Name);

    public AnimatorState? StateOn(int layer) => layer < layers.Count ? layers[layer].Current.State : null;

    public bool IsInTransition(int layer = 0) => layer < layers.Count && layers[layer].IsFading;

    /// <summary>Whether the first layer is in this state or on its way there.</summary>
    public bool IsPlaying(string state) => layers.Count > 0 && layers[0].Target.State?.Name == state;

    /// <summary>Seconds that the clip of a state takes; 0 for an unknown one.</summary>
    public float LengthOf(string state) => controller?.LengthOf(state) ?? 0;

    /// <summary>
    /// Is in the state at once, from this share of its clip on; a share above 1 lies in a later round or at the end.
    /// Layer -1 is the first one that has the state.
    /// </summary>
    public void Play(string state, int layer = -1, float start = 0) => CrossFade(state, 0, layer, start);

    /// <summary>Goes over into the state within so many seconds.</summary>
    public void CrossFade(string state, float seconds, int layer = -1, float start = 0)
    {
        if (Locate(state, ref layer) is not { } found)
        {
            if (controller != null)
                Log.Warning($"Controller {controller.Name} has no state '{state}'.", this);
            return;
        }
        playedWhileOff |= !IsActive;
        layers[layer].Go(found, seconds, start);
    }

    /// <summary>Comes to a stop within so many seconds, on a last step, though the parameters say at once that it stands.</summary>
    /// <param name="speed">Metres a second, sideways and forwards, at which the body is still carried along.</param>
    public void Settle(float seconds, Vector2 speed = default)
    {
        if (layers.Count > 0 && layers[0].Target.State != null)
            layers[0].Settle(seconds, speed);
    }

    /// <summary>How far the body is still carried along on its last step: sideways and forwards.</summary>
    public Vector2 ToCoast => layers.Count > 0 ? layers[0].ToCoast : default;

    public float GetFloat(string name) => parameters.GetValueOrDefault(name);

    public void SetFloat(string name, float value) => parameters[name] = value;

    /// <summary>Draws near the value; after <paramref name="damping"/> seconds two thirds of the way are done.</summary>
    public void SetFloat(string name, float value, float damping, float delta)
    {
        float old = GetFloat(name);
        parameters[name] = damping <= 0 ? value : old + (value - old) * (1 - MathF.Exp(-delta / damping));
    }

    public bool GetBool(string name) => GetFloat(name) > 0.5f;

    public void SetBool(string name, bool value) => SetFloat(name, value ? 1 : 0);

    /// <summary>Sets a value that the first transition asking for it uses up.</summary>
    public void SetTrigger(string name)
    {
        triggers.Add(name);
        SetFloat(name, 1);
    }

    public void ResetTrigger(string name)
    {
        triggers.Remove(name);
        SetFloat(name, 0);
    }

    /// <summary>Plays on by so many seconds, now.</summary>
    public void Advance(float seconds)
    {
        if (controller == null)
            return;
        seconds *= Speed;
        var travel = Vector3.Zero;
        foreach (var layer in layers)
            travel += layer.Advance(seconds, due);
        Carry(travel);
        if (Skeleton.OrNull() is { } body && layers.Count > 0)
            Pose(body, seconds);
        if (due.Count > 0)
            CallEvents();
    }

    internal void AdvanceFrame() => Advance(RealTime ? Host.Clock.RealDelta : Host.Clock.Delta);

    internal bool Meets(AnimatorTransition transition)
    {
        foreach (var (name, test, value) in transition.Conditions)
        {
            float actual = GetFloat(name);
            bool holds = test switch
            {
                '>' => actual > value,
                '<' => actual < value,
                _ => MathF.Abs(actual - value) < 1e-4f,
            };
            if (!holds)
                return false;
        }
        foreach (var (name, _, _) in transition.Conditions)
            if (triggers.Contains(name))
                ResetTrigger(name);
        return true;
    }

    string? IChecked.FindProblem() => controller?.AllClips.Select(clip => clip.FindProblem(Object)).FirstOrDefault(problem => problem != null);

    protected override void WhenCreated()
    {
        Skeleton = Object.GetInChildren<Skeleton>(includeInactive: true);
        if (Skeleton != null)
            Skeleton.Animator = this;
    }

    protected override void WhenEnabled()
    {
        if (!playedWhileOff)
            Restart();
        playedWhileOff = false;
        Host.Get<AnimationStage>().Add(this);
    }

    protected override void WhenDisabled() => Host.Get<AnimationStage>().Remove(this);

    void ReadPose()
    {
        layers[0].ReadPose(pose);
        for (int i = 1; i < layers.Count; i++)
            layers[i].BlendInto(pose);
    }

    void Restart()
    {
        if (controller == null)
            return;
        foreach (var (name, value) in controller.StartValues)
            parameters.TryAdd(name, value);
        var all = controller.AllLayers;
        for (int i = 0; i < all.Count; i++)
        {
            if (i == layers.Count)
                layers.Add(new LayerPlayer(this, all[i], controller, first: i == 0));
            layers[i].Restart(all[i].Find(all[i].Start) ?? (i == 0 ? all[i].States.FirstOrDefault() : null));
        }
    }

    AnimatorState? Locate(string state, ref int layer)
    {
        // No layers yet: the animator was asked to play before its object was ever active.
        if (layers.Count == 0)
            Restart();
        for (int i = Math.Max(layer, 0); i < layers.Count && (layer < 0 || i == layer); i++)
            if (layers[i].Layer.Find(state) is { } found)
            {
                layer = i;
                return found;
            }
        return null;
    }

    void Carry(Vector3 travel)
    {
        DeltaRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(travel.Z));
        DeltaPosition = travel.X == 0 && travel.Y == 0 ? Vector3.Zero : Vector3.TransformNormal(new Vector3(travel.X, 0, travel.Y), Object.World);
        if (Object.Get<IRootMotion>() is { } mover)
            mover.WhenBodyMoved(this);
        else if (ApplyRootMotion && travel != Vector3.Zero)
            (Object.Position, Object.Rotation) = (RootPosition, RootRotation);
    }

    void CallEvents()
    {
        // A called operation may play something else and so bring new events.
        while (due.TryDequeue(out var next))
            EventCaller.Call(Object, next.Event, next.Clip);
    }
}
