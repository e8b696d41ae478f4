using Clipcaster.Engine.Platform;

namespace Clipcaster.Engine.Animation.Faces;

/// <summary>Paints blinks and mouths that wait for it, a few in each frame, so that a crowd that talks holds up none.</summary>
sealed class FacePictures : IHostService
{
    const int MostInAFrame = 3;

    readonly Queue<Face> waiting = new(32);

    /// <summary>By the names that clips use: "laugh" for the asset "face_laugh".</summary>
    public Dictionary<string, FaceExpression> Expressions =>
        field ??= GameHost
            .Current.Assets.KeysLabelled("expression")
            .Select(key => GameHost.Current.Assets.Load<FaceExpression>(key)!)
            .ToDictionary(expression => expression.Name["face_".Length..]);

    void IHostService.Attach(GameHost host) => host.On(FramePhase.LateUpdate, PaintSome);

    public void Add(Face face)
    {
        if (!waiting.Contains(face))
            waiting.Enqueue(face);
    }

    void PaintSome()
    {
        for (int i = 0; i < MostInAFrame && waiting.TryDequeue(out var face); i++)
            face.Repaint();
    }
}
