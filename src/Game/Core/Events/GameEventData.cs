using System.Reflection;

namespace Clipcaster.Game.Core;

/// <summary>What a broadcast carries. Its public fields are also read by name, so their names are a promise.</summary>
public class GameEventData
{
    GameEvent? _event;

    /// <summary>The channel this was last delivered on.</summary>
    public GameEvent? GetEvent() => _event;

    public void SetEvent(GameEvent? _ev) => _event = _ev;

    /// <summary>The value of the public field of this name; null when there is none.</summary>
    public object? GetValue(string field) => GetType().GetField(field, BindingFlags.Public | BindingFlags.Instance)?.GetValue(this);
}
