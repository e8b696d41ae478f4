using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Animation;

[Flags]
public enum BodyParts
{
    None = 0,
    Legs = 1,
    Trunk = 2,
    Head = 4,
    LeftArm = 8,
    RightArm = 16,
    Arms = LeftArm | RightArm,
    Upper = Trunk | Head | Arms,
    All = Upper | Legs,
}

/// <summary>States that replace each other. A layer above the first moves only some parts of the body.</summary>
public sealed class AnimatorLayer
{
    Dictionary<string, AnimatorState>? byName;

    [Authored]
    public string Name { get; set; } = "";

    /// <summary>The state it begins in; on upper layers none means that it moves nothing at first.</summary>
    [Authored]
    public string Start { get; set; } = "";

    [Authored]
    public BodyParts Parts { get; set; } = BodyParts.All;

    [Authored]
    public List<AnimatorState> States { get; set; } = [];

    [Authored]
    public List<AnimatorTransition> Transitions { get; set; } = [];

    public AnimatorState? Find(string name)
    {
        byName ??= States.GroupBy(state => state.Name).ToDictionary(group => group.Key, group => group.First());
        return byName.GetValueOrDefault(name);
    }

    /// <summary>Takes what this layer moves from one pose into another.</summary>
    internal void Blend(Span<float> pose, ReadOnlySpan<float> own, float weight)
    {
        if (Parts == BodyParts.All)
        {
            BodyPose.Blend(pose, own, weight);
            return;
        }
        if (Parts.HasFlag(BodyParts.Legs))
        {
            Range(pose, own, weight, BodyPose.Root, 9);
            Range(pose, own, weight, BodyPose.Foot, 6);
            Range(pose, own, weight, BodyPose.Foot + BodyPose.SideSize, 6);
        }
        if (Parts.HasFlag(BodyParts.Trunk))
            Range(pose, own, weight, BodyPose.Spine, 6);
        if (Parts.HasFlag(BodyParts.Head))
            Range(pose, own, weight, BodyPose.Head, 3);
        if (Parts.HasFlag(BodyParts.LeftArm))
            Range(pose, own, weight, BodyPose.Shoulder, 13);
        if (Parts.HasFlag(BodyParts.RightArm))
            Range(pose, own, weight, BodyPose.Shoulder + BodyPose.SideSize, 13);
    }

    static void Range(Span<float> pose, ReadOnlySpan<float> own, float weight, int from, int count)
    {
        for (int i = from; i < from + count; i++)
            pose[i] += (own[i] - pose[i]) * weight;
    }
}
