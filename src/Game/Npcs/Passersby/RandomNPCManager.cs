using Clipcaster.Game.World;

namespace Clipcaster.Game.Npcs;

/// <summary>
/// Fills the streets: puts people on the free places of a scene when the player comes, and lets others enter through its
/// exits as the hours pass.
/// </summary>
public sealed class RandomNPCManager : IGameEventListener
{
    /// <summary>The person below whom every cosmetic is worn.</summary>
    [Authored]
    Template? RandomNPCBase;

    readonly List<RandomCharacterController> people = [];
    readonly Dictionary<RandomNPCDefinition, int> spawnedCount = [];
    List<RandomNPCDefinition> definitions = [];
    List<WalkPoint> walkpoints = [];
    int hoursCount;

    static GameHost Host => GameHost.Current;

    static SceneConfig? Scene => SceneManager.get.OrNull()?.sceneConfig.OrNull();

    /// <summary>Everybody who is out now.</summary>
    public IReadOnlyList<RandomCharacterController> People => people;

    /// <summary>Fills the scene that the player has just entered.</summary>
    public void Init()
    {
        people.Clear();
        spawnedCount.Clear();
        hoursCount = 0;
        walkpoints = Host.Scenes.FindAll<WalkPoint>().FindAll(point => point.isForNPC);
        if (walkpoints.Count == 0 || Scene is not { } scene)
            return;
        if (definitions.Count == 0)
            definitions =
            [
                .. Host.Assets.KeysLabelled(RandomNPCDefinition.Label).Select(key => Host.Assets.Load<RandomNPCDefinition>(key)).OfType<RandomNPCDefinition>(),
            ];
        var groups = scene.walkpointGroups.ToList();
        groups.Shuffle();
        foreach (var group in groups.Take(scene.numWalkpointGroupsEnabled))
        foreach (var name in group.walkPoints)
            if (walkpoints.Find(point => point.Name == name.ToString()) is { } point && IsFree(point))
                Spawn(point);
        SpawnNPCs(scene.startingRandomNPCs, isPreInit: true);
    }

    /// <param name="isPreInit">They are there already; otherwise they come in through an exit.</param>
    public void SpawnNPCs(int count, bool isPreInit)
    {
        for (int i = 0; i < count; i++)
            if (Pick(point => point.isEnterExit != isPreInit && point.positionAnchor != null && IsFree(point) && !IsCrowded(point)) is { } point)
                Spawn(point);
    }

    public WalkPoint? GetRandomFreeWalkPoint() => Pick(point => (point.isFreeForNPC || point.isEnterExit) && IsFree(point));

    /// <summary>Several people may leave by the same way.</summary>
    public WalkPoint? GetRandomExitWalkPoint() => Pick(point => point.isEnterExit && point.IsAvailable);

    /// <summary>Whether the place is open and nobody has it or heads for it.</summary>
    public bool IsFree(WalkPoint point) =>
        point.IsAvailable && !point.IsOccupied && !point.IsStoryNPCTarget && !people.Exists(person => person.finalWalkpoint == point);

    public void Remove(RandomCharacterController person) => people.Remove(person);

    /// <summary>Every hour of the clock some come out, up to what the scene has room for.</summary>
    public void OnBroadcast(GameEventData data)
    {
        if (Scene is not { eachHours: > 0 } scene || ++hoursCount < scene.eachHours)
            return;
        hoursCount = 0;
        SpawnNPCs(Math.Min(scene.newRandomNPCs, scene.maxRandomNPCs - people.Count), isPreInit: false);
    }

    public string GetObjectName() => "NPCManager.RandomNPCManager";

    /// <summary>Whoever comes in does not come out of somebody else.</summary>
    bool IsCrowded(WalkPoint point) => people.Exists(person => (person.Object.Position - point.Object.Position).Length() < 1);

    void Spawn(WalkPoint point)
    {
        if (Choose(point) is not { } who || RandomNPCBase?.Instantiate<RandomCharacterController>() is not { } person)
            return;
        spawnedCount[who] = spawnedCount.GetValueOrDefault(who) + 1;
        person.Object.Name = who.Name;
        people.Add(person);
        person.Init(this, point, who);
    }

    /// <summary>Nobody is in two places at once; of the others, who has been seen least.</summary>
    RandomNPCDefinition? Choose(WalkPoint point)
    {
        var fitting = definitions.FindAll(who => who.CanUseWalkPoint(point) && !people.Exists(person => person.definition == who));
        fitting.Shuffle();
        return fitting.MinBy(who => spawnedCount.GetValueOrDefault(who));
    }

    WalkPoint? Pick(Predicate<WalkPoint> condition)
    {
        var fitting = walkpoints.FindAll(point => point.Exists() && condition(point));
        return fitting.Count == 0 ? null : Host.Random.Pick(fitting);
    }
}
