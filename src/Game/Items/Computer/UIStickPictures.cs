using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Items;

/// <summary>A monitor that reads a stick, then shows what is on it.</summary>
public sealed class UIStickPictures : UIMonitorUpload
{
    [Authored]
    SceneObject pictures = null!;

    protected override void WhenUploaded() => pictures.SetActive(true);
}
