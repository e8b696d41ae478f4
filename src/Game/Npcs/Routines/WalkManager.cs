using System.Numerics;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Missions;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Npcs;

/// <summary>
/// Leads a character of the story through their day. Every hour it asks their routine where they should be and sets them
/// on their way: in sight where the way leads through the player's place, as a mere number everywhere else.
/// </summary>
public sealed partial class WalkManager : Component, IGameEventListener
{
    /// <summary>The length in game hours that no way through the town exceeds.</summary>
    const float LongestWay = 2.5f;

    /// <summary>Where a housemate is at home, and the doors that lead there.</summary>
    [Authored]
    WalkPointName insideHomeWP = new(),
        outsideHomeCityCenter = new(),
        outsideHomeCityHall = new(),
        outisdeHomeCityPort = new();

    [Authored]
    TimeEvent _eventHour = null!;

    [Authored]
    GenericEvent _eventPreSceneChanged = null!,
        _eventPostSceneChanged = null!;

    /// <summary>The way of the hour, which is laid anew for the next.</summary>
    readonly WalkRoutine way = new(new PathData(new WalkPointName()));
    readonly RepeatedTask hour;

    /// <summary>For each place where a weekday would have them later in the day, whether they come there today.</summary>
    readonly Dictionary<SceneType, bool> laterToday = new(8);
    readonly GameDateTime laterHour = new();
    IStoryNPCWalkable _walkable = null!;
    PathCalendar? _activeCalendar;

    /// <summary>None while the character is at the place of their entry.</summary>
    WalkRoutine? _activeRoutine;

    /// <summary>Where a hidden character is kept.</summary>
    Vector3 _defaultPosition;

    /// <summary>The time of the last full hour that was announced, in game days.</summary>
    float lastHour;

    /// <summary>The clock has leapt over the time that the present way takes, so it is only walked for the player's eyes.</summary>
    bool isOverdue;

    /// <summary>When the player came to this place, in game days.</summary>
    float arrival;

    /// <summary>Set while a place is loading, and until the first one has loaded.</summary>
    bool _isLoadingScene = true;

    public WalkManager() => (order, hour) = (new(this), new(this, UpdateHourInTurn()));

    /// <summary>Where the character is, or heads to at this hour.</summary>
    public WalkPointName? Destination => _activeCalendar?.WalkPoint;

    /// <summary>Where an ordinary weekday would have them at this hour, whatever rain, Sunday or a job makes of today.</summary>
    public SceneType UsualScene { get; private set; }

    /// <summary>Whether the player came here less than an hour ago. Nobody waits for one who merely spends the day in the same street.</summary>
    public bool HasPlayerJustCome => (TimeManager.get.Time.Value - arrival) * TimeManager.get.HoursPerDay < 1;

    static SceneType CurrentScene => SceneManager.get.currentScene;

    bool IsCollaborator => DataManager.get.db.Clipcaster.IsCollaborator(_walkable.ClipcasterId);

    WalkPointName? HomeDoor =>
        DataManager.get.saveGame.current_town switch
        {
            Town.Center => outsideHomeCityCenter,
            Town.Port => outisdeHomeCityPort,
            Town.CityHall => outsideHomeCityHall,
            _ => null,
        };

    /// <summary>Binds the walker to its character, who stays hidden until a place is ready.</summary>
    public void Initialize(IStoryNPCWalkable walkable)
    {
        (_walkable, _defaultPosition) = (walkable, Object.Position);
        // Whoever comes back has missed no hour: people walk to work as for those who play on.
        lastHour = TimeManager.get.Time.Value;
        _agent = Get<AICharacterControl>()!;
        _agent.Init();
        _defaultMoveSpeed = _agent.agent!.Speed;
        _activeCalendar = GetActiveCalendar();
        LookAhead();
        HideNPC(immediately: true);
    }

    /// <summary>Whether rain or a Sunday will keep them from a place where they would be later in the day.</summary>
    public bool StaysAwayFrom(SceneType place) => laterToday.TryGetValue(place, out bool comes) && !comes;

