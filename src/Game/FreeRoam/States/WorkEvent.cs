namespace Clipcaster.Game.FreeRoam;

public sealed class WorkEvent : GameEvent<WorkEventData>;

public sealed class WorkEventData : GameEventData
{
    [Authored]
    public float _progress;

    public float Progress
    {
        get => _progress;
        set => _progress = Math.Clamp(value, 0, 1);
    }
}
