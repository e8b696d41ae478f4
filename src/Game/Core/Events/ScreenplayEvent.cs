/*
 * Pairs an event channel with a payload naming one authored screenplay, which may be null.
 */
using Clipcaster.Engine.Assets;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Core.Events;

public sealed class ScreenplayEvent : GameEvent<ScreenplayEventData>;

public sealed class ScreenplayEventData : GameEventData
{
    [Authored]
    public Screenplay? screenplay;
}