    /// <summary>Whether they were about today, and will be at home in an hour and for the rest of the day.</summary>
    public bool HasGoneIn
    {
        get
        {
            var clock = TimeManager.get;
            bool wasAbout = false;
            for (int hour = 0; hour < clock.HoursPerDay; hour++)
            {
                laterHour.realTimeValue = Math.Floor(clock.Time.realTimeValue) + (double)hour / clock.HoursPerDay;
                bool isAbout = PlaceOf(GetActiveCalendar(laterHour, IsCollaborator, onlyDefault: false)?.WalkPoint) != SceneType.None;
                if (isAbout && hour > clock.Time.Hour)
                    return false;
                wasAbout |= isAbout;
            }
            return wasAbout;
        }
    }

    /// <summary>What the character does at this hour; none if no routine says.</summary>
    public PathCalendar? GetActiveCalendar() => GetActiveCalendar(IsCollaborator, onlyDefault: false);

    public PathCalendar? GetDefaultCalendar() => GetActiveCalendar(IsCollaborator, onlyDefault: true);

    public PathCalendar? GetActiveCalendar(bool isCollaborator, bool onlyDefault) => GetActiveCalendar(TimeManager.get.Time, isCollaborator, onlyDefault);

    PathCalendar? GetActiveCalendar(GameDateTime time, bool isCollaborator, bool onlyDefault)
    {
        if (!onlyDefault && HappnManager.get.FindVisit(_walkable.ClipcasterId, time) is { } visit)
            return visit;
        var (relation, housemate) = (_walkable.GetRelationLevel(), _walkable.IsLivingWithPlayer());
        var routines = _walkable.PathCalendars;
        StoryNPCPathCalendar? highest = null,
            fallback = null;
        PathCalendar? entry = null;
        // Everybody asks at every full hour, so this makes no garbage.
        for (int i = 0; i < routines.Count; i++)
        {
            var routine = routines[i];
            if (!routine.IsActiveCalendar(time, relation, isCollaborator, housemate))
                continue;
            if (routine.DefaultCalendar is not null && !(routine.Priority <= fallback?.Priority))
                fallback = routine;
            if (
                !onlyDefault
                && !(routine.Priority <= highest?.Priority)
                && routine.GetCurrentCalendar(time, relation) is { } current
                && !(routine.onlyWhenFree && IsAwaited)
                && !(routine.Priority > 0 && PlaceOf(current.WalkPoint) == SceneType.None && IsAwaitedIn(FindUsualScene(time)))
            )
                (highest, entry) = (routine, current);
        }
        // Whoever lives with the player has no other home to go to.
        return entry is null || (housemate && PlaceOf(entry.WalkPoint) == SceneType.None) ? fallback?.DefaultCalendar : entry;
    }

    bool IsAwaited
    {
        get
        {
            var missions = MissionManager.get.Opened;
            for (int i = 0; i < missions.Count; i++)
                if (missions[i].CurrentPerson == _walkable.ClipcasterId)
                    return true;
            return false;
        }
    }

    /// <summary>Whether a mission says that they are there. Then they go out in the rain, too.</summary>
    bool IsAwaitedIn(SceneType place)
    {
        var missions = MissionManager.get.Opened;
        for (int i = 0; i < missions.Count; i++)
            if (missions[i].CurrentPerson == _walkable.ClipcasterId && MissionPlaces.SceneOf(missions[i].CurrentSpot) == place)
                return true;
        return false;
    }

    void LookAhead()
    {
        var clock = TimeManager.get;
        UsualScene = FindUsualScene(clock.Time);
        laterToday.Clear();
        for (int hours = 1; clock.Time.Hour + hours < clock.HoursPerDay; hours++)
        {
            laterHour.realTimeValue = clock.Time.realTimeValue + (double)hours / clock.HoursPerDay;
            if (FindUsualScene(laterHour) is not SceneType.None and var place && !laterToday.ContainsKey(place))
                laterToday[place] = GetActiveCalendar(laterHour, IsCollaborator, onlyDefault: false)?.WalkPoint.WalkPointScene == place;
        }
    }

