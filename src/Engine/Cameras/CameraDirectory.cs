using Clipcaster.Engine.Platform;

namespace Clipcaster.Engine.Cameras;

/// <summary>Knows the active virtual cameras and moves the real ones after everything else has moved.</summary>
sealed class CameraDirectory : IHostService
{
    readonly List<VirtualCamera> cameras = [];
    readonly List<CameraBrain> brains = [];
    long turns;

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
            }
        );

    public long Add(VirtualCamera camera)
    {
        cameras.Add(camera);
        return ++turns;
    }

    public void Remove(VirtualCamera camera) => cameras.Remove(camera);

    public void Add(CameraBrain brain) => brains.Add(brain);

    public void Remove(CameraBrain brain) => brains.Remove(brain);
}
