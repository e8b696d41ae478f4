using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Cameras;

/// <summary>The order in which a virtual camera asks its stages.</summary>
public enum CameraStageKind
{
    /// <summary>Decides the position.</summary>
    Body,

    /// <summary>Decides the direction.</summary>
    Aim,

    /// <summary>Runs last, for example to keep the camera inside a box.</summary>
    Finish,
}

/// <summary>
/// One rule by which a virtual camera finds its pose. It sits on the camera's object; a game may add its own.
/// </summary>
public abstract class CameraStage : Component
{
    VirtualCamera? owner;

    public abstract CameraStageKind Kind { get; }

    /// <summary>Whether it takes part this frame.</summary>
    public virtual bool IsValid => Enabled;

    public VirtualCamera Camera => owner ??= Get<VirtualCamera>() ?? throw new InvalidOperationException($"{Object.Path} has no virtual camera.");

    /// <param name="delta">Seconds to glide by; negative when the camera has just been cut to and should stand right at once.</param>
    public abstract void Apply(ref CameraPose pose, float delta);

    /// <summary>The share of a way that a glide covers in this time, when it needs <paramref name="damping"/> seconds for nearly all of it.</summary>
    protected static float Glide(float damping, float delta) => damping <= 0 || delta < 0 ? 1 : 1 - MathF.Exp(-delta * 4.6f / damping);
}
