namespace Clipcaster.Game.Missions;

/// <summary>Something in a place that is there for a mission, also if that opens or goes on while the player is in the place.</summary>
public abstract class MissionFollower : QuorelInitializer, IGameEventListener
{
    static GameEvent?[] News => MissionManager.get.OrNull() is { } missions ? [missions.newMissionStartedEvent, missions.updatedMissionEvent] : [];

    public void OnBroadcast(GameEventData data) => WhenMissionGoesOn();

    protected abstract void WhenMissionGoesOn();

    protected override void InitImpl() => Array.ForEach(News, news => news?.AddListener(this));

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        Array.ForEach(News, news => news?.RemoveListener(this));
    }
}
