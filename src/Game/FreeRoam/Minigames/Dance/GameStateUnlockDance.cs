using Clipcaster.Engine.Animation;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Input;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.FreeRoam;

/// <summary>A lesson: somebody shows a dance, the player is delighted and tries it. It is theirs from the start, so it can be skipped.</summary>
public sealed class GameStateUnlockDance : GameStateBase
{
    const float SecondsOfDance = 4,
        SecondsOfJoy = 2.5f;

    [Authored]
    DialogueEmotion celebration = null!;

    /// <summary>The camera that shows both dancers, whatever crowd they stand in.</summary>
    [Authored]
    Template view = null!;

    DanceID danceID;
    ClipcasterID clipcasterGiver;
    StoryNPCController? teacher;
    TwoShotCamera? camera;
    UIWorldTooltipsIcon? icon;

    static CharacterBase Player => PlayerManager.get.CharacterBase!;

    public static void Teach(DanceID dance, ClipcasterID giver)
    {
        DataManager.get.db.DancesUnlocked.Unlock(dance);
        var lesson = GameStateManager.get.GetGameState<GameStateUnlockDance>(MinigameStates.DanceLesson)!;
        (lesson.danceID, lesson.clipcasterGiver) = (dance, giver);
        GameStateManager.get.ChangeGameState(MinigameStates.DanceLesson);
    }

    public override void OnEnterImpl()
    {
        if (
            DataManager.get.db.Dances.GetByID(danceID) is not { } dance
            || NPCManager.get.GetStoryNPCByID(clipcasterGiver) is not { } giver
            || !giver.IsInscene(SceneManager.get.currentScene)
        )
        {
            End();
            return;
        }
        teacher = giver;
        teacher.LockStoryNPC(GetHashCode(), WalkManager.Scripted);
        TimeManager.get.TimeScale = ETimeScale.X0;
        UIManager.get.HideHUD();
        InputManager.get.EnableActionMap(InputManager.inputs.UI);
        UIShortcutsPopup.Offer(InputManager.inputs.UI.Cancel, "_ui_dance_skip", End);
        camera = view.Instantiate<TwoShotCamera>()!;
        camera.Frame(Player, teacher.CharBase);
        Run(Lesson(dance, teacher));
    }

    public override void OnExitImpl()
    {
        if (teacher == null)
            return;
        camera.OrNull()?.Object.Destroy();
        icon.OrNull()?.Hide();
        UIShortcutsPopup.HideAll();
        Player.StopDance();
        teacher.CharBase.StopDance();
        teacher.ReturnToPlayer(GetHashCode());
        teacher = null;
        TimeManager.get.TimeScale = ETimeScale.X1;
    }

    static void End() => GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);

    IEnumerator<Wait?> Lesson(Dances dance, StoryNPCController giver)
    {
        giver.CharBase.CancelEmotion(resumeMovement: true);
        // They have been talking face to face; a dance is seen better from the front.
        foreach (var dancer in new[] { giver.Object, Player.Object })
            dancer.TurnTo(NPCInteractor.GetDesiredRotation(dancer.Position, camera!.Object.Position), 0.4f).Eased(Ease.OutSine);
        yield return Wait.Callback(done => giver.CharBase.PlayDance(dance, SecondsOfDance, done));

        icon = UIManager.get.WorldTooltips?.GetWorldIcon(giver.Object.Id, Player.Object.Position);
        icon?.SetTooltipIcon(Player.Object, IconsManager.get.GetDanceIcon(dance.id), autoHide: false);
        Player.PlayEmotion(celebration, 0, 0, null);
        yield return Wait.Seconds(SecondsOfJoy);

        Player.CancelEmotion(resumeMovement: true);
        icon?.Hide();
        giver.CharBase.PlayDance(dance, SecondsOfDance);
        Player.PlayDance(dance, SecondsOfDance, End);
    }
}
