using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Trends;

/// <summary>Carries a new photo from the camera to the editor.</summary>
public sealed class UISocivaData : UIGenericData
{
    /// <summary>The one before lets go of its picture.</summary>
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
