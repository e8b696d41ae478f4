using System.Diagnostics.CodeAnalysis;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Animation;

/// <summary>
/// A piece of motion: body poses, fields of components, and calls at given moments. The poses are worked out once, when
/// first played, into frames that cost next to nothing to read.
/// </summary>
public sealed class AnimationClip : DataAsset
{
    const int Rate = 30;

    float[]? frames;
    int count;

    /// <summary>Seconds. 0 means up to the last key.</summary>
    [Authored]
    public float Length { get; set; }

    [Authored]
    public bool Loop { get; set; }

    /// <summary>The keys tell the first half; the second is the same with left and right swapped.</summary>
    [Authored]
    public bool Mirrored { get; set; }

    /// <summary>
    /// For gestures: the body takes a little swing the other way first, then the hips lead, and chest, head and hands follow one
    /// after the other. The keys need not say so.
    /// </summary>
    [Authored]
    public bool Flowing { get; set; }

    /// <summary>The clip that goes on below; the keys of this one replace only what they name.</summary>
    [Authored]
    public AnimationClip? From { get; set; }

    [Authored]
    public Gait? Gait { get; set; }

    [Authored]
    public List<PoseKey> Keys { get; set; } = [];

    [Authored]
    public List<PoseWave> Waves { get; set; } = [];

    [Authored]
    public List<FieldTrack> Tracks { get; set; } = [];

    [Authored]
    public List<ClipEvent> Events { get; set; } = [];

    /// <summary>Whether it moves a body at all.</summary>
    public bool HasPoses => Keys.Count > 0 || Gait != null || Waves.Count > 0 || From != null;

    protected internal override void WhenLoaded()
    {
        if (Length > 0)
            return;
        Length = Keys.Select(key => key.At)
            .Concat(Tracks.SelectMany(track => track.Keys.Select(key => key.At)))
            .Concat(Events.Select(call => call.At))
            .DefaultIfEmpty(1)
            .Max();
        Length = Math.Max(Length, 0.001f);
    }

    /// <summary>Works out the poses now, so that the frame that first plays it need not.</summary>
    [MemberNotNull(nameof(frames))]
    public void Prepare() => frames ??= PoseBaker.Bake(this, Rate, out count);

    /// <summary>Adds the pose at this share of the clip, which may count whole rounds.</summary>
    public void AddPose(float share, float weight, Span<float> to)
    {
        Prepare();
        float place = Wrap(share) * (count - 1);
        int frame = Math.Min((int)place, count - 2);
        float between = place - frame;
        var both = frames.AsSpan(frame * BodyPose.Size, 2 * BodyPose.Size);
        BodyPose.Add(both[..BodyPose.Size], weight * (1 - between), to);
        BodyPose.Add(both[BodyPose.Size..], weight * between, to);
    }

    /// <summary>What the clip moves or calls that this object lacks; null when it can play there.</summary>
    internal string? FindProblem(SceneObject player)
    {
        foreach (var track in Tracks)
            if (track.Follow(player, out string? lack) == null)
                return $"Clip {Name} {lack}";
        foreach (var call in Events)
            if (call.FindProblem(player) is { } problem)
                return $"Clip {Name}: {problem}";
        return null;
    }

    /// <summary>Way over the ground between two moments: sideways, forwards, turn in degrees.</summary>
    internal (float X, float Z, float Turn) Travel(float from, float to)
    {
        Prepare();
        var (x0, z0, turn0) = Root(from);
        var (x1, z1, turn1) = Root(to);
        if (Loop)
        {
            float rounds = MathF.Floor(to) - MathF.Floor(from);
            var (x, z, turn) = Root(0.999999f);
            (x1, z1, turn1) = (x1 + rounds * x, z1 + rounds * z, turn1 + rounds * turn);
        }
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(-turn0));
        (float dx, float dz) = (x1 - x0, z1 - z0);
        return (dx * cos + dz * sin, dz * cos - dx * sin, turn1 - turn0);
    }

    internal float Wrap(float share) => Loop ? share - MathF.Floor(share) : Math.Clamp(share, 0, 1);

    (float X, float Z, float Turn) Root(float share)
    {
        float place = Wrap(share) * (count - 1);
        int frame = Math.Min((int)place, count - 2);
        float between = place - frame;
        int a = frame * BodyPose.Size + BodyPose.Root,
            b = a + BodyPose.Size;
        return (Mix(frames![a], frames[b]), Mix(frames[a + 1], frames[b + 1]), Mix(frames[a + 2], frames[b + 2]));

        float Mix(float first, float second) => first + (second - first) * between;
    }
}
