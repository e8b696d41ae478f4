using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Videos;

/// <summary>The pictures taken while the clip was recorded; they lie beside the save.</summary>
public sealed partial class VideoClip
{
    const string ImageFolder = "VideoClip";

    public string GetTextureId(int index) => $"VideoClip_{id}_{index}";

    public void LoadImages(Action? onComplete)
    {
        if (SaveGamedataManager.get.OrNull() is { } slots)
            slots.LoadTexture(GameManager.GameId, ImageFolder, GetTextureId(0), _ => onComplete?.Invoke());
        else
            onComplete?.Invoke();
    }

    /// <summary>A new sprite over a loaded picture, or null while it is not in memory.</summary>
    public Sprite? GetSprite(int index) =>
        SaveGamedataManager.get.OrNull()?.GetTexture(GameManager.GameId, ImageFolder, GetTextureId(index)) is { } image
            ? new Sprite(image, GetTextureId(index), ownsImage: false)
            : null;
}
