using Clipcaster.Game.World;

namespace Clipcaster.Game.Npcs;

/// <summary>Adds to each place that the player enters the happenings that are on there.</summary>
public sealed class HappnManager : ManagerSingleton<HappnManager>, IGameEventListener
{
    /// <summary>The copies that were made for this visit.</summary>
    readonly List<HappnConfig> shown = [];

    [Authored]
    HappnCityTalentsManager cityTalents = new();

    /// <summary>Shown in the next place, whatever its conditions say.</summary>
    public string? nextForcedHappn { get; set; }

    /// <summary>The weather that a happening has brought to this place, if one has.</summary>
    public Weather? LocalWeather => shown.Find(happn => happn.weather != null && happn.Instance.Exists())?.weather;

    /// <summary>The song of a happening here, if one has brought its own.</summary>
    public NamedAudio? Music => shown.Find(happn => happn.music != null && happn.Instance.Exists())?.music;

    List<HappnHandle> Handles => field ??= [.. Host.Assets.KeysLabelled(HappnHandle.Label).Select(key => Host.Assets.Load<HappnHandle>(key)!)];

    static SceneType Here => SceneManager.get.currentScene;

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
    public HappnConfig? Find(string name) => shown.Find(happn => happn.Name == name && happn.Instance.Exists());

    /// <summary>Adds a happening to the place during the visit, unless it is there.</summary>
    public void ShowHappn(string name, Action? onComplete = null)
    {
        if (Host.Assets.Load<HappnConfig>(name) is { } happn)
            HappnConfig.CreateHappn(happn);
        else
            Log.Error($"There is no happening {name}.", this);
        onComplete?.Invoke();
    }

    /// <summary>Takes a happening out of the place.</summary>
    public void HideHappn(string name) => Find(name)?.Destroy();

    /// <summary>Prepares the day that the clock already shows.</summary>
    public IEnumerator<Wait?> ProcessEndDay()
    {
        int day = (int)TimeManager.get.Time.Value;
        cityTalents.ProcessEndDay();
        foreach (var handle in Handles)
        {
            foreach (var happn in handle.Happns)
                if (handle.IsValid(happn.scene) && happn.HappensOn(day, happn.scene))
                    Host.Guard(happn.Prepare, happn);
            yield return null;
        }
    }

    public override void FinishInit(Action? _onFinished)
    {
        EndAll();
        if (SceneManager.get.sceneConfig.OrNull() is { } place)
        {
            if (!string.IsNullOrEmpty(nextForcedHappn))
                ShowHappn(nextForcedHappn);
            nextForcedHappn = null;
            foreach (var happn in place.happnConfigs.Concat(Handles.Where(handle => handle.IsValid(Here)).SelectMany(handle => handle.Happns)))
                if (happn.IsValid(TimeManager.get.Time, Here))
                    HappnConfig.CreateHappn(happn);
        }
        _onFinished?.Invoke();
    }

    public override void EndManager()
    {
        TimeManager.get.OrNull()?.EventDayStarts?.RemoveListener(this);
        EndAll();
        cityTalents.ClearDay();
        base.EndManager();
    }

    public void OnBroadcast(GameEventData data) => cityTalents.OnDayStarts();

    protected override void InitializeImpl(Action? _onFinished)
    {
        TimeManager.get.OrNull()?.EventDayStarts?.AddListener(this);
        _onFinished?.Invoke();
    }

    internal void Add(HappnConfig copy)
    {
        if (IsActiveHappn(copy))
            return;
        shown.Add(copy);
        copy.Begin();
    }

    void EndAll()
    {
        shown.ForEach(happn => happn.Destroy());
        shown.Clear();
    }
}
