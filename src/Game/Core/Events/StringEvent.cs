/*
 * Pairs an event channel with a payload of one text, which may be null.
 */
namespace Clipcaster.Game.Core;

public sealed class StringEvent : GameEvent<StringEventData>;

public sealed class StringEventData : GameEventData
{
    [Authored]
    public string? Text;

    public StringEventData() { }

    public StringEventData(string? text) => Text = text;
}
