using Clipcaster.Engine.Assets;

namespace Clipcaster.Game.Core.Events;

public sealed class StringEvent : GameEvent<StringEventData>;

public sealed class StringEventData : GameEventData
{
    [Authored]
    public string? Text;

    public StringEventData() { }

    public StringEventData(string? text)
    {
        Text = text;
    }
}