    SceneType FindUsualScene(GameDateTime time)
    {
        var relation = _walkable.GetRelationLevel();
        var routines = _walkable.PathCalendars;
        for (int i = 0; i < routines.Count; i++)
            if (routines[i] is { Priority: 0 } weekday && weekday.IsActiveCalendar(time, relation, isCollaborator: false, isLivingWithPlayer: false))
                if (weekday.GetCurrentCalendar(time, relation) is { } entry)
                    return entry.WalkPoint.WalkPointScene;
        return SceneType.None;
    }

    /// <summary>Where they will be, or head to, in so many hours.</summary>
    public SceneType GetSceneIn(float hours)
    {
        var clock = TimeManager.get;
        laterHour.realTimeValue = clock.Time.realTimeValue + (double)hours / clock.HoursPerDay;
        return PlaceOf(GetActiveCalendar(laterHour, IsCollaborator, onlyDefault: false)?.WalkPoint);
    }

    public WalkPointName? GetCurrentWalkPointName() => _activeRoutine?.Current ?? Destination;

    /// <summary>Where the player can find the character: here, if they are in sight, whatever their day says; nowhere for one who is at home.</summary>
    public SceneType GetScene() => IsShown ? CurrentScene : _activeRoutine?.Section.scene ?? GetSceneOfDestination();

    /// <summary>Where they can be found once they have arrived. The player's home is a place too.</summary>
    public SceneType GetSceneOfDestination() => PlaceOf(Destination);

    /// <summary>Where the player finds whoever stays at this walk point; nowhere if that is their home.</summary>
    SceneType PlaceOf(WalkPointName? point) => point != null && (point == insideHomeWP || !point.IsHome) ? point.WalkPointScene : SceneType.None;

    public bool IsInScene(SceneType scene) => (_activeRoutine?.Section.scene ?? Destination?.WalkPointScene) == scene;

    public bool IsFollowingPath() => _activeRoutine != null;

    /// <summary>The walk point of this name, if it is in the player's place.</summary>
    public WalkPoint? GetWalkpoint(WalkPointName? name)
    {
        if (name?.WalkPointScene != CurrentScene)
            return null;
        var point = ScenePaths.get!.GetWalkPoint(name);
        // Behind a door the old place is gone a moment before the new one is known.
        if (point == null && SceneManager.get.sceneConfig.Exists() && !QuorelController.IsLoading)
            Log.Error($"{Name} No found WalkPoint for \"{name}\"", this);
        return point;
    }

    public void OnBroadcast(GameEventData data)
    {
        var heard = data.GetEvent();
        if (heard == _eventPreSceneChanged)
            _isLoadingScene = true;
        else if (heard == _eventPostSceneChanged)
            OnPostScene();
        else if (!hour.IsRunning)
            hour.Start();
    }

    public string GetObjectName() => Name + "_WalkManager";

    protected override void WhenEnabled()
    {
        _eventHour.AddListener(this);
        _eventPreSceneChanged.AddListener(this);
        _eventPostSceneChanged.AddListener(this);
    }

    protected override void WhenDisabled()
    {
        _eventHour.RemoveListener(this);
        _eventPreSceneChanged.RemoveListener(this);
        _eventPostSceneChanged.RemoveListener(this);
    }

