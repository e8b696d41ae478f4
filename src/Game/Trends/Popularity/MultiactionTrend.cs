namespace Clipcaster.Game.Trends;

/// <summary>Keeps count of which of several things have happened since a stream began.</summary>
public sealed class MultiactionTrend : Component, IGameEventListener
{
    public sealed class TriggerActionByEvent
    {
        [Authored]
        public GameEvent? gameEvent;
    }

    [Authored]
    public TrendName trend { get; private set; }

    [Authored]
    List<TriggerActionByEvent> actions = [];

    [Authored]
    GameEvent? onStreamingStartedEvent;

    /// <summary>One for each action.</summary>
    public bool[] completedActions { get; private set; } = [];

    IEnumerable<GameEvent> Events => actions.Select(action => action.gameEvent).Append(onStreamingStartedEvent).OfType<GameEvent>();

    public void OnBroadcast(GameEventData data)
    {
        bool begins = data.GetEvent() == onStreamingStartedEvent;
        for (int i = 0; i < completedActions.Length; i++)
            completedActions[i] = !begins && (completedActions[i] || actions[i].gameEvent == data.GetEvent());
    }

    public string? GetObjectName() => Name;

    protected override void WhenStarted() => completedActions = new bool[actions.Count];

    protected override void WhenEnabled()
    {
        foreach (var heard in Events)
            heard.AddListener(this);
    }

    protected override void WhenDisabled()
    {
        foreach (var heard in Events)
            heard.RemoveListener(this);
    }
}
