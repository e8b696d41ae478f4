using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>The project to tell about; whoever opens the screen names it.</summary>
public sealed class UIInfoProjectData : UIGenericData
{
    public Video vid { get; set; } = null!;

    public override void LoadGameData(DAO db) { }
}
