using Clipcaster.Engine.Interface;
using Clipcaster.Game.Npcs;
using SkiaSharp;

namespace Clipcaster.Game.Trends;

/// <summary>The picture of a post: one of the content, or a photo that lies beside the save.</summary>
public sealed partial class SocivaPostDB
{
    public const string ImageFolder = "sociva";

    /// <summary>Stands in place of a picture's key.</summary>
    public const string NoImage = "none";

    /// <summary>The player's photo while it is in memory.</summary>
    SKImage? _image;

    public string ImageId => ImageIdOf(id);

    static SaveGamedataManager Slots => SaveGamedataManager.get;

    public static string ImageIdOf(int post) => $"image_{post}";

    /// <summary>Keeps the photo for the next save. The post needs its number first.</summary>
    public void SavePostImage(SKImage? texture)
    {
        _image = texture;
        if (texture == null)
            DeletePostImage();
        else
            Slots.SaveTexture(GameManager.GameId, ImageFolder, ImageId, texture);
    }

    public void DeletePostImage()
    {
        Dispose(forceDelete: true);
        Slots.RemoveTexture(GameManager.GameId, ImageFolder, ImageId);
    }

    /// <summary>Answers the picture, or none. It is shared: whoever shows it does not destroy it.</summary>
    public void LoadPostImage(Action<Sprite?> onImage)
    {
        if (_image != null)
            onImage(GetPostImageSprite(_image));
        else if (!string.IsNullOrWhiteSpace(image_addressable_key))
            onImage(image_addressable_key == NoImage ? null : GameHost.Current.Assets.Load<PostPicture>(image_addressable_key)?.Sprite);
        else if (clipcaster == ClipcasterID.you)
            Slots.LoadTexture(GameManager.GameId, ImageFolder, ImageId, texture => onImage(GetPostImageSprite(_image = texture)));
        else
            onImage(null);
    }

    /// <summary>Lets go of the photo, unless it is still waiting to be written.</summary>
    public void Dispose(bool forceDelete)
    {
        if (_image == null || !(forceDelete || IsWritten))
            return;
        _image = null;
        SaveGamedataManager.get.UnloadTexture(GameManager.GameId, ImageFolder, ImageId);
    }

    bool IsWritten => SaveGamedataManager.get.Exists() && FileManager.get.ExistsFile(Slots.GetTexturePath(GameManager.GameId, ImageFolder, ImageId));

    static Sprite? GetPostImageSprite(SKImage? texture) => texture == null ? null : new Sprite(texture, ImageFolder, ownsImage: false);
}
