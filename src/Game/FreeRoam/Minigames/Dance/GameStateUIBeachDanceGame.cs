using Clipcaster.Game.Characters;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.FreeRoam;

/// <summary>A dance for a duel, and the trend that winning with it shows.</summary>
public sealed class DanceInfo
{
    [Authored]
    public DanceID type;

    [Authored, Provides]
    public TrendName trend;
}

/// <summary>Stages a dance duel: the two dancers, the song, and what follows. Its screen runs the rounds.</summary>
public sealed class GameStateUIBeachDanceGame : GameStateUIGeneric
{
    /// <summary>Seconds; the song and all dances keep to it.</summary>
    const float Beat = 0.5f;
    const float LongestShow = 30,
        SecondsOfReaction = 1.5f,
        SecondsBeforeTalk = 2;

    [Provides]
    static readonly GlobalVars played = new("dance_duels_played"),
        won = new("dance_duels_won");

    [Authored]
    DialogueGraph dialogueOnGameWon = null!,
        dialogueOnGameLost = null!;

    [Authored]
    List<DanceInfo> allAvailableDances = [];

    [Authored]
    DialogueEmotion winEmotion = null!,
        loseEmotion = null!;

    /// <summary>Where the rival dances.</summary>
    [Authored]
    WalkPointName point = new();

    /// <summary>Tells whether the player has won.</summary>
    [Authored]
    BoolEvent onDuelEnded = null!;

    DanceFloor? floor;
    StoryNPCController? ziggy;
    DanceInfo chosen = null!;

    /// <summary>Arrows in the first round; each further one has one more.</summary>
    [Authored]
    public int initialSequenceButtonActions { get; private set; } = 4;

    /// <summary>Rounds to win in the first year; each year adds one.</summary>
    [Authored]
    public int initialRounds { get; private set; } = 3;

    /// <summary>Seconds for the whole sequence.</summary>
    [Authored]
    public float timeToAnswer { get; private set; } = 4;

    [Authored]
    public float playerTurnTitleTime { get; private set; } = 1;

    [Authored]
    public float timeDpadFocusedButton { get; private set; } = 0.5f;

    [Authored]
    public float roundTitleTime { get; private set; } = 1;

    public static Wait NextBeat => Wait.Seconds(Beat - SoundManager.get.MusicTime % Beat);

    static CharacterBase Player => PlayerManager.get.CharacterBase!;
    Dances Dance => DataManager.get.db.Dances.GetByID(chosen.type)!;

    public override void OnEnterImpl()
    {
        floor = GameHost.Current.Scenes.FindAll<DanceFloor>().FirstOrDefault();
        ziggy = floor?.Rival;
        if (ziggy == null)
        {
            GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
            return;
        }
        chosen = GameHost.Current.Random.Pick(allAvailableDances);
        ziggy.LockStoryNPC(GetHashCode(), WalkManager.Scripted);
        ziggy.WarpToWalkpoint(point.FindWalkPoint(), applyAnchorPosition: false);
        PlayerManager.get.UnEquipItem();
        PlayerManager.get.ThirdPersonCharacter!.Warp(floor!.Object);
        Player.PlayGrounded();
        DataManager.get.drone.GetDrone().OrNull()?.MoveOutScreen();
        floor.view.SetActive(true);
        SoundManager.get.PlayNamedSong("dance");
        base.OnEnterImpl();
    }

    public override void OnExitImpl()
    {
        if (!ziggy.Exists())
            return;
        base.OnExitImpl();
        floor.OrNull()?.view.SetActive(false);
        StopDanceZiggy();
        StopDancePlayer();
        ziggy.ReturnToPlayer(GetHashCode());
        SoundManager.get.ChangeMusicScene();
    }

    public void StartDanceZiggy() => ziggy!.CharBase.PlayDance(Dance, LongestShow);

    public void StopDanceZiggy() => ziggy!.CharBase.StopDance();

    public void StartDancePlayer() => Player.PlayDance(Dance, LongestShow);

    public void StopDancePlayer()
    {
        Player.StopDance();
        PlayerManager.get.DisableWalking();
    }

    /// <summary>Lets both dancers react to the result, and then the rival speak.</summary>
    public void Finish(bool hasWon)
    {
        StopDancePlayer();
        Player.PlayEmotion(hasWon ? winEmotion : loseEmotion, SecondsOfReaction, 0, null);
        ziggy!.CharBase.PlayEmotion(hasWon ? loseEmotion : winEmotion, SecondsOfReaction, 0, null);
        After(
            SecondsBeforeTalk,
            () =>
            {
                Count(played);
                if (hasWon)
                {
                    Count(won);
                    DataManager.get.trends.ShowTrendActivePoint(chosen.trend, showOnNextScene: false, moreThanOneTrend: false);
                }
                GameStateDialogue.LaunchDialogue(hasWon ? dialogueOnGameWon : dialogueOnGameLost, ziggy.ClipcasterId, forceSpeaker: true, applyTalk: true);
                onDuelEnded.Broadcast(new BoolEventData(hasWon));
            }
        );
    }

    protected override void OnScreenShown(UIScreen screen) => ((UIBeachDanceGame)screen).StartGame(this);

    static void Count(GlobalVars variable) => DataManager.get.db.Variable.SetVariable(variable, DataManager.get.db.Variable.GetVariable(variable) + 1);
}
