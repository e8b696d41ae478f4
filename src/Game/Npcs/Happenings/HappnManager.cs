using System.Numerics;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Trends;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Npcs;

/// <summary>Adds to each place that the player enters the happenings that are on there.</summary>
public sealed class HappnManager : ManagerSingleton<HappnManager>, IGameEventListener
{
    /// <summary>The copies that were made for this visit.</summary>
    readonly List<HappnConfig> shown = [];

    [Authored]
    HappnCityTalentsManager cityTalents = new();

    /// <summary>The hour has struck, and its changes wait until the player walks about again or sits and watches.</summary>
    bool hasHourStruck;

    /// <summary>A happening to show in the next place, whatever its conditions say.</summary>
    public string? nextForcedHappn { get; set; }

    /// <summary>Those with a weather of their own.</summary>
    List<HappnConfig> Skies => field ??= [.. Handles.SelectMany(handle => handle.Happns).Where(happn => happn.weather != null)];

    /// <summary>The weather that a happening has brought to this place, if one has.</summary>
    public Weather? LocalWeather => shown.Find(happn => happn.weather != null && happn.Instance.Exists())?.weather;

    /// <summary>The song of a happening here, if one has brought its own.</summary>
    public NamedAudio? Music => shown.Find(happn => happn.music != null && happn.Instance.Exists())?.music;

    List<HappnHandle> Handles => field ??= [.. Host.Assets.KeysLabelled(HappnHandle.Label).Select(key => Host.Assets.Load<HappnHandle>(key)!)];

    /// <summary>Those that people of the town come to.</summary>
    List<HappnConfig> Gatherings => field ??= [.. Handles.SelectMany(handle => handle.Happns).Where(happn => happn.guests.Count > 0)];

    static SceneType Here => SceneManager.get.currentScene;
    static GameEvent?[] ClockEvents => TimeManager.get.OrNull() is { } clock ? [clock.EventDayStarts, clock.GetTimeEvent(TimeManager.ETimeEvent.Hour)] : [];
    static int Today => (int)TimeManager.get.Time.Value;

    /// <param name="checkingStopTime">Asks only for those that stop the clock.</param>
    public bool IsActiveAnyHappn(bool checkingStopTime)
    {
        foreach (var happn in shown)
            if ((happn.stopTime || !checkingStopTime) && happn.Instance.Exists() && happn.IsValid(TimeManager.get.Time, Here))
                return true;
        return false;
    }

    public bool IsActiveHappn(HappnConfig? happn) => happn != null && Find(happn.Name) != null;

    /// <summary>The copy of a happening that is on here.</summary>
    public HappnConfig? Find(string name)
    {
        foreach (var happn in shown)
            if (happn.Name == name && happn.Instance.Exists())
                return happn;
        return null;
    }

    /// <summary>Where a festival or the premiere has somebody at that time; none on an ordinary day.</summary>
    public PathCalendar? FindVisit(ClipcasterID guest, GameDateTime time)
    {
        foreach (var happn in Gatherings)
            if (happn.guests.Contains(guest) && happn.HasGuestsAt(time))
                return happn.Visit;
        return null;
    }

    /// <summary>The weather that a happening brings to a place, wherever the player is.</summary>
    public Weather? FindWeather(SceneType place) => Skies.Find(happn => happn.IsValid(TimeManager.get.Time, place))?.weather;

    /// <summary>Whether a crowd fills a place, now if no time is given.</summary>
    public bool IsFestivalOn(SceneType place, GameDateTime? time = null)
    {
        foreach (var handle in Handles)
        foreach (var happn in handle.Happns)
            if (happn.isFestival && happn.IsValid(time ?? TimeManager.get.Time, place))
                return true;
        return false;
    }

    /// <summary>The festival that is on at some hour of a day.</summary>
    public HappnConfig? FindFestival(int day) =>
        Handles
            .SelectMany(handle => handle.Happns)
            .FirstOrDefault(happn => happn is { isFestival: true, trend: not TrendName.None } && happn.HappensOn(day, happn.scene));

    /// <summary>Adds a happening to the place during the visit, unless it is there. One that belongs elsewhere comes when the player gets there.</summary>
    public void ShowHappn(string name, Action? onComplete = null)
    {
        if (Host.Assets.Load<HappnConfig>(name) is not { } happn)
            Log.Error($"There is no happening {name}.", this);
        else if (happn.scene == SceneType.None || happn.scene == Here)
            HappnConfig.CreateHappn(happn);
        onComplete?.Invoke();
    }

