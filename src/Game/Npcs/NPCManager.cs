using System.Numerics;
using Clipcaster.Game.Career;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Npcs;

/// <summary>Owns the people of the world: those of the story, who live as long as the game, the guests and the passers-by.</summary>
public sealed class NPCManager : ManagerSingleton<NPCManager>, IGameEventListener
{
    /// <summary>One payload for each person, made once, since the player walks past people all day.</summary>
    readonly Dictionary<ClipcasterID, ClipcasterIDEventData> approached = Enum.GetValues<ClipcasterID>()
        .ToDictionary(id => id, id => new ClipcasterIDEventData(id));

    /// <summary>Far outside every place.</summary>
    internal static readonly Vector3 OutOfSight = new(1000, -1000, 1000);

    /// <summary>Seconds after which somebody no longer waits to say what they were about to.</summary>
    const float LongestSilence = 9;

    readonly List<StoryNPCController> activeStoryNPCs = [];

    /// <summary>The last line that somebody has said.</summary>
    UIWorldTooltipsText? spoken;

    /// <summary>A heart scene has become due during this visit, and begins once the player is on their feet.</summary>
    bool isSceneAwaited;

    /// <summary>At the last look somebody was ready for a scene here, but for its hour, a festival or the like.</summary>
    bool wasTooEarly;

    [Authored]
    List<Template> storyNPCs = [];

    [Authored]
    GenericEvent preSceneChangedEvent = null!;

    [Authored]
    ClipcasterIDEvent onEnterStoryNPCDetectionRadius = null!;

    /// <summary>Presents that please everybody alike.</summary>
    [Authored]
    List<ItemID> eventGifts = [];

    [Authored]
    public RandomNPCManager randomNPC { get; private set; } = new();

    [Authored]
    public TalentNPCManager talentNPC { get; private set; } = new();

    [Authored]
    public BrandDealerNPCManager brandDealerNPC { get; private set; } = new();

    /// <summary>A person made up on the spot.</summary>
    [Authored]
    public Template customNPC { get; private set; } = null!;

    /// <summary>All characters of the story, wherever they are.</summary>
    public IReadOnlyList<StoryNPCController> StoryNPCs => activeStoryNPCs;

    static bool IsPlayerTalking => GameStateManager.get.currentState is GameStateDialogue;

    static GameEvent?[] ClockEvents => TimeManager.get.OrNull() is { } clock ? [clock.EventDayStarts, clock.GetTimeEvent(TimeManager.ETimeEvent.Hour)] : [];

    public StoryNPCController? GetStoryNPCByID(ClipcasterID id)
    {
        foreach (var npc in activeStoryNPCs)
            if (npc.clipcasterID == id)
                return npc;
        return null;
    }

    public TalentNPCController? GetTalentNPCByID(ClipcasterID id, bool createIfNotFound) => talentNPC.GetNPC(id, createIfNotFound);

    /// <summary>One of the town's people, or a guest who is here.</summary>
    public NPCController? GetNPC(ClipcasterID id) => (NPCController?)GetStoryNPCByID(id) ?? GetTalentNPCByID(id, createIfNotFound: false);

    /// <summary>Who lives with the player.</summary>
    public StoryNPCController? GetCompanion() => DataManager.get.db.Clipcaster.GetHousemate() is { } housemate ? GetStoryNPCByID(housemate.id) : null;

    /// <summary>Who is at a spot of the map. People are known by the place they are in, so a hatch or a stall has none of its street's.</summary>
    public List<StoryNPCController> GetPeopleAt(EMapSpot spot)
    {
        var spots = DataManager.get.db.WorldMapSpot;
        var scene = spots.GetByID(spot)?.scene ?? SceneType.None;
        bool isPlace =
            scene == SceneType.Home_Basic
                ? spot == DataManager.HomeIn(DataManager.get.saveGame.current_town)
                : spots.First(row => row.scene == scene)?.id == spot;
        return activeStoryNPCs.FindAll(npc => isPlace && npc.Walk.GetScene() == scene);
    }

    public List<StoryNPCController> GetKnownAt(EMapSpot spot) => GetPeopleAt(spot).FindAll(npc => npc.Row.IsKnown);

    public bool IsEventGift(ItemID item) => eventGifts.Exists(gift => gift.ToString() == item.GetPrefID());

    public void RaiseOnEnterStoryNPCDetectionRadius(ClipcasterID id)
    {
        if (id != ClipcasterID.None)
            onEnterStoryNPCDetectionRadius.Broadcast(approached[id]);
    }

    /// <summary>Whether a line stands over somebody's head, other than the drone's, be it hidden for the moment with the rest of the HUD.</summary>
    public bool IsSomebodySpeaking => spoken.OrNull() is { Object.ActiveSelf: true };

