using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>The video that is being published, with the clips of its edit. Whoever opens the screen fills it.</summary>
public sealed class UIVideoResultData : UIGenericData
{
    public Video? Video { get; set; }

    public List<VideoClip> VideoClips { get; set; } = [];

    public override void LoadGameData(DAO db) { }
}
