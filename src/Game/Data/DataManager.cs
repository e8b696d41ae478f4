using Clipcaster.Game.Career;
using Clipcaster.Game.Channels;
using Clipcaster.Game.House;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Data;

/// <summary>
/// Holds everything about the game being played: its database, the save row, and the objects that keep the rules of
/// money, energy, the drone, trends and so on. Starts, loads and saves a game, and takes it on to the next day.
/// </summary>
public sealed partial class DataManager : ManagerSingleton<DataManager>, IGameEventListener
{
    /// <summary>The database of the running game; in the main menu that of a game not begun.</summary>
    public DAO db { get; private set; } = null!;

    /// <summary>The single values of the running game. Absent in the main menu.</summary>
    public SaveGame saveGame { get; private set; } = null!;

    /// <summary>The player's own record and channel. Absent in the main menu.</summary>
    public ClipcasterRow clipcaster { get; private set; } = null!;
    public Channel vidoraChannel { get; set; } = null!;

    /// <summary>The start of the play time that has not been saved yet.</summary>
    public DateTime StartingDateTime { get; set; }

    [Authored]
    public MoneyDataManager money { get; private set; } = new();

    [Authored]
    public EnergyDataManager energy { get; private set; } = new();

    [Authored]
    public VideosQueueManager videosQueue { get; private set; } = new();

    [Authored]
    public InventoryManager inventory { get; private set; } = new();

    [Authored]
    public HouseDataManager house { get; private set; } = new();

    [Authored]
    public TrendManager trends { get; private set; } = new();

    [Authored]
    public DroneDataManager drone { get; private set; } = new();

    [Authored]
    public ProgressManager progress { get; private set; } = new();

    [Authored]
    public NetworkManager network { get; private set; } = new();

    [Authored]
    public StoreCataloguesManager storeCatalogues { get; private set; } = new();

    [Authored]
    public TalentPointsDataManager talentPoints { get; private set; } = new();

    [Authored]
    public ScreenplayTreeDataManager ScreenplayTrees { get; private set; } = new();

    [Authored]
    public WorkbenchTreesDataManager WorkbenchTrees { get; private set; } = new();

    [Authored]
    public HomeSetupManager homeSetupManager { get; private set; } = new();

    [Authored]
    public SocialRelationsManager relations { get; private set; } = new();

    [Authored]
    public SubsManager subs { get; private set; } = new();

    [Authored]
    public StreamingManager streaming { get; private set; } = new();

    [Authored]
    public WorldMapManager worldMap { get; private set; } = new();

    [Authored]
    public HackersLeagueEffectsManager hackerEffects { get; private set; } = new();

    [Authored]
    public VexoTicketsManager vexoTicketsManager { get; private set; } = new();

    /// <summary>The clock's channel on which published videos go on.</summary>
    [Authored]
    TimeEvent timeUpdateVideos = null!;

    [Authored]
    public ModifiedVariableEvent modifiedVariableEvent = null!;

    [Authored]
    GameEvent houseUpgrade = null!;

    [Authored]
    GameEvent changeHouseStreet = null!;

    /// <summary>Broadcast by whoever changes the figures of the player's channel.</summary>
    [Authored]
    public GenericEvent channelStatsChanged = null!;

    [Authored]
    public GenericEvent onAllReactionsUnlocked = null!;

    [Authored]
    public ScreenplayEvent screenplayDiscoveredEvent = null!;

    /// <summary>Writes to the log what those who balance the game want to know.</summary>
    [Authored]
    public bool DEBUG;

    /// <summary>Broadcast when a post appears on Sociva, the player's own or one from the content.</summary>
    [Authored]
    public SocivaPostPublishedEvent PostPublishedEvent { get; private set; } = null!;

    /// <summary>What a new character wears.</summary>
    [Authored]
    List<ItemID> startupDressingFemale = [];

    [Authored]
    List<ItemID> startupDressingMale = [];

    /// <summary>The number of days after which a Sociva post is removed.</summary>
    [Authored]
    int ObsolescenseDays = 7;

    public override void FinishInit(Action? _onFinished)
    {
        QuorelController.Instance.OnInitialized += ShowTrendsOfScene;
        _onFinished?.Invoke();
    }

    public override void OnUpdate(float deltaTime) => network.Update();

    public override void EndManager()
    {
        timeUpdateVideos.RemoveListener(this);
        storeCatalogues.Reset();
        ScreenplayTrees.RemoveBonuses();
        WorkbenchTrees.RemoveBonuses();
        streaming.End();
        base.EndManager();
    }

    public void OnBroadcast(GameEventData data)
    {
        if (data is TimeEventData time && data.GetEvent() == timeUpdateVideos && !TimeManager.get.TimeIsPaused)
            videosQueue.UpdateVideos(time.Time.Value);
    }

    protected override void WhenEnabled() => hackerEffects.Enable();

    protected override void WhenDisabled() => hackerEffects.Disable();

    protected override void WhenDestroyed()
    {
        if (QuorelController.Instance.OrNull() is not { } root)
            return;
        root.OnInitialized -= CreateInitialTrends;
        root.OnInitialized -= SortOutFurniture;
        root.OnInitialized -= SeatDealers;
        root.OnInitialized -= ShowTrendsOfScene;
    }

    /// <summary>Called once for every scene, when everything in it has been set up.</summary>
    void ShowTrendsOfScene()
    {
        QuorelController.Instance.OnInitialized -= ShowTrendsOfScene;
        // Nobody takes photos during a heart scene, so the points wait for the next scene.
        if (!SceneManager.get.IsActiveHeartScene())
            trends.ShowActiveTrends();
    }
}
