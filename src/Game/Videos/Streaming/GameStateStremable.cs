using Clipcaster.Game.Channels;

namespace Clipcaster.Game.Videos;

/// <summary>The beginning of a live stream at one kind of place. The drone is asked what it is asked before a recording.</summary>
public sealed class GameStateStremable : GameStateCapturable
{
    /// <summary>Whether entering this state unlocks the screenplays that it offers.</summary>
    [Authored]
    bool unlockScreenplays;

    [Authored]
    public StreamingPoses streamingPoses { get; private set; } = new();

    protected override StateName Preparation => StreamingStates.Prepare;
    protected override ChannelType Channel => ChannelType.streemo;

    public override void OnEnterImpl()
    {
        if (unlockScreenplays)
            GetScreenplays().ForEach(screenplay => screenplay.Discover());
        base.OnEnterImpl();
    }
}
