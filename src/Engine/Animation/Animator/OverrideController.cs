using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Animation;

/// <summary>One clip in place of another.</summary>
public sealed class ClipReplacement
{
    [Authored]
    public AnimationClip? Clip { get; set; }

    [Authored]
    public AnimationClip? By { get; set; }
}

/// <summary>A controller under a name of its own that plays other clips in the states of another one.</summary>
public sealed class OverrideController : AnimatorController
{
    [Authored]
    public AnimatorController? Of { get; set; }

    [Authored]
    public List<ClipReplacement> Replacements { get; set; } = [];

    internal override IReadOnlyList<AnimatorLayer> AllLayers => Of?.AllLayers ?? base.AllLayers;

    internal override Dictionary<string, float> StartValues => Of?.StartValues ?? base.StartValues;

    internal override AnimationClip Replace(AnimationClip clip)
    {
        clip = Of?.Replace(clip) ?? clip;
        foreach (var pair in Replacements)
            if (pair.Clip == clip && pair.By != null)
                return pair.By;
        return clip;
    }
}
