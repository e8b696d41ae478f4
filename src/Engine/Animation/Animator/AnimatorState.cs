using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Animation;

/// <summary>A clip, or several between which a parameter chooses.</summary>
public class Motion
{
    [Authored]
    public AnimationClip? Clip { get; set; }

    /// <summary>Value of the surrounding motion's blend parameter at which only this one plays.</summary>
    [Authored]
    public float At { get; set; }

    /// <summary>Parameter that blends the motions below, which stand in rising order.</summary>
    [Authored]
    public string Blend { get; set; } = "";

    [Authored]
    public List<Motion> Motions { get; set; } = [];

    public IEnumerable<AnimationClip> AllClips() => (Clip == null ? [] : new[] { Clip }).Concat(Motions.SelectMany(motion => motion.AllClips()));
}

/// <summary>Something an animator does under a name.</summary>
public sealed class AnimatorState : Motion
{
    [Authored]
    public string Name { get; set; } = "";

    [Authored]
    public float Speed { get; set; } = 1;

    /// <summary>State that follows by itself when the clip is over.</summary>
    [Authored]
    public string Next { get; set; } = "";

    /// <summary>Seconds of the fade to <see cref="Next"/>.</summary>
    [Authored]
    public float Fade { get; set; } = 0.25f;

    [Authored]
    public List<AnimatorTransition> Transitions { get; set; } = [];

    /// <summary>The same for the same name in every run.</summary>
    public int Hash => HashOf(Name);

    public static int HashOf(string name)
    {
        uint hash = 2166136261;
        foreach (char letter in name)
            hash = (hash ^ letter) * 16777619;
        return (int)hash;
    }
}
