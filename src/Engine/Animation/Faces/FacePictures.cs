using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Rendering;

namespace Clipcaster.Engine.Animation.Faces;

/// <summary>Paints blinks and mouths that wait for it, a few in each frame, so that a crowd that talks holds up none.</summary>
sealed class FacePictures : IHostService
{
    const int mostInAFrame = 3;

    readonly Queue<Face> waiting = [];

    void IHostService.Attach(GameHost host) => host.On(FramePhase.LateUpdate, PaintSome);

    public void Add(Face face)
    {
        if (!waiting.Contains(face))
            waiting.Enqueue(face);
    }

    void PaintSome()
    {
        for (int i = 0; i < mostInAFrame && waiting.TryDequeue(out var face); i++)
            face.Repaint();
    }
}