    /// <summary>For what is said unasked: calls back once nobody else speaks, lest a square of friends all call at once or into a talk.</summary>
    public IEnumerator<Wait?> WhenQuiet(Action speak)
    {
        for (float waited = 0; IsPlayerTalking || IsSomebodySpeaking || DroneNotificationsListener.Current is { IsSpeaking: true }; )
        {
            if (waited > LongestSilence)
                yield break;
            yield return null;
            waited += IsPlayerTalking ? 0 : Host.Clock.Delta;
        }
        speak();
    }

    /// <summary>Shows a line over somebody's head.</summary>
    public UIWorldTooltipsText? ShowNPCSpeakingText(ClipcasterID id, SceneObject reference, string localeKey)
    {
        var line = UIManager.get.WorldTooltips?.GetWorldText(reference.Id, reference.Position);
        line?.Position.OnlyInView = true;
        line?.SetTooltipText(id, reference, localeKey, null);
        spoken = line;
        return line;
    }

    /// <summary>Takes the line over somebody's head away, read or not.</summary>
    public void HideSpeakingText() => spoken.OrNull()?.Hide();

    /// <summary>Takes all characters of the story whom nothing holds out of sight, until their routine or a scene shows them again.</summary>
    public void HideAll() => activeStoryNPCs.FindAll(npc => !npc.Walk.IsLocked).ForEach(npc => npc.Walk.HideNPC(immediately: true));

    public override void Reinit(Action? _onFinished)
    {
        activeStoryNPCs.ForEach(npc => npc.UnlockAll());
        InstantiateStoryNPCs();
        _onFinished?.Invoke();
    }

    public override void FinishInit(Action? _onFinished)
    {
        randomNPC.Init();
        brandDealerNPC.Init();
        // Portraits are taken behind the cover, and not when the map opens.
        randomNPC.TakePortraits();
        foreach (var npc in activeStoryNPCs)
            if (npc.Row.IsKnown)
                IconsManager.get.GetClipcasterIcon(npc.clipcasterID);
        (isSceneAwaited, wasTooEarly) = (false, HeartSceneGraph.IsTooEarlyAt(SceneManager.get.sceneConfig));
        if (SceneManager.get.IsActiveHeartScene())
            QuorelController.Instance.OnInitialized += PlayDueHeartScene;
        if (SceneManager.get.InHome && !TimeManager.get.IsNewDay)
            talentNPC.KeepWaiting();
        _onFinished?.Invoke();
    }

    /// <summary>Whoever came early to an invitation need not leave and come back: the place is set anew for it.</summary>
    public override void OnUpdate(float deltaTime)
    {
        if (!isSceneAwaited || QuorelController.IsLoading || GameStateManager.get.currentState is not GameStateIdle)
            return;
        isSceneAwaited = false;
        if (HeartSceneGraph.FindDue(SceneManager.get.sceneConfig) != null)
            SceneManager.get.LoadScene(SceneManager.get.currentScene);
    }

    public override void EndManager()
    {
        foreach (var channel in ClockEvents.Append(preSceneChangedEvent))
            channel?.RemoveListener(this);
        foreach (var npc in activeStoryNPCs)
            npc.OrNull()?.Object.Destroy();
        base.EndManager();
    }

    public void OnBroadcast(GameEventData data)
    {
        var heard = data.GetEvent();
        if (heard == preSceneChangedEvent)
            randomNPC.DeInit();
        else if (heard != TimeManager.get.EventDayStarts)
        {
            randomNPC.OnHourTime();
            isSceneAwaited |= wasTooEarly && HeartSceneGraph.FindDue(SceneManager.get.sceneConfig) != null;
            wasTooEarly = HeartSceneGraph.IsTooEarlyAt(SceneManager.get.sceneConfig);
        }
        else if (SceneManager.get.InHome)
            talentNPC.LaunchAvailableTalent();
    }

    protected override void InitializeImpl(Action? _onFinished)
    {
        foreach (var channel in ClockEvents.Append(preSceneChangedEvent))
            channel?.AddListener(this);
        InstantiateStoryNPCs();
        _onFinished?.Invoke();
    }

    /// <summary>The loading screen still hides how the stage is set.</summary>
    void PlayDueHeartScene()
    {
        QuorelController.Instance.OnInitialized -= PlayDueHeartScene;
        if (GameStateManager.get.currentState is GameStateIdleBase)
            HeartSceneGraph.FindDue(SceneManager.get.sceneConfig)?.PlayScene();
    }

    /// <summary>Once, with the first place of a game; the main menu has no use for them.</summary>
    void InstantiateStoryNPCs()
    {
        if (activeStoryNPCs.Count > 0 || SceneManager.get.currentScene == SceneType.None)
            return;
        foreach (var template in storyNPCs)
        {
            var npc = template.Instantiate<StoryNPCController>()!;
            npc.Object.Position = OutOfSight;
            activeStoryNPCs.Add(npc);
            npc.Initialize();
        }
    }
}
