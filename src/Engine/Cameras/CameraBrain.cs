using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Rendering;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Cameras;

/// <summary>Sits on the real camera and gives it the pose of the virtual one in charge, gliding from one to the next.</summary>
public sealed class CameraBrain : Component
{
    /// <summary>A camera that starts anew this near to where it was needs no glide.</summary>
    const float Unseen = 0.3f;

    VirtualCamera? from;
    CameraPose start;
    CameraPose shown;
    long turn;
    float passed;
    float length;

    /// <summary>Seconds of a change from one camera to the next; 0 cuts.</summary>
    [Authored]
    public float BlendTime { get; set; } = 0.8f;

    [Authored]
    public Ease BlendEase { get; set; } = Ease.InOutSine;

    /// <summary>The virtual camera in charge.</summary>
    public VirtualCamera? Current { get; private set; }

    public bool IsBlending => passed < length;

    protected override void WhenEnabled() => Host.Get<CameraDirectory>().Add(this);

    protected override void WhenDisabled() => Host.Get<CameraDirectory>().Remove(this);

    internal void Follow()
    {
        var next = Host.Get<CameraDirectory>().Current;
        if (next == null)
        {
            // The picture stays where it is until another camera takes over.
            (from, length) = (null, 0);
            return;
        }
        var camera = Get<Camera>();
        var visible = camera?.Layers ?? LayerMask.Everything;
        bool isSame = next == Current && next.Turn == turn;
        bool restarted = next == Current && !isSame;
        if (next != Current && Current != null)
            Begin(IsBlending ? null : Current, next);
        (Current, turn) = (next, next.Turn);
        var pose = next.Update(visible);
        if (restarted && (pose.Position - shown.Position).Length() > Unseen)
            Begin(null, next);
        if (IsBlending)
        {
            passed += Host.Clock.RealDelta;
            if (from.Exists())
                start = from.Update(visible);
            if (IsBlending)
                pose = CameraPose.Mix(start, pose, BlendEase.At(passed / length));
            else
                from = null;
        }
        shown = pose;
        (Object.Position, Object.Rotation) = (pose.Position, pose.Rotation);
        if (camera == null)
            return;
        (camera.FieldOfView, camera.Foreground) = (pose.FieldOfView, next.Foreground);
        if (next.ClearsView && (next.LookAt.OrNull() ?? next.Follow.OrNull()) is { } target)
            camera.Focus = FocusOn(target.Position);
        // A camera whose target has gone stays where it is, and goes on looking past what hid it.
        else if (!isSame)
            camera.Focus = null;

        // Targets often stand on the ground. The point in focus is at the height of the picture's middle there, at most at chest height.
        Vector3 FocusOn(Vector3 place)
        {
            float middle = pose.Position.Y + Object.Forward.Y * MathF.Max(0, Vector3.Dot(place - pose.Position, Object.Forward));
            return place with { Y = MathF.Min(middle, place.Y + VirtualCamera.ChestHeight) };
        }
    }

    /// <summary>A change during another one starts from the picture in between, which belongs to no camera.</summary>
    void Begin(VirtualCamera? last, VirtualCamera next) => (from, start, passed, length) = (last, shown, 0, next.BlendTime < 0 ? BlendTime : next.BlendTime);
}
