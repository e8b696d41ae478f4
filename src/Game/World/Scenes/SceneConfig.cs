using Clipcaster.Game.Characters;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.World;

/// <summary>
/// The settings of a place; every playable scene carries one. The scene itself holds what the place does, its art is a
/// scene of its own that is loaded on top.
/// </summary>
public class SceneConfig : Component, IChecked
{
    const string ArtFolder = "Places/";

    [Authored]
    public SceneType sceneType { get; private set; }

    /// <summary>Name of the art scene; empty or "None" for a place without one.</summary>
    [Authored]
    public string sceneArt { get; private set; } = "";

    [Authored]
    public EMapSpot mapSpot { get; private set; }

    /// <summary>The trend of the place, which every photo and video made there has.</summary>
    [Authored, Provides]
    public TrendName locationTrend { get; private set; }

    /// <summary>Spots that come onto the map with this one, such as the shops of a street.</summary>
    [Authored]
    public List<EMapSpot> spotsInSight { get; private set; } = [];

    [Authored]
    public SceneStyle sceneStyle { get; private set; }

    /// <summary>The game state the player enters here; empty for the usual one.</summary>
    [Authored]
    public StateName firstState { get; private set; }

    /// <summary>Whether it is too dark to record without a light.</summary>
    [Authored]
    public bool isDark { get; private set; }

    [Authored]
    public bool startAtRandomPoint { get; private set; }

    [Authored]
    public bool startPlayWithFirstSong { get; private set; }

    /// <summary>The songs of the place; without any, those of the last place go on.</summary>
    [Authored]
    public List<NamedAudio> musicClips { get; private set; } = [];

    /// <summary>Its background sound; without one, that of the last place goes on.</summary>
    [Authored]
    public NamedAudio? ambientClip { get; private set; }

    /// <summary>The background sound after dark, if it is another.</summary>
    [Authored]
    public NamedAudio? ambientClipAtNight { get; private set; }

    /// <summary>Passers-by who are there when the player comes, besides those of the groups.</summary>
    [Authored]
    public int startingRandomNPCs { get; private set; }

    /// <summary>How many come in later, after so many hours each time, up to the most that the place holds.</summary>
    [Authored]
    public int newRandomNPCs { get; private set; } = 1;

    [Authored]
    public int eachHours { get; private set; } = 1;

    [Authored]
    public int maxRandomNPCs { get; private set; }

    /// <summary>So many of the groups, picked by chance, begin with all their places taken.</summary>
    [Authored]
    public int numWalkpointGroupsEnabled { get; private set; }

    [Authored]
    public List<WalkpointGroup> walkpointGroups { get; private set; } = [];

    /// <summary>What the passers-by of this place say; without it they cannot be spoken to.</summary>
    [Authored]
    public DialogueGraph? dialogueRandomNPC { get; private set; }

    /// <summary>Scenes that can start here; of those that are due, the first does.</summary>
    [Authored]
    public List<HeartSceneGraph> heartScenes { get; private set; } = [];

    /// <summary>Happenings that can take place here.</summary>
    [Authored, Provides]
    public List<HappnConfig> happnConfigs { get; private set; } = [];

    [Authored]
    bool activatePresenceOnEnter;

    [Authored]
    PresenceID presenceId;

    readonly List<Scene> LoadedScenes = [];

    public bool sceneArtLoaded { get; private set; }

    /// <summary>Empty when there is no art to load.</summary>
    public virtual string ArtSceneName => sceneArt == "None" ? "" : sceneArt;

    public string? FindProblem() =>
        KnownNames.Current.Tables.Scene.GetByID(sceneType) is { } row && row.is_outdoors != (sceneStyle == SceneStyle.Outdoor)
            ? $"The table Scene says otherwise of {sceneType} than its style {sceneStyle}."
        : sceneArt is "" or "None" ? null
        : KnownNames.Missing("place", sceneArt, GameHost.Current.Assets.KeysBelow(ArtFolder).Select(key => key[ArtFolder.Length..]));

    /// <summary>How near an interesting thing must be to count.</summary>
    public float GetInterestDistance => sceneStyle == SceneStyle.Outdoor ? 3 : 2;

    /// <summary>Whether drones may not fly here.</summary>
    public bool IsSceneAreaRestricted() => DataManager.get.db.Scene.GetByID(sceneType)?.is_dron_restricted == true;

    public virtual void LoadSceneArt()
    {
        string art = ArtSceneName;
        if (string.IsNullOrWhiteSpace(art) || LoadedScenes.Exists(scene => scene.Name == art))
        {
            OnSceneLoaded();
            return;
        }
        sceneArtLoaded = false;
        AssetsManager.get.LoadGameScene(
            ArtFolder + art,
            additive: true,
            scene =>
            {
                if (scene == null)
                    Log.Error($"Scene \"{ArtFolder}{art}\" not loaded", this);
                else
                    LoadedScenes.Add(scene);
                // Goes on even without the scenery, since the player could do nothing if it waited for ever.
                OnSceneLoaded();
            }
        );
    }

    public virtual void UnloadLoadedScenes(Action? onComplete)
    {
        if (LoadedScenes.Count == 0)
        {
            onComplete?.Invoke();
            return;
        }
        foreach (var scene in LoadedScenes)
            AssetsManager.get.UnloadGameScene(scene);
        FinishLoadedScenesCleaning(onComplete);
    }

    protected virtual void FinishLoadedScenesCleaning(Action? onComplete)
    {
        LoadedScenes.Clear();
        Run(AssetsManager.UnloadingUnusedAssets(onComplete));
    }

    /// <summary>Keeps the player's drone from following where none may fly, unless nobody notices it.</summary>
    public void CheckDronInitialSceneState() =>
        Dron.initDetached = IsSceneAreaRestricted() && !DataManager.get.drone.IsFeatureUnlocked(DroneFeature.StealthMode);

    void OnSceneLoaded()
    {
        sceneArtLoaded = true;
        CustomThirdPersonUserControl.SpeedOnScene = sceneStyle == SceneStyle.Outdoor ? 1.2f : 1;
        CheckDronInitialSceneState();
        if (activatePresenceOnEnter)
            PresenceManager.Get.ActivatePresence(presenceId);
    }
}
