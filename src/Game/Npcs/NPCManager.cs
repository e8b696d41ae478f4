namespace Clipcaster.Game.Npcs;

/// <summary>Knows who is in the scene.</summary>
public sealed class NPCManager : ManagerSingleton<NPCManager>
{
    [Authored]
    public RandomNPCManager randomNPCManager { get; private set; } = new();

    /// <summary>The characters of the story who are here.</summary>
    public IReadOnlyList<StoryNPCController> StoryNPCs => Host.Get<StoryNPCs>().Present;

    public StoryNPCController? GetStoryNPCByID(ClipcasterID id) => StoryNPCs.FirstOrDefault(npc => npc.id == id);

    public override void FinishInit(Action? _onFinished)
    {
        TimeManager.get.OrNull()?.GetTimeEvent(TimeManager.ETimeEvent.Hour)?.AddListener(randomNPCManager);
        randomNPCManager.Init();
        _onFinished?.Invoke();
    }

    protected override void WhenDestroyed()
    {
        TimeManager.get.OrNull()?.GetTimeEvent(TimeManager.ETimeEvent.Hour)?.RemoveListener(randomNPCManager);
        base.WhenDestroyed();
    }
}
