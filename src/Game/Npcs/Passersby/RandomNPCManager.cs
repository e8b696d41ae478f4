using System.Numerics;
using Clipcaster.Engine.Navigation;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Npcs;

/// <summary>
/// Fills the streets: puts people on the free places of a scene when the player comes, and lets others enter through its exits as the
/// hours pass. Scenes and spawners get their extras here too. How many come is in the file of each place in "Scenes".
/// How many a place holds stands in its own file, such as Scenes/Street_CityPort.xml.
/// </summary>
public sealed class RandomNPCManager
{
    const int ThresholdRepeatNPC = 2;

    /// <summary>Of so many who come into the street, one has not been seen there today.</summary>
    const int Newcomer = 3;

    /// <summary>How many people who have left are kept to come back later.</summary>
    const int MostResting = 8;

    readonly Predicate<WalkPoint> isDestination,
        isExit = point => point.Exists() && point.isEnterExit && point.IsAvailable,
        isEntrance,
        isPlaceToStart;
    readonly List<RandomCharacterController> people = [];
    readonly Dictionary<string, RandomCharacterController> identifierRandomKeys = [];

    /// <summary>How often each look was used, by the group of spawners that asked. The street's own people have no group.</summary>
    readonly Dictionary<string, GameObjetsCount> spawnedCount = [];

    /// <summary>How many of either sex lend their faces to those who only watch.</summary>
    const int Portrayed = 6;

    [Authored]
    Dictionary<ESex, Template> portraitBodies = [];

    /// <summary>The body that wears every look.</summary>
    [Authored]
    Template RandomNPCBase = null!;

    /// <summary>Those of the last street, who cannot have come here before the player.</summary>
    HashSet<RandomNPCDefinition> justMet = [];
    List<WalkPoint> walkpoints = [];
    int hoursCount,
        expected,
        arrivals;
    bool firstTime = true;
    bool paused;

    public RandomNPCManager()
    {
        isDestination = point => (point.isFreeForNPC || point.isEnterExit) && IsFree(point);
        isEntrance = point => point.isEnterExit && HasRoom(point);
        // Few are out in the rain, and they come from somewhere dry.
        isPlaceToStart = point => !point.isEnterExit && !(point.isForStrolls && WeatherManager.IsWet) && HasRoom(point);
    }

    /// <summary>What somebody says for whom neither they nor the place have words.</summary>
    [Authored]
    public DialogueGraph DefaultDialogue { get; private set; } = null!;

    /// <summary>Everybody who is out now.</summary>
    public IReadOnlyList<RandomCharacterController> People => people;

    RepeatedTask entering => field ??= new(NPCManager.get, LetIn());

    /// <summary>Where those who have left the street wait to come back.</summary>
    Pool pool => SimplePool.Of(RandomNPCBase);

    static GameHost Host => GameHost.Current;
    static SceneConfig? Scene => SceneManager.get.sceneConfig.OrNull();

    List<RandomNPCDefinition> Definitions =>
        field ??= [.. Host.Assets.KeysLabelled(RandomNPCDefinition.Label).Select(key => Host.Assets.Load<RandomNPCDefinition>(key)!)];

    /// <summary>Fills the scene that the player has just entered.</summary>
    public void Init()
    {
        (paused, hoursCount) = (false, 0);
        spawnedCount.Clear();
        walkpoints = Host.Scenes.FindAll<WalkPoint>().FindAll(point => point.isForNPC);
        if (walkpoints.Count == 0 || Scene is not { } scene)
            return;

        var groups = scene
            .walkpointGroups.FindAll(group => group.filter.IsValid())
            .ConvertAll(group => walkpoints.FindAll(point => group.walkPoints.Contains(point.wpName)))
            .FindAll(group => group.Count > 0);
        groups.Shuffle();
        foreach (var point in groups.Take(scene.numWalkpointGroupsEnabled).SelectMany(group => group))
            if (IsFree(point))
                SpawnOneNPCAtWalkpoint(point);
        SpawnNPCs(scene.startingRandomNPCs, isPreInit: true);
        arrivals = 0;
        if (DataManager.get.trends.GetTodayRandomNPCTrend() is not TrendName.None and var trend)
        {
            // The day's visitor comes in any weather.
            if (people.Count == 0 && Pick(point => !point.isEnterExit && HasRoom(point)) is { } place)
                SpawnOneNPCAtWalkpoint(place);
            if (people.Count > 0)
                Host.Random.Pick(people).SetTrendName(trend);
        }
    }

