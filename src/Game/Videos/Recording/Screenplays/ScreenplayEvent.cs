namespace Clipcaster.Game.Videos;

public sealed class ScreenplayEvent : GameEvent<ScreenplayEventData>;

public sealed class ScreenplayEventData : GameEventData
{
    [Authored]
    public Screenplay? screenplay;
}
