using Clipcaster.Engine.Interface;
using SkiaSharp;

namespace Clipcaster.Game.Videos;

/// <summary>The picture taken while the clip was recorded. It goes beside the save only when the take is kept.</summary>
public sealed partial class VideoClip
{
    public const string ImageFolder = "VideoClip";

    SKImage? unsavedImage;

    /// <summary>Pictures are named by the id, and the album keeps some longer than their clip; so no id in use there comes again.</summary>
    public static int GetUniqueId()
    {
        var db = DataManager.get.db;
        return db.VideoClip.Fill().Select(clip => clip.id).Append(db.TrendVariation.GetHighestImageNumber(ImageFolder)).Max() + 1;
    }

    public string GetTextureId(int index) => $"VideoClip_{id}_{index}";

    public void AddLoadedImage(SKImage image) => unsavedImage = image;

    /// <summary>Hands the picture to the slot, whose next save writes it.</summary>
    public void SaveAllImages()
    {
        if (unsavedImage == null)
            Log.Error($"No image to save for VideoClip {id}");
        else
            SaveGamedataManager.get.SaveTexture(GameManager.GameId, ImageFolder, GetTextureId(0), unsavedImage);
        unsavedImage = null;
    }

    public void LoadImages(Action? onComplete)
    {
        if (unsavedImage == null)
            SaveGamedataManager.get.LoadTexture(GameManager.GameId, ImageFolder, GetTextureId(0), _ => onComplete?.Invoke());
        else
            onComplete?.Invoke();
    }

    /// <summary>A new sprite over a loaded picture, or null while it is not in memory.</summary>
    public Sprite? GetSprite(int index) =>
        (unsavedImage ?? SaveGamedataManager.get.GetTexture(GameManager.GameId, ImageFolder, GetTextureId(index))) is { } image
            ? new Sprite(image, GetTextureId(index), ownsImage: false)
            : null;

    public void GetSpriteAsync(int index, Action<Sprite?> onLoaded) => LoadImages(() => onLoaded(GetSprite(index)));

    /// <summary>Lets the picture go with the next save, unless the album shows it.</summary>
    public void DeleteImage()
    {
        string image = GetTextureId(0);
        if (!DataManager.get.db.TrendVariation.IsImageBeingUsed(ImageFolder, image))
            SaveGamedataManager.get.RemoveTexture(GameManager.GameId, ImageFolder, image);
    }
}
