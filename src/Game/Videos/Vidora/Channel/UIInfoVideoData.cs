using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>The video to tell about; whoever opens the screen gives its id.</summary>
public sealed class UIInfoVideoData : UIGenericData
{
    public int videoID { get; set; }

    public Video Video { get; private set; } = null!;

    public override void LoadGameData(DAO db) => Video = db.Video.GetByID(videoID)!;
}
