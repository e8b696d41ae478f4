using Clipcaster.Engine.Platform;

namespace Clipcaster.Engine.Cameras;

/// <summary>Knows the active virtual cameras and moves the real ones after everything else has moved.</summary>
public sealed class CameraDirectory : IHostService
{
    readonly List<VirtualCamera> cameras = [];
    readonly List<CameraBrain> brains = [];
    long turns;
    readonly List<Action> followers = new(32);

    /// <summary>
    /// Raised when the real cameras are in place for this frame. Signs that follow a point of the picture move here, or they
    /// would lag by a frame.
    /// </summary>
    public event Action Moved
    {
        // A list, since adding to a delegate copies it, and signs come and go all the time.
        add => followers.Add(value);
        remove => followers.Remove(value);
    }

    /// <summary>The camera in charge: of the highest priority the one activated last.</summary>
    public VirtualCamera? Current
    {
        get
        {
            VirtualCamera? best = null;
            foreach (var camera in cameras)
                if (best == null || camera.Priority > best.Priority || (camera.Priority == best.Priority && camera.Turn > best.Turn))
                    best = camera;
            return best;
        }
    }

    public void Attach(GameHost host) =>
        host.On(
            FramePhase.LateUpdate,
            () =>
            {
                for (int i = 0; i < brains.Count; i++)
                    brains[i].Follow();
                using var present = new Scenes.Snapshot<Action>(followers);
                foreach (var follow in present)
                    host.Guard(follow);
            }
        );

    internal long Add(VirtualCamera camera)
    {
        cameras.Add(camera);
        return ++turns;
    }

    internal void Remove(VirtualCamera camera) => cameras.Remove(camera);

    internal void Add(CameraBrain brain) => brains.Add(brain);

    internal void Remove(CameraBrain brain) => brains.Remove(brain);
}
