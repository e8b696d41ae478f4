using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Navigation;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Npcs;

/// <summary>A happening: things and people that are added to a place while its conditions hold, such as a festival.</summary>
public sealed class HappnConfig : DataAsset
{
    /// <summary>Seconds in which its things come up before the player's eyes.</summary>
    const float Growth = 0.45f;

    /// <summary>Seconds for which its things wait until nobody stands in their place.</summary>
    const float Patience = 6;

    /// <summary>Seconds in which its people have gone before the things go.</summary>
    const float Farewell = 1.6f;

    /// <summary>Where the guests would be without a spot of their own, and from where they set out when it is over.</summary>
    [Authored]
    WalkPointName meetingPoint = new();

    /// <summary>What is added to the place.</summary>
    [Authored]
    Template? asset;

    /// <summary>The song that is played instead of the usual ones.</summary>
    [Authored]
    public NamedAudio? music { get; private set; }

    /// <summary>Runs while it is on, and prepares its day in the night before.</summary>
    [Authored]
    public VisualLogic? logic { get; private set; }

    /// <summary>Where it happens; without a place, wherever it is listed or shown.</summary>
    [Authored]
    public SceneType scene { get; private set; }

    /// <summary>All must behave as asked. They are given the time, the place and the happening.</summary>
    [Authored]
    public CustomCondition[] Filters { get; private set; } = [];

    /// <summary>A happening that ends this one while it is on.</summary>
    [Authored]
    HappnConfig? givesWayTo;

    /// <summary>The town's people who come to it, wherever else their day would have them.</summary>
    [Authored]
    public List<ClipcasterID> guests { get; private set; } = [];

    /// <summary>Whether it is a festival. Nobody goes on a date in the middle of one.</summary>
    [Authored]
    public bool isFestival { get; private set; }

    /// <summary>The trend by whose name the morning announces a festival.</summary>
    [Authored]
    public TrendName trend { get; private set; }

    /// <summary>What the drone says the first time each day that the player comes upon it.</summary>
    [Authored]
    LocaleKey? remark;

    /// <summary>In the calendar of surprises: it has no days of its own and comes when the town has been quiet for some.</summary>
    [Authored]
    public bool waitsForQuiet { get; private set; }

    /// <summary>The clock stands while it is on.</summary>
    [Authored]
    public bool stopTime { get; private set; }

    /// <summary>Seen and heard in its place instead of the day's weather. It harms no drone and changes nobody's routine.</summary>
    [Authored]
    public Weather? weather { get; private set; }

    /// <summary>Makes a trend popular from the morning of each day on which it happens.</summary>
    [Authored]
    public TrendQuality? trendQuality { get; private set; }

    /// <summary>The entry that takes the place of a guest's routine.</summary>
    public PathCalendar Visit => field ??= new(meetingPoint);

    [Provides]
    IEnumerable<Haunt> Haunts => guests.Select(guest => new Haunt(guest, meetingPoint));

    /// <summary>Whether it begins and ends at an hour of the clock.</summary>
    public bool HasHours => Array.Exists(Filters, filter => filter is CustomConditionTimeFrame);

    /// <summary>The objects that this copy has added to the place.</summary>
    public SceneObject? Instance { get; private set; }

    /// <summary>Adds a copy of a happening to the player's place, whatever its conditions say. One that fails is logged.</summary>
    public static void CreateHappn(HappnConfig happn) => GameHost.Current.Guard(() => HappnManager.get.Add((HappnConfig)happn.Copy()), happn);

    public bool IsValid(GameDateTime time, SceneType place)
    {
        if (scene != SceneType.None && scene != place)
            return false;
        if (givesWayTo?.IsValid(time, place) == true)
            return false;
        object[] context = [time, place, this];
        return Array.TrueForAll(Filters, condition => condition.IsValid(context) == condition.Valid);
    }

    /// <summary>Whether the clock allows it, whatever else it waits for. The whole town asks at every hour, so this makes no garbage.</summary>
    public bool IsInTime(GameDateTime time)
    {
        foreach (var filter in Filters)
            if (filter is CustomConditionTimeFrame frame && frame.Time.IsActiveIn(time) != frame.Valid)
                return false;
        return true;
    }

