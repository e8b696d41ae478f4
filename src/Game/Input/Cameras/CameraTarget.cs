using System.Numerics;
using Clipcaster.Engine.Rendering;

namespace Clipcaster.Game.Input;

/// <summary>Turns to face the camera, or something else.</summary>
public sealed class CameraTarget : Component
{
    /// <summary>The axes around which the object doesn't turn.</summary>
    [Authored]
    bool _axisX,
        _axisY,
        _axisZ;

    [Authored]
    SceneObject? _target;

    protected override void EachFrameLate()
    {
        if ((_target.OrNull() ?? Camera.Main?.Object) is not { } target)
            return;
        var way = (target.Position - Object.Position) * new Vector3(_axisX ? 0 : 1, _axisY ? 0 : 1, _axisZ ? 0 : 1);
        if (way.LengthSquared() > 1e-8f)
            Object.LookAt(Object.Position + way);
    }
}