    /// <summary>Takes a happening out of the place.</summary>
    public void HideHappn(string name) => Find(name)?.Destroy();

    /// <summary>Prepares the day that the clock already shows.</summary>
    public IEnumerator<Wait?> ProcessEndDay()
    {
        int day = Today;
        cityTalents.ProcessEndDay();
        foreach (var handle in Handles)
        {
            handle.Plan(day);
            foreach (var happn in handle.Happns)
                if (happn.HappensOn(day, happn.scene) && handle.Allows(happn, happn.scene, day))
                    Host.Guard(happn.Prepare, happn);
            yield return null;
        }
    }

    public override void FinishInit(Action? _onFinished)
    {
        hasHourStruck = false;
        EndAll();
        if (SceneManager.get.sceneConfig.OrNull() is { } place)
        {
            if (!string.IsNullOrEmpty(nextForcedHappn))
                ShowHappn(nextForcedHappn);
            nextForcedHappn = null;
            var coming = place.happnConfigs.FindAll(IsOn);
            foreach (var handle in Handles)
                coming.AddRange(handle.Happns.Where(happn => IsOn(happn) && handle.Allows(happn, Here, Today)));
            coming.ForEach(HappnConfig.CreateHappn);
        }
        _onFinished?.Invoke();
    }

    public override void EndManager()
    {
        foreach (var clock in ClockEvents)
            clock?.RemoveListener(this);
        EndAll();
        cityTalents.ClearDay();
        base.EndManager();
    }

    public void OnBroadcast(GameEventData data)
    {
        if (data.GetEvent() == TimeManager.get.EventDayStarts)
            cityTalents.OnDayStarts();
        else
            hasHourStruck = true;
    }

    protected override void InitializeImpl(Action? _onFinished)
    {
        foreach (var clock in ClockEvents)
            clock?.AddListener(this);
        _onFinished?.Invoke();
    }

    protected override void EachFrame()
    {
        if (!hasHourStruck || GameStateManager.get.currentState is not (GameStateIdleBase or GameStatePositionAnchor) || QuorelController.IsLoading)
            return;
        hasHourStruck = false;
        FollowClock();
    }

    internal void Add(HappnConfig copy)
    {
        if (IsActiveHappn(copy))
            return;
        shown.Add(copy);
        copy.Begin();
    }

    /// <summary>What has hours begins and ends with them, also while the player stays in the place.</summary>
    void FollowClock()
    {
        var now = TimeManager.get.Time;
        for (int i = shown.Count - 1; i >= 0; i--)
            if (shown[i] is { HasHours: true } over && over.Instance.Exists() && !over.IsStillOn(now, Here) && !IsHeldUp(over, now))
            {
                shown.RemoveAt(i);
                over.End();
            }
        if (SceneManager.get.sceneConfig.OrNull() is not { } place)
            return;
        foreach (var happn in place.happnConfigs)
            BeginIfDue(happn, null);
        // By number, since this runs while the player walks and should make no garbage.
        foreach (var handle in Handles)
        {
            // No surprise joins what is on already.
            if (handle is SurpriseCalendar && shown.Count > 0)
                continue;
            for (int i = 0; i < handle.Happns.Count; i++)
                BeginIfDue(handle.Happns[i], handle);
        }
    }

    /// <summary>Whoever has the player beside them when their hour is over stays for another, so that one can still say hello.</summary>
    static bool IsHeldUp(HappnConfig happn, GameDateTime now)
    {
        const float Beside = 2.5f;
        return GameStateManager.get.currentState is GameStateIdleBase
            && !happn.isFestival
            && !happn.IsInTime(now)
            && PlayerManager.get.Player.OrNull() is { } player
            && happn.Instance!.GetAllInChildren<NPCSpawner>().Exists(person => Vector3.Distance(person.Object.Position, player.Position) < Beside);
    }

    void BeginIfDue(HappnConfig happn, HappnHandle? handle)
    {
        var now = TimeManager.get.Time;
        if (
            (happn.scene == Here || happn.scene == SceneType.None)
            && happn.HasHours
            && happn.IsInTime(now)
            && Find(happn.Name) == null
            && happn.IsValid(now, Here)
            && handle?.Allows(happn, Here, Today) != false
        )
            HappnConfig.CreateHappn(happn);
    }

    static bool IsOn(HappnConfig happn) => happn.IsValid(TimeManager.get.Time, Here);

    void EndAll()
    {
        shown.ForEach(happn => happn.Destroy());
        shown.Clear();
    }
}