    /// <summary>Each character has a frame of their own, so that the ways are not all searched in one.</summary>
    IEnumerable<Wait?> UpdateHourInTurn()
    {
        isOverdue = HasClockLeapt();
        for (int frame = 1; frame < (int)_walkable.ClipcasterId; frame++)
            yield return Wait.EndOfFrame;
        // Whoever a mission has sent to them is not left standing at the stroke of the hour.
        while (Get<InteractiveSpot>() is { IsSought: true } spot && (spot.IsOffered || WouldLeavePlayer))
            yield return Wait.EndOfFrame;
        // The clock may also leap while this person waits for their turn.
        isOverdue |= HasClockLeapt();
        var start = GetCurrentWalkPointName();
        if (TakeActiveEntry())
            SetOut(start);
        // Whoever a festival holds here has arrived, and sets out from here when it is over.
        if (IsLocked && IsShown && Destination?.WalkPointScene == CurrentScene)
            _activeRoutine = null;
        if (isOverdue && !IsShown && !IsLocked && Destination?.WalkPointScene != CurrentScene)
            _activeRoutine = null;
    }

    /// <summary>Whether the player, who has come to them, would find nobody there any more. They wait for half an hour.</summary>
    bool WouldLeavePlayer =>
        IsShown
        && !QuorelController.IsLoading
        && TimeManager.get.Time.Minute < 30
        && (HasPlayerJustCome || !SceneManager.get.IsOutdoors)
        && GetSceneIn(0) != CurrentScene;

    /// <summary>Whether more time has passed since the last look than any way takes.</summary>
    bool HasClockLeapt()
    {
        var clock = TimeManager.get;
        bool hasLeapt = MathF.Abs(clock.Time.Value - lastHour) * clock.HoursPerDay > LongestWay;
        lastHour = clock.Time.Value;
        return hasLeapt;
    }

    /// <summary>Whether the routine has come to another entry.</summary>
    bool TakeActiveEntry()
    {
        LookAhead();
        var entry = GetActiveCalendar();
        if (entry is null)
            Log.Error($"No available PathCalendar for {_walkable.ClipcasterId}", this);
        if (entry == _activeCalendar)
            return false;
        (_activeCalendar, _activeRoutine) = (entry, null);
        if (_walkable.IsActiveDebug)
            Trace($"PathCalendar updated {entry?.CalendarId} {entry?.WalkPoint}");
        return true;
    }

    void SetOut(WalkPointName? start)
    {
        // At the end and the start of the day the player sleeps, and everybody is simply where they should be.
        var clock = TimeManager.get;
        bool overnight = clock.Time.Hour == clock.HourDayEnds || clock.Time.Hour == clock.HourDayStarts;
        if (overnight && Destination is not null)
            return;
        if (start is not null && Destination is not null)
            _activeRoutine = GetNewRoutine(start, Destination);
        if (!IsLocked && !_isLoadingScene)
            Resume();
    }

    /// <summary>The player's home has a door in each town, of which only one leads in.</summary>
    WalkRoutine? GetNewRoutine(WalkPointName from, WalkPointName to)
    {
        var (paths, path) = (ScenePaths.get!, way.BeginAt(from));
        if (from == to || HomeDoor is not { } door || (from != insideHomeWP && to != insideHomeWP))
            paths.AddPath(from, to, path);
        else if (from == insideHomeWP)
        {
            path.nodes.Add(new(door, door.WalkPointScene, 0));
            paths.AddPath(door, to, path);
        }
        else
        {
            paths.AddPath(from, door, path);
            path.nodes.Add(new(insideHomeWP, SceneType.Home_Basic, 0));
        }
        return path.nodes.Count > 0 ? way : null;
    }

    void OnPostScene()
    {
        (_isLoadingScene, arrival) = (false, TimeManager.get.Time.Value);
        // A night may end in the hour in which its day began, and then no hour is announced.
        TakeActiveEntry();
        if (TimeManager.get.IsNewDay || isOverdue)
            _activeRoutine = null;
        if (IsLocked)
            return;

        HideNPC(immediately: true);
        if (!IsInScene(CurrentScene))
            return;
        if (_activeRoutine is { } routine)
            MoveToRightPosition(routine);
        else
            ApplyLastWalkpoint(Destination, warpToWalkpoint: true);
    }

    void Trace(string message) => Log.Info($"{_walkable.ClipcasterId}: {message}", this);
}
