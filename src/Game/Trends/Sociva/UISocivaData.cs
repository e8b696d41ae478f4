using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Trends;

/// <summary>Carries a new photo from the camera to the editor.</summary>
public sealed class UISocivaData : UIGenericData
{
    /// <summary>The new photo's post. Setting one frees the picture of the last.</summary>
    public SocivaPostDB? SelectedPost
    {
        get;
        set
        {
            field?.Dispose(forceDelete: false);
            field = value;
        }
    }

    public override void LoadGameData(DAO db) { }
}
