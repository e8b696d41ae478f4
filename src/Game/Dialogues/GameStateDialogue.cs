using Clipcaster.Engine.Interface;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Dialogues;

/// <summary>The player talks with somebody. Conversations that are asked for meanwhile follow one after the other.</summary>
public sealed class GameStateDialogue : GameStateUIGeneric
{
    public static readonly StateName AssetName = new("GameStateUIDialogue");

    /// <summary>Starts the next waiting conversation.</summary>
    readonly Queue<Action<UITalking>> waiting = new();

    UITalking? screen;
    DialogueRun? playing;

    public static GameStateDialogue Instance => GameStateManager.get.GetGameState<GameStateDialogue>(AssetName)!;

    static bool IsLoading => QuorelController.IsLoading || UILoading.IsActive || QuorelController.Instance is not { IsInitialized: true };

    bool IsCurrent => GameStateManager.get.currentState == this;

    /// <summary>Opens a conversation now, or as soon as the place is loaded and the present conversation over.</summary>
    /// <param name="body">Stands in for a speaker who is no character of the story.</param>
    /// <param name="applyTalk">Counts as a talk for the friendship with the speaker, who says first who they are if the player has not heard it.</param>
    /// <param name="whenOver">Called after its actions have run.</param>
    /// <param name="shownAs">The name and picture of such a speaker in the talking box.</param>
    public static void LaunchDialogue(
        DialogueGraph? graph,
        ClipcasterID speaker,
        bool forceSpeaker = false,
        CharacterBase? body = null,
        bool applyTalk = false,
        Action? whenOver = null,
        (string Name, Sprite? Portrait)? shownAs = null
    )
    {
        if (graph == null)
            return;
        var run = new DialogueRun(graph, speaker, body)
        {
            ForcesSpeaker = forceSpeaker,
            WhenOver = whenOver,
            ShownAs = shownAs,
        };
        if (GameStateManager.get.currentState is IDialogueHost host)
        {
            host.OpenDialogue(run);
            return;
        }
        if (applyTalk && speaker is not (ClipcasterID.you or ClipcasterID.Drone))
        {
            DataManager.get.db.Clipcaster.GetByID(speaker)?.ApplySocialInteraction(SocialInteraction.Talk);
            if (NPCManager.get.GetStoryNPCByID(speaker)?.IntroduceThemselves() is { } introduction && introduction != graph)
                LaunchDialogue(introduction, speaker, forceSpeaker);
        }
        if (IsLoading)
            WhenFree(() => Instance.Open(run));
        else
            Instance.Open(run);
    }

    /// <summary>Opens a conversation, but lets the player finish what they are doing on another screen.</summary>
    public static void LaunchWhenFree(DialogueGraph? graph, ClipcasterID speaker, bool applyTalk = true)
    {
        if (graph == null)
            return;
        if (IsLoading || GameStateManager.get.IsInIdleState || Instance.IsCurrent)
            Launch();
        else
            WhenFree(Launch);

        void Launch() => LaunchDialogue(graph, speaker, applyTalk: applyTalk);
    }

    /// <summary>The same for a plain message. An answer ends it, unless its action puts new answers on the screen.</summary>
    public void Initialize(string speakerName, string message, Sprite? icon, IReadOnlyList<Answer>? answers) =>
        waiting.Enqueue(talking =>
        {
            bool asks = answers is { Count: > 0 };
            talking.WhenUnanswered = PlayNext;
            talking.Say(
                new Speech(message)
                {
                    Name = speakerName,
                    Portrait = icon,
                    IsQuestion = asks,
                },
                asks ? () => talking.ForceNewAnswers(answers!) : PlayNext
            );
        });

    public override void OnEnterImpl()
    {
        base.OnEnterImpl();
        screen = (UITalking)UIManager.get.currentScreen!;
        PlayNext();
    }

    public override void OnExitImpl()
    {
        screen.OrNull()?.Stage.End();
        base.OnExitImpl();
        // A talk that is cut short goes on when the player is free again, and so do those that wait behind it.
        Action<UITalking>[] postponed = playing == null ? [.. waiting] : [Beginning(playing), .. waiting];
        playing = null;
        waiting.Clear();
        if (postponed.Length > 0)
            WhenFree(() =>
            {
                Array.ForEach(postponed, waiting.Enqueue);
                GameStateManager.get.ChangeGameState(AssetName);
            });
    }

    static void WhenFree(Action then)
    {
        TimeManager.get.Run(Await());

        IEnumerator<Wait?> Await()
        {
            do yield return null;
            while (IsLoading || GameStateManager.get is not { IsInIdleState: true, IsInHeartScene: false });
            then();
        }
    }

    void Open(DialogueRun run)
    {
        waiting.Enqueue(Beginning(run));
        GameStateManager.get.ChangeGameState(AssetName);
    }

    Action<UITalking> Beginning(DialogueRun run) =>
        talking =>
        {
            playing = run;
            talking.WhenUnanswered = null;
            run.Play(
                talking,
                () =>
                {
                    playing = null;
                    talking.Stage.End();
                    run.Finish();
                    PlayNext();
                }
            );
        };

    void PlayNext()
    {
        // An action may have led the player elsewhere.
        if (!IsCurrent)
            return;
        if (waiting.TryDequeue(out var begin))
            begin(screen!);
        else
            GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
    }
}