    /// <summary>Whether its guests are on their way to it then. Like <see cref="IsInTime"/>, this makes no garbage.</summary>
    public bool HasGuestsAt(GameDateTime time) =>
        IsInTime(time)
        && Array.TrueForAll(Filters, static filter => filter is CustomConditionTimeFrame || filter.IsValid([]) == filter.Valid)
        && givesWayTo?.HasGuestsAt(time) != true;

    /// <summary>The same as <see cref="IsValid"/> without garbage, where only the clock has a say.</summary>
    internal bool IsStillOn(GameDateTime time, SceneType place) =>
        IsInTime(time) && ((givesWayTo == null && Array.TrueForAll(Filters, filter => filter is CustomConditionTimeFrame)) || IsValid(time, place));

    /// <summary>Whether it is on at some hour of this day.</summary>
    public bool HappensOn(int day, SceneType place)
    {
        int hours = TimeManager.get.HoursPerDay;
        return Enumerable.Range(0, TimeManager.get.HourDayEnds).Any(hour => IsValid(new GameDateTime(day + (hour + 0.5) / hours), place));
    }

    /// <summary>Sets up the day on which it happens.</summary>
    internal void Prepare()
    {
        trendQuality?.ApplyQuality();
        logic?.InitHappnHandle();
    }

    internal void Begin()
    {
        Instance = asset?.Instantiate() ?? new SceneObject(Name);
        if (logic != null)
            Instance.Add(new VisualLogicListener { logic = logic });
        if (!QuorelController.IsLoading)
            HappnManager.get.Run(SetUp(Instance));
        if (remark != null)
            DroneRemarks.Announce(Name, remark);
        SoundManager.get.FollowPlace();
    }

    /// <summary>Its hour is over, and the player is there: the people leave first, and whoever sits on a chair of it gets up.</summary>
    internal void End()
    {
        if (Instance.OrNull() is not { } things)
            return;
        foreach (var place in things.GetAllInChildren<NPCSpawner>())
            place.Dismiss();
        if (things.GetAllInChildren<PositionAnchor>().Exists(seat => seat.IsOccupiedBy(PlayerManager.get.Player)))
            (GameStateManager.get.currentState as GameStatePositionAnchor)?.GetUp();
        HappnManager.get.CallLater(Farewell, Destroy);
    }

    /// <summary>What stands on the ground comes up from it once nobody stands there, and is in nobody's way until then.</summary>
    static IEnumerator<Wait?> SetUp(SceneObject things)
    {
        var hurdles = things.GetAllInChildren<NavObstacle>();
        hurdles.ForEach(hurdle => hurdle.Enabled = false);
        // Found now, since nothing can be measured once the things are small.
        var places = hurdles.ConvertAll(PlaceOf);
        var inTheWay = NPCManager.get.randomNPC.People.Where(person => places.Exists(takes => takes(person.Object.Position))).ToList();
        inTheWay.ForEach(person => person.GoHome());
        var sizes = things.Children.Where(thing => thing.GetInChildren<NPCSpawner>() == null).ToDictionary(thing => thing, thing => thing.LocalScale);
        foreach (var thing in sizes.Keys)
            thing.LocalScale *= 0.01f;
        for (float waited = 0; waited < Patience && inTheWay.Exists(StandsThere); waited += GameHost.Current.Clock.Delta)
            yield return null;
        if (!things.Exists())
            yield break;
        foreach (var (thing, size) in sizes)
            thing.OrNull()?.ScaleTo(size, Growth);
        yield return Wait.Seconds(Growth + 0.1f);
        hurdles.ForEach(hurdle => hurdle.OrNull()?.Enabled = true);

        bool StandsThere(RandomCharacterController person) => person.Exists() && places.Exists(takes => takes(person.Object.Position));
    }

    /// <summary>Tells of a point whether somebody there would stand in the thing.</summary>
    static Predicate<Vector3> PlaceOf(NavObstacle hurdle)
    {
        const float Elbowroom = 0.3f;
        Matrix4x4.Invert(hurdle.Object.World, out var toHurdle);
        var half = hurdle.Radius > 0 ? new Vector3(hurdle.Radius) : hurdle.Size / 2;
        return point =>
        {
            var way = Vector3.Abs(Vector3.Transform(point, toHurdle) - hurdle.Centre);
            return way.X < half.X + Elbowroom && way.Z < half.Z + Elbowroom;
        };
    }

    protected override void WhenDestroyed()
    {
        Instance.OrNull()?.Destroy();
        SoundManager.get.OrNull()?.FollowPlace();
    }
}