    /// <summary>Lends their faces to viewers and commenters.</summary>
    public void TakePortraits()
    {
        foreach (var (sex, body) in portraitBodies)
            Host.Get<Portraits>()
                .TakeStrangers(
                    sex,
                    body,
                    Definitions.Where(who => who.eSex == sex && who.Fits(0, 0, RandomNPCDressing.Casual) && who.height > 0.9f).Take(Portrayed)
                );
    }

    /// <summary>The player leaves; the people go with the place.</summary>
    public void DeInit()
    {
        paused = true;
        if (people.Count > 0)
            justMet = [.. people.Select(person => person.characterCosmetic)];
    }

    /// <summary>Clears the place of passers-by until <see cref="ResumeRandomNPC"/>, or for the rest of the visit.</summary>
    public void PauseRandomNPC()
    {
        paused = true;
        foreach (var person in people.ToArray())
            person.ForceDespawn();
    }

    /// <summary>Brings others back to their places, as many as there are when the player comes.</summary>
    public void ResumeRandomNPC()
    {
        paused = false;
        NPCManager.get.Run(Return(Scene?.startingRandomNPCs ?? 0));

        IEnumerator<Wait?> Return(int count)
        {
            for (; count > 0 && !paused; count--)
            {
                SpawnNPCs(1, isPreInit: true);
                yield return null;
            }
        }
    }

    /// <param name="isPreInit">They are there already; otherwise they come in through an exit, as far as the place has room.</param>
    public void SpawnNPCs(int count, bool isPreInit)
    {
        for (int i = 0; i < count && (isPreInit || people.Count < Scene?.maxRandomNPCs); i++)
            if (Pick(isPreInit ? isPlaceToStart : isEntrance) is { } point)
                SpawnOneNPCAtWalkpoint(point);
    }

    /// <summary>Somebody of this kind, the rarest within the group that asks. A filter without a value allows all.</summary>
    public RandomNPCDefinition? GetValidCosmetic(ESex sex, RandomNPCAge age, RandomNPCDressing dresses, string? groupId = null) =>
        Choose(Definitions.FindAll(who => who.Fits(sex, age, dresses) && (who.IsUp || age == RandomNPCAge.Kid)), groupId ?? "", allowTwins: true);

    /// <summary>The look of somebody like this in other clothes.</summary>
    public RandomNPCDefinition? GetCosmeticDress(RandomNPCDefinition current, RandomNPCDressing dresses) =>
        Definitions.Find(who => who.Fits(current.eSex, current.randomNPCAge, dresses));

    /// <summary>Makes an extra, who stands there until told otherwise.</summary>
    public RandomCharacterController? SpawnOneRandomCharacter(Vector3 position, Quaternion rotation, RandomNPCDefinition? cosmetic, bool placeOnNavmesh)
    {
        if (cosmetic == null)
            return null;
        if (placeOnNavmesh && NavigationWorld.SamplePosition(position, 1, out var ground))
            position = ground.Position;
        else if (placeOnNavmesh)
            Log.Error($"No found navmesh position at {position}");
        var person = Make(cosmetic);
        person.Init(position, rotation, cosmetic);
        return person;
    }

    /// <summary>Gives an extra a name by which scenes find them.</summary>
    public void RegisterRandomNPC(string key, RandomCharacterController controller) => identifierRandomKeys[key] = controller;

    public void RemoveRandomNPC(string key) => identifierRandomKeys.Remove(key);

    public RandomCharacterController? GetRandomNPC(string key) => identifierRandomKeys.GetValueOrDefault(key).OrNull();

    public WalkPoint? GetRandomFreeWalkPoint() => Pick(isDestination);

    /// <summary>Several people may leave by the same way.</summary>
    public WalkPoint? GetRandomExitWalkPoint() => Pick(isExit);

