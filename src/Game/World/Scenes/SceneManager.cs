using Clipcaster.Game.Dialogues;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.House;

namespace Clipcaster.Game.World;

/// <summary>Knows the place the game is in and takes it to another.</summary>
public sealed class SceneManager : ManagerSingleton<SceneManager>
{
    readonly List<SceneObject> visibleObjects = [];
    readonly List<ISceneChangeListener> listeners = [];

    /// <summary>Broadcast before the old place is destroyed.</summary>
    [Authored]
    public GenericEvent preChangeSceneEvent { get; private set; } = null!;

    /// <summary>Broadcast when the new place is ready.</summary>
    [Authored]
    public GenericEvent changeSceneEvent { get; private set; } = null!;

    /// <summary><see cref="SceneType.None"/> in the main menu and between places.</summary>
    public SceneType currentScene { get; private set; }
    public SceneConfig? sceneConfig { get; private set; }

    /// <summary>Objects that offer trends now.</summary>
    public IReadOnlyList<SceneObject> VisibleObjects => visibleObjects;

    /// <summary>This place on the map. The home lies in the town that the player chose.</summary>
    public EMapSpot CurrentSpot => InHome ? DataManager.HomeIn(DataManager.get.saveGame.current_town) : sceneConfig.OrNull()?.mapSpot ?? EMapSpot.None;

    public bool IsOutdoors => sceneConfig.OrNull() is { sceneStyle: SceneStyle.Outdoor };

    public bool InHome => currentScene == SceneType.Home_Basic;
    public bool InNetwork => currentScene.ToString().Contains("Network");

    /// <summary>Whether a heart scene plays during this visit.</summary>
    public bool IsActiveHeartScene() => GameStateManager.get.IsInHeartScene || HeartSceneGraph.FindDue(sceneConfig) != null;

    /// <summary>Leaves this place for another one, or builds the same anew.</summary>
    public void LoadScene(SceneType scene)
    {
        string key = "Scenes/" + scene;
        if (!Host.Assets.Has(key))
        {
            Log.Error($"There is no scene {key}.", this);
            if (currentScene != SceneType.None)
                GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
            return;
        }
        QuorelController.IsLoading = true;
        SoundManager.get.StopMusic(3);
        preChangeSceneEvent.Broadcast();
        foreach (var listener in listeners.ToArray())
            Host.Guard(listener.OnSceneChange, listener);
        UILoading.Get.Show(
            true,
            () =>
            {
                if (sceneConfig.Exists())
                    sceneConfig.UnloadLoadedScenes(Enter);
                else
                    Enter();
            }
        );

        void Enter()
        {
            MemoryTracker.ClearRecords();
            AssetsManager.get.LoadGameScene(key, additive: false, onAction: null);
        }
    }

    public void AddSceneChangeListener(ISceneChangeListener listener)
    {
        if (!listeners.Contains(listener))
            listeners.Add(listener);
    }

    public void AddVisibleInterestObject(SceneObject item)
    {
        if (!visibleObjects.Contains(item))
            visibleObjects.Add(item);
    }

    public void RemoveVisibleInterestObject(SceneObject item) => visibleObjects.Remove(item);

    public override void Reinit(Action? _onFinished) => Run(SetUpScene(_onFinished));

    public override void FinishInit(Action? _onFinished)
    {
        // Nobody plays in the main menu, whatever state a game would begin with.
        if (!sceneConfig.Exists())
            GameStateManager.get.SetInitialGameState(FreeRoamStates.NoControl);
        else if (sceneConfig.firstState != "")
            GameStateManager.get.SetInitialGameState(sceneConfig.firstState);
        if (HouseEditor.Instance is not { } home)
            Finish();
        else if (DataManager.get.IsSettled)
            home.LoadHouse(Finish);
        else
            DataManager.get.SetStartupPreference(EMapSpot.home_center, () => home.LoadHouse(Finish));

        void Finish()
        {
            changeSceneEvent.Broadcast();
            _onFinished?.Invoke();
        }
    }

    protected override void InitializeImpl(Action? _onFinished) => Run(SetUpScene(_onFinished));

    IEnumerator<Wait?> SetUpScene(Action? _onFinished)
    {
        sceneConfig = Host.Scenes.Find<SceneConfig>();
        currentScene = sceneConfig?.sceneType ?? SceneType.None;
        visibleObjects.RemoveAll(item => !item.Exists());
        // The objects of a game's first place woke before this manager, and could not register themselves.
        foreach (var interest in Host.Scenes.FindAll<InterestObject>())
            AddVisibleInterestObject(interest.Object);
        if (sceneConfig.Exists())
        {
            sceneConfig.LoadSceneArt();
            while (sceneConfig is { sceneArtLoaded: false })
                yield return null;
            // The first home only gets its map pin once the player has chosen it.
            if (!InHome || DataManager.get.IsSettled)
                DataManager.get.worldMap.AddMapSpot(CurrentSpot, sendNotification: true);
            foreach (var spot in sceneConfig?.spotsInSight ?? [])
                DataManager.get.worldMap.AddMapSpot(spot, sendNotification: false);
        }
        _onFinished?.Invoke();
    }
}
