using Clipcaster.Engine.Videos;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Items;

/// <summary>A monitor that reads a stick, then shows what is on it: a film of its own, or the pictures that lie on all others.</summary>
public sealed class UIStickPictures : UIMonitorUpload
{
    [Authored]
    SceneObject pictures = null!;

    [Authored]
    VideoPlayer film = null!;

    [Authored]
    Dictionary<ItemID, AssetName<Movie>> films = [];

    protected override void WhenUploaded()
    {
        var shown = films.GetValueOrDefault(new ItemID(UIInventoryPC.InstalledStick ?? ""));
        pictures.SetActive(shown.IsEmpty);
        film.Object.SetActive(!shown.IsEmpty);
        if (!shown.IsEmpty)
            film.Show(shown);
    }
}
