using System.Numerics;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Input;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Dialogues;

/// <summary>
/// Plays a scene: sets the stage, shows its conversations, and clears everything away however it ends. Only a scene that
/// was played to its end counts as seen.
/// </summary>
public sealed class GameStateHeartScene : GameStateBase, IDialogueHost
{
    static readonly StateName state = new(GameStateManager.GameStateHeartName);

    /// <summary>Offset from the middle of the stage to each of the two characters.</summary>
    static readonly Vector3 aside = new(0.55f, 0, 0);

    readonly Queue<DialogueRun> waiting = new();
    readonly HashSet<StoryNPCController> cast = [];
    readonly Dictionary<string, Dron> extraDrones = [];

    [Authored]
    Template talkingScreen = null!,
        cameraRig = null!;

    HeartSceneGraph scene = null!;
    SceneObject? set;
    UITalking? screen;
    Action? onPlayerControlFinished;

    public static GameStateHeartScene Instance => GameStateManager.get.GetGameState<GameStateHeartScene>(state)!;

    /// <summary>With whom the scene is played; nobody in one of the story.</summary>
    public ClipcasterID Partner { get; private set; }

    public HeartSceneCamera Camera { get; private set; } = null!;

    static PlayerManager Player => PlayerManager.get;

    public void Play(HeartSceneGraph graph, ClipcasterID partner)
    {
        if (GameStateManager.get.IsInHeartScene)
            return;
        (scene, Partner) = (graph, partner);
        GameStateManager.get.ChangeGameState(state);
    }

    /// <summary>The body of one who plays in the scene; nobody means the partner. One of the town's people stays until it ends.</summary>
    public CharacterBase? Actor(ClipcasterID who)
    {
        if (who == ClipcasterID.None)
            who = Partner;
        if (NPCManager.get.GetStoryNPCByID(who) is { } npc && cast.Add(npc))
            npc.LockStoryNPC(GetHashCode(), WalkManager.Scripted);
        return ReferencesManager.GetCharacter(who);
    }

    /// <summary>A part of what the scene has added to the place.</summary>
    public SceneObject Prop(string name) => set?.Find(name) ?? throw new InvalidOperationException($"The set of {scene.Name} has no '{name}'.");

    /// <summary>Somebody else's drone with this look. It appears at the entrance when first asked for, and is gone with the scene.</summary>
    public Dron ExtraDrone(ItemID look, Vector3 entrance)
    {
        if (!extraDrones.TryGetValue(look.ToString(), out var drone))
            extraDrones[look.ToString()] = drone = SpawnerManager.get.SpawnRandomDrone(entrance, Quaternion.Identity, look)!;
        return drone;
    }

    public void OpenDialogue(DialogueRun run)
    {
        waiting.Enqueue(run);
        if (screen == null)
            PlayNext();
    }

    /// <summary>Lets the player walk until <see cref="ResumeHeartScene"/>.</summary>
    public void GivePlayerControl(Action onFinished)
    {
        onPlayerControlFinished = onFinished;
        SetControl(true);
    }

    public void ResumeHeartScene()
    {
        if (onPlayerControlFinished is not { } goOn)
            return;
        onPlayerControlFinished = null;
        SetControl(false);
        // What was called to the player on the way would lie over the next shot.
        NPCManager.get.HideSpeakingText();
        goOn();
    }

    /// <summary>The scene was played to its end.</summary>
    public void Finish()
    {
        scene.MarkViewed(Partner);
        GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
    }

    public override void OnEnterImpl()
    {
        UIManager.get.HideHUD();
        Player.UnEquipItem();
        TimeManager.get.TimeScale = ETimeScale.X0;
        if (!scene.inPublic)
        {
            NPCManager.get.randomNPC.PauseRandomNPC();
            NPCManager.get.HideAll();
        }
        if (scene.music != null)
            SoundManager.get.PlayNamedAudio(scene.music);
        set = scene.set?.Instantiate();
        Camera = cameraRig.Instantiate<HeartSceneCamera>()!;
        SetControl(false);
        SetStage();
        Run(Begin());
    }

    public override void OnExitImpl()
    {
        CloseScreen();
        waiting.Clear();
        onPlayerControlFinished = null;
        Camera.OrNull()?.Object.Destroy();
        if (set.Exists())
            StrikeSet(set);
        foreach (var drone in extraDrones.Values)
            drone.OrNull()?.Object.Destroy();
        extraDrones.Clear();
        DataManager.get.drone.GetDrone()?.IsAIControlled = false;
        // After a change of place the player has a new body, which the scene has not moved.
        if (!QuorelController.IsLoading)
            Player.CustomThirdPersonUserControl!.SetControlledByPlayer();
        Player.Interactor.OrNull()?.Enabled = true;
        if (scene.music != null && !QuorelController.IsLoading)
            SoundManager.get.ChangeMusicScene(forceChange: true);
        foreach (var npc in NPCManager.get.StoryNPCs)
            if (cast.Contains(npc))
                npc.ReturnToPlayer(GetHashCode());
            else if (!scene.inPublic)
                npc.Walk.Resume();
        cast.Clear();
        if (!scene.inPublic && !QuorelController.IsLoading)
            NPCManager.get.randomNPC.ResumeRandomNPC();
    }

    static void StrikeSet(SceneObject set)
    {
        foreach (var place in set.GetAllInChildren<PositionAnchor>())
            place.Occupant?.Get<CharacterBase>()!.RestorePositionAnchorImmediate();
        set.Destroy();
    }

    void SetStage()
    {
        if (Actor(Partner)?.Get<NPCController>() is not { } partner)
            return;
        var (left, right) = (scene.at - aside, scene.at + aside);
        Player.CharacterBase!.RestorePositionAnchorImmediate();
        Player.ThirdPersonCharacter!.Warp(left, NPCInteractor.GetDesiredRotation(left, right + Vector3.UnitZ));
        partner.WarpToPosition(right, NPCInteractor.GetDesiredRotation(right, left + Vector3.UnitZ));
        partner.ShowNPC(immediately: true);
        DataManager.get.drone.GetDrone()?.Warp(left - aside * 1.5f, Quaternion.Identity);
        Camera.Frame(HeartSceneShot.Wide, Player.CharacterBase, partner.CharBase, seconds: 0);
    }

    IEnumerator<Wait?> Begin()
    {
        yield return Wait.Until(() => !UILoading.IsActive);
        yield return Wait.Seconds(1);
        scene.Begin();
    }

    void SetControl(bool isPlayers)
    {
        Camera.Object.SetActive(!isPlayers);
        Player.Interactor!.Enabled = isPlayers;
        if (isPlayers)
        {
            InputManager.get.EnableActionMap(InputManager.inputs.Walking);
            Player.EnableWalking();
        }
        else
        {
            InputManager.get.EnableActionMap(InputManager.inputs.UI);
            Player.DisableWalking();
        }
    }

    void PlayNext()
    {
        if (!waiting.TryDequeue(out var run))
            return;
        UIManager.get.ShowScreen(talkingScreen);
        screen = (UITalking)UIManager.get.currentScreen!;
        screen.DisableStartInput(0.1f);
        run.Play(
            screen,
            () =>
            {
                CloseScreen();
                run.Finish();
                if (screen == null)
                    PlayNext();
            }
        );
    }

    void CloseScreen()
    {
        if (!screen.Exists())
            return;
        screen.Stage.End();
        screen = null;
        UIManager.get.HideScreen();
    }
}
