using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Rendering;

namespace Clipcaster.Engine.Animation.Faces;

/// <summary>Painted faces, kept as long as somebody shows them or there is room.</summary>
sealed class FacePictures : IHostService
{
    /// <summary>Pixels of one face: sharp from three metres away on a large screen.</summary>
    const int pixels = 256;

    /// <summary>More than this many are painted only while nobody has gone out of use.</summary>
    const int roomFor = 147;

    readonly record struct Key(FaceLook Look, FaceExpression Mood, bool Blink, Speech Speech);

    sealed class Picture
    {
        public required PictureArea Area { get; init; }
        public long Used { get; set; }
    }

    readonly Dictionary<Key, Picture> pictures = [];
    GameHost host = null!;

    void IHostService.Attach(GameHost attached) => host = attached;

    public PictureArea Find(FaceLook look, FaceExpression mood, bool blink, Speech speech)
    {
        var key = new Key(look, mood, blink, speech);
        if (!pictures.TryGetValue(key, out var picture))
            pictures[key] = picture = Make(look, mood, blink, speech);
        picture.Used = host.Clock.Frame;
        return picture.Area;
    }

    Picture Make(FaceLook look, FaceExpression mood, bool blink, Speech speech)
    {
        var atlas = host.Get<PictureAtlas>();
        if (pictures.Count >= roomFor)
        {
            var (oldKey, old) = pictures.MinBy(entry => entry.Value.Used);
            // A face may show its picture for seconds without asking again.
            if (old.Used < host.Clock.Frame - 1200)
            {
                pictures.Remove(oldKey);
                atlas.Repaint(old.Area, Paint);
                return old;
            }
        }
        return new Picture { Area = atlas.Add(pixels, pixels, Paint) };

        void Paint(SkiaSharp.SKCanvas canvas)
        {
            using var painter = new FacePainter(canvas, look, mood, blink, speech);
            painter.Paint(pixels);
        }
    }
}
