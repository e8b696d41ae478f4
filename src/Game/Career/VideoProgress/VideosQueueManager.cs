using Clipcaster.Game.Channels;

namespace Clipcaster.Game.Career;

/// <summary>Lets published videos earn views, followers and money.</summary>
/// <remarks>Not built yet: it answers as in a new game.</remarks>
public sealed class VideosQueueManager
{
    public void Init(DAO db, Channel? channel, SaveGame saveGame) { }

    public void UpdateVideos(float currentTime) { }
}
