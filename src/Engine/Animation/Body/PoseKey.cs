using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Animation;

/// <summary>How a value travels to a key.</summary>
public enum KeyEase
{
    /// <summary>Slows down where it turns back, flows through where it goes on.</summary>
    Smooth,
    Linear,

    /// <summary>Stays at the key before and jumps.</summary>
    Hold,
}

/// <summary>A moment of a clip at which parts of the body are in a given pose.</summary>
public sealed class PoseKey : PoseValues
{
    /// <summary>Seconds from the start.</summary>
    [Authored]
    public float At { get; set; }

    [Authored]
    public KeyEase Ease { get; set; }
}

/// <summary>A soft to and fro on top of the keys, such as breath. The values say how far it swings.</summary>
public sealed class PoseWave : PoseValues
{
    /// <summary>Whole swings within the clip, so that a loop has no seam.</summary>
    [Authored]
    public int Cycles { get; set; } = 1;

    /// <summary>Where in the swing the clip starts, from 0 to 1.</summary>
    [Authored]
    public float Shift { get; set; }
}
