using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Items;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Videos;

/// <summary>A place in town to record or stream at. It tells its trends to who comes near, and prepares the take.</summary>
public sealed class MapPin : MissionFollower
{
    /// <summary>Days at the beginning of a game in which most spots are not there yet.</summary>
    const float FirstDays = 2;
    const float NearScale = 1.2f;
    const float TooltipHeight = 2.4f;
    const float TooltipSpacing = 0.5f;

    sealed class Showing : HashSet<MapPin>;

    readonly List<UIWorldTooltipsTrend> tooltips = [];

    /// <summary>The visible mark of the spot, hidden while it is in use.</summary>
    [Authored]
    SceneObject recordingPointGameObject = null!;

    /// <summary>Floats where the head of whoever stands on it would be, and makes way for them.</summary>
    [Authored]
    SceneObject sign = null!;

    [Authored]
    bool destroyAfterUse;

    /// <summary>Whether the spot exists from the first day, before the story has introduced spots.</summary>
    [Authored]
    bool avoidOnboardingDestruction;

    [Authored]
    StateName VODRecordGameState;

    [Authored]
    StateName StreamingGameState;

    [Authored]
    VideoCreationData videoData = null!;

    /// <summary>What every video made here shows, whether the player owns it or not.</summary>
    [Authored, Provides]
    List<ItemID> recordingItemIDs = [];

    /// <summary>They are in every video made here. Once all of them were filmed, the spot is gone for the day, unless a mission sends the player there.</summary>
    [Authored, Provides]
    List<TrendName> recordingTrends = [];

    [Authored]
    bool ignoreDroneFeatures;

    /// <summary>A screenplay that can be filmed here even by players who haven't learnt it.</summary>
    [Authored]
    Screenplay? forceUnlockTmpVODScreenplay;

    [Authored]
    Screenplay? forceUnlockTmpStreamingScreenplay;

    /// <summary>The spawner whose person is filmed with the player.</summary>
    [Authored]
    NPCSpawner? targetSpawner;

    bool hasTake;

    /// <summary>Whether the drone is broken, blind in the dark or not let in.</summary>
    public bool IsRefused => !ignoreDroneFeatures && !DataManager.get.drone.CanRecord(showNotificationError: false);

    public void RecordVOD() => Begin(VODRecordGameState, forceUnlockTmpVODScreenplay);

    public void StartStreaming() => Begin(StreamingGameState, forceUnlockTmpStreamingScreenplay);

    public bool CheckIfTrendsAlreadyUsed() => recordingTrends.Count > 0 && recordingTrends.TrueForAll(DataManager.get.trends.HasTrendBeenUsedToday);

    /// <summary>Whether this trend stands above any spot now.</summary>
    public static bool AnyShows(TrendName trend)
    {
        foreach (var spot in GameHost.Current.Get<Showing>())
            if (spot.IsActive && spot.recordingTrends.Contains(trend))
                return true;
        return false;
    }

    public void AddItemId(ItemID id)
    {
        if (!recordingItemIDs.Contains(id))
            recordingItemIDs.Add(id);
    }

    public void AddTrends(IEnumerable<TrendName> trends) => recordingTrends.AddRange([.. trends.Except(recordingTrends)]);

    public void ChangeVOD(string gameState) => VODRecordGameState = gameState;

    public void ShowRecordingPoint() => recordingPointGameObject.SetActive(true);

    public void HideRecordingPoint() => recordingPointGameObject.SetActive(false);

    /// <summary>Called when the player is close enough to use the spot.</summary>
    public void PlayerEnter() => Resize(NearScale, signScale: 0);

    public void PlayerExit() => Resize(1, signScale: 1);

    /// <summary>The player has come near: its trends show above it.</summary>
    public void OnPlayerEnter()
    {
        if (tooltips.Count > 0)
            return;
        foreach (var trend in recordingTrends.Where(trend => trend != TrendName.None))
        {
            // Keys are ids of objects, so those of a spot's further trends lie far from all of them.
            if (UIManager.get.WorldTooltips?.GetWorldTrend(Object.Id + ((long)tooltips.Count << 32), Object.Position) is not { } tooltip)
                continue;
            tooltip.SetTooltipTrend(Object, trend, autoHide: false);
            tooltip.SetTooltipOffset(new Vector3(0, TooltipHeight + TooltipSpacing * tooltips.Count, 0));
            tooltips.Add(tooltip);
            Host.Get<Showing>().Add(this);
        }
    }

    public void OnPlayerExit()
    {
        tooltips.ForEach(tooltip => tooltip.OrNull()?.Hide());
        tooltips.Clear();
        Host.Get<Showing>().Remove(this);
    }

    protected override void InitImpl()
    {
        base.InitImpl();
        if (!avoidOnboardingDestruction && TimeManager.get.Time.Value < FirstDays)
            Object.Destroy();
        else if (CheckIfTrendsAlreadyUsed() && !IsSought)
            Object.SetActive(false);
    }

    protected override void WhenMissionGoesOn()
    {
        if (IsSought)
            Object.SetActive(true);
    }

    protected override void WhenDestroyed()
    {
        GameStateManager.get.OrNull()?.OnGameStateChanged -= OnGameStateChanged;
        Host.Get<Showing>().Remove(this);
        base.WhenDestroyed();
    }

    /// <summary>Whether a mission sends the player to it.</summary>
    bool IsSought => MissionManager.get.Opened.Any(mission => mission.CurrentStep?.thing == Object.Name);

    void Resize(float scale, float signScale)
    {
        Tween.KillAll(sign);
        sign.ScaleTo(signScale, 0.2f);
        Tween.KillAll(recordingPointGameObject);
        recordingPointGameObject.ScaleTo(scale, 0.25f).Eased(Ease.OutBack);
    }

    void Begin(StateName state, Screenplay? lent)
    {
        videoData.ForgetSpotWhenOver();
        videoData.ForceTrends(recordingTrends);
        (videoData.ignoreDroneFeatures, videoData.unlockTmpScreenplay) = (ignoreDroneFeatures, lent);
        videoData.targetCharacterBase = targetSpawner?.GetNPCSpawnedCharacterBase();
        videoData.selectionData.ResetSelectedAndEvents();
        foreach (var row in recordingItemIDs.Select(id => new Inventory { id_item = id.ToString(), amount = 1 }))
            if (row.LoadItem() != null)
                videoData.selectionData.AddEventItem(row);

        hasTake = false;
        HideRecordingPoint();
        OnPlayerExit();
        GameStateManager.get.OnGameStateChanged += OnGameStateChanged;
        GameStateManager.get.ChangeGameState(state);
    }

    /// <summary>Backing out of the preparation or giving up the take does not use a spot up.</summary>
    void OnGameStateChanged(GameStateBase state)
    {
        hasTake |= state is not GameStateIdleBase && videoData.screenplaySelected != null;
        if (state is not GameStateIdleBase)
            return;
        GameStateManager.get.OnGameStateChanged -= OnGameStateChanged;
        if (destroyAfterUse && hasTake && GameStateManager.get.previousState is not GameStateCaptureVideoPoses)
            Run(GoOnceLeft());
        else
            ShowRecordingPoint();
    }

    IEnumerator<Wait?> GoOnceLeft()
    {
        yield return Wait.Until(() => Get<PositionAnchor>() is not { IsOccupied: true });
        Object.Destroy();
    }
}