    /// <summary>Some come out every few hours of the clock, though not at the first that a game hears of.</summary>
    public void OnHourTime()
    {
        bool skips = paused || firstTime;
        firstTime &= paused;
        if (skips || Scene is not { eachHours: > 0 } scene || ++hoursCount < scene.eachHours)
            return;
        hoursCount = 0;
        expected = scene.newRandomNPCs;
        entering.Start();
    }

    internal void Remove(RandomCharacterController person) => people.Remove(person);

    /// <summary>Keeps somebody who has left the street, since anybody new would have to be made.</summary>
    internal void LetRest(RandomCharacterController person)
    {
        people.Remove(person);
        SimplePool.Despawn(person);
        if (pool.Inactive.Count > MostResting)
            pool.Inactive[0].Object.Destroy();
    }

    /// <summary>One in a frame, since making a person takes more than all else that a full hour brings.</summary>
    IEnumerable<Wait?> LetIn()
    {
        for (; expected > 0 && !paused; expected--)
        {
            SpawnNPCs(1, isPreInit: false);
            yield return null;
        }
    }

    /// <summary>Whether the place is open and nobody has it or heads for it.</summary>
    bool IsFree(WalkPoint point)
    {
        foreach (var person in people)
            if (person.finalWalkpoint == point)
                return false;
        return point.Exists() && point.IsAvailable && !point.IsOccupied && !point.IsStoryNPCTarget;
    }

    bool HasRoom(WalkPoint point) => point.positionAnchor != null && IsFree(point) && !IsCrowded(point.Object.Position);

    /// <summary>True if the player or a passer-by stands within 1 m, so that a new one would overlap.</summary>
    bool IsCrowded(Vector3 place)
    {
        foreach (var person in people)
            if (IsNear(person.Object, place))
                return true;
        return IsNear(PlayerManager.get.Player, place);

        static bool IsNear(SceneObject? body, Vector3 place) => body.Exists() && Vector3.Distance(body.Position, place) < 1;
    }

    void SpawnOneNPCAtWalkpoint(WalkPoint point)
    {
        // The one who left first is back first.
        bool mayReturn = ++arrivals % Newcomer != 0;
        var resting = pool.Inactive;
        for (int i = 0; mayReturn && i < resting.Count; i++)
            if (resting[i] is RandomCharacterController person && person.characterCosmetic.CanUseWalkPoint(point))
            {
                pool.Take(person, point.Object.Position, point.Object.Rotation);
                people.Add(person);
                person.ComeOut(point);
                return;
            }
        LetNewcomerIn(point);
    }

    void LetNewcomerIn(WalkPoint point)
    {
        if (Choose(Definitions.FindAll(who => who.CanUseWalkPoint(point)), "", allowTwins: false) is { } who)
            Make(who).Init(point, who);
    }

    RandomCharacterController Make(RandomNPCDefinition who)
    {
        var person = (RandomCharacterController)pool.Make(Vector3.Zero, Quaternion.Identity);
        person.Object.Name = who.Name;
        people.Add(person);
        return person;
    }

    /// <summary>
    /// Nobody is in two places at once, nor in two streets in a row, as long as there are others. Whoever is dressed like somebody
    /// there, or like the player, stays away too.
    /// </summary>
    RandomNPCDefinition? Choose(List<RandomNPCDefinition> fitting, string group, bool allowTwins)
    {
        var absent = fitting.FindAll(who => !people.Concat(pool.Inactive.Cast<RandomCharacterController>()).Any(person => person.characterCosmetic == who));
        var fresh = absent.FindAll(who => !justMet.Contains(who));
        if (!spawnedCount.TryGetValue(group, out var counter))
            spawnedCount[group] = counter = new GameObjetsCount(group == "" ? ThresholdRepeatNPC : 0);
        var candidates =
            fresh.Count > 0 ? fresh
            : absent.Count > 0 || !allowTwins ? absent
            : fitting;
        var worn = people.Select(person => person.characterCosmetic.Attire).Append(Attire.OfPlayer).OfType<Attire>().ToList();
        var distinct = candidates.FindAll(who => who.Attire is not { } own || !worn.Exists(own.Resembles));
        return counter.Choose(distinct.Count > 0 ? distinct : candidates);
    }

    WalkPoint? Pick(Predicate<WalkPoint> condition) => Host.Random.PickWhere(walkpoints, condition);
}
