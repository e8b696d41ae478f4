/*
 * Carries a progress value with an event, whose data type is named by GetDataType.
 */
namespace Clipcaster.Game.Career;

public sealed class ProgressEvent : GameEvent
{
    public override Type? GetDataType() => typeof(ProgressEventData);
}

public sealed class ProgressEventData : GameEventData
{
    [Authored]
    public float _value;

    public float Progress
    {
        get => _value;
        // Keeps the value from 0 to 1: 1.4 is stored as 1.
        set => _value = Math.Clamp(value, 0, 1);
    }
}
