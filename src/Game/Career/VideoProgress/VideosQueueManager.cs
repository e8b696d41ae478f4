using Clipcaster.Game.Channels;

namespace Clipcaster.Game.Career;

/// <summary>Lets published videos earn views, followers and money.</summary>
/// <remarks>Not built yet: it answers as in a new game.</remarks>
public sealed class VideosQueueManager
{
    /// <summary>For the recording states, when the first card is dealt.</summary>
    [Authored]
    public GenericEvent? videoStartRecording { get; private set; }

    public void Init(DAO db, Channel? channel, SaveGame saveGame) { }

    public void UpdateVideos(float currentTime) { }
}
