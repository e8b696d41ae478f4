using SkiaSharp;

namespace Clipcaster.Engine.Platform;

public static class PictureFile
{
    /// <summary>Writes a picture as JPEG or, by any other ending, as PNG.</summary>
    public static void Save(this SKBitmap picture, string path)
    {
        using var data = picture.Encode(path.EndsWith(".jpg", StringComparison.Ordinal) ? SKEncodedImageFormat.Jpeg : SKEncodedImageFormat.Png, 90);
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        using var file = File.Create(path);
        data.SaveTo(file);
    }
}
