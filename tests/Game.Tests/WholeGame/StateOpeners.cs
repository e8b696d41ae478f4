using Clipcaster.Engine.Input;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Tests.Videos;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.WholeGame;

/// <summary>Leads a player who has everything into any state. Most can be entered from the home just so, or by their <see cref="ScreenOpeners"/>.</summary>
static class StateOpeners
{
    /// <summary>Before there is a player, a clock and a home; or the change of place itself, which has a test of its own.</summary>
    static readonly string[] outsideThePlay =
    [
        "GameStateUICharCreation",
        "GameStateUICharRegister",
        "GameStateUITramWelcome",
        "GameStateUIHomeSelection",
        "GameStateChangeScene",
    ];

    static readonly Dictionary<string, (SceneType Place, float Hour, Action<TestGame> Enter)> ways = new()
    {
        ["GameStateSitting"] = AtHome(game => game.Use("Sit down")),
        ["GameStateSleepProgress"] = AtHome(game => game.Use("Go to bed")),
        ["GameStateHouseEdit"] = AtHome(game => DataManager.get.inventory.PurchaseFurniture(Inventory.LoadItemPrefab("item_lamp_table")!, -1)),
        ["GameStateCaptureVideoPrepare"] = AtHome(game => game.Use("Record")),
        ["GameStateCaptureVideoPoses"] = AtHome(game => game.BeginTake()),
        ["GameStateCaptureVideoResults"] = AtHome(game =>
        {
            game.BeginTake();
            game.PlayTake();
        }),
        ["GameStatePlayAnimStartBench"] = AtHome(game =>
        {
            Projects.Add();
            game.Use("Polish the sound");
            game.WaitForScreen<UIEditProjectSelection>();
            game.Click("Project1");
            game.Play(0.5f);
            game.Click("Yes");
        }),
        ["GameStatePlayAnimListenAtBench"] = AtHome(game =>
        {
            var project = Projects.Add();
            project.StartEditing(VideoPublishState.EditingAudio, TestGame.Piece("Workbench_PostpoAudio").config.id);
            TimeManager.get.TimeLeap(project.end_edit_time - TimeManager.get.Time.Value);
            game.Play(2);
            game.Use("Collect the project");
        }),
        ["GameStatePrepareStream"] = AtHome(game => game.Use("Go live", Key.Digit3)),
        ["GameStateChannelStream"] = AtHome(game => game.AnswerLines(game.BeginStream(), 5)),
        ["GameStateStreamingResult"] = AtHome(game =>
        {
            ScreenOpeners.GameStateStreamingResultScreen(game);
            GameStateManager.get.ChangeGameState(nameof(GameStateStreamingResult));
        }),
        ["GameStateNoControl"] = AtHome(game =>
        {
            GameStateManager.get.ChangeGameState(FreeRoamStates.NoControl);
            // Whoever ties the player's hands frees them, if they are still there.
            PlayerManager.get.CharacterBase!.CallLater(3, () => GameStateManager.get.ChangeGameState(FreeRoamStates.Idle));
        }),
        ["GameStatePlayDarts"] = (SceneType.Bar_Ancla, 14, game => game.Use("Play darts")),
        ["GameStateMinigameAFK"] = (SceneType.Shop_Arcadia, 12, game => game.Use("Play Chip Fight")),
        ["GameStateExerciseMinigame"] = OnTheBeach(game => game.Use("Do push-ups (50 energy)")),
        ["GameStateUIBeachDanceGame"] = (SceneType.Street_Beach, 17, game => game.Use("Duel Ziggy")),
        ["GameStateUnlockDance"] = OnTheBeach(game => GameStateUnlockDance.Teach(DanceID.Swish, ClipcasterID.Iker)),
        ["GameStateGraffitiPaint"] = OnTheBeach(game =>
        {
            game.Give("item_spray");
            game.Use("Paint the wall");
        }),
        ["GameStateScooter"] = (SceneType.Street_CityHall, 9, game => game.Use("Take a scooter")),
        ["GameStateMonocycle"] = (SceneType.Street_CityHall, 9, game => game.Press(Key.H)),
        ["GameStateGift"] = OnTheBeach(game =>
        {
            PlayerManager.get.EquipItem(game.Give("item_gift_cactus").LoadItem()!);
            Approach(game, Key.Digit4);
        }),
        ["GameStateKiss"] = OnTheBeach(game =>
        {
            TestGame.Person(ClipcasterID.Iker).Row.ModifyRelationLevel(SocialRelationLevel.Mate);
            Approach(game, Key.Digit4);
        }),
        ["GameStateUIDialogue"] = OnTheBeach(game => Approach(game, Key.Space)),
        ["GameStateHeartScene"] = AtHome(game =>
        {
            var friend = TestGame.Person(ClipcasterID.Teo).Row;
            friend.ModifyRelationLevel(SocialRelationLevel.Friend);
            friend.IncrementRelation(1000);
            DataManager.get.db.SocivaPostDB.ProcessDelayedPosts();
            game.Visit(
                DataManager.get.db.SocivaPostDB.First(post => post is { stay_on_top: true, clipcaster: ClipcasterID.Teo })!.date_teleport_scene,
                19,
                Today
            );
        }),
    };

    /// <summary>A day of the first week on which everybody is at work, and the sun shines.</summary>
    const int Today = 3;

    /// <summary>The friend's scene comes last: cut short, it waits in the arcade and would take the place of the cabinet.</summary>
    public static IEnumerable<string> All(TestGame game) =>
        game
            .Assets.LoadAll<GameStateBase>("GameStates")
            .Select(state => state.Name)
            .Except(outsideThePlay)
            .OrderBy(state => state == GameStateManager.GameStateHeartName);

    public static void Enter(TestGame game, string state)
    {
        var (place, hour, enter) = ways.GetValueOrDefault(state, AtHome(game => OpenDirectly(game, state)));
        DataManager.get.energy.ModifyEnergy(100);
        DataManager.get.db.Video.All(video => !video.IsOnline).ForEach(project => project.DeleteVideo(DataManager.get.db, soft: false));
        if (SceneManager.get.currentScene != place || place != SceneType.Home_Basic)
            game.Visit(place, hour, Today);
        enter(game);
        // Some hand on to the next at once.
        game.PlayUntil(() => GameStateManager.get.currentState!.Name == state || GameStateManager.get.previousState?.Name == state, what: state);
        game.Frames(3);
    }

    static void OpenDirectly(TestGame game, string state)
    {
        if (typeof(ScreenOpeners).GetMethod(state) is { } opener)
            opener.Invoke(null, [game]);
        else
            GameStateManager.get.ChangeGameState(state);
    }

    static (SceneType, float, Action<TestGame>) AtHome(Action<TestGame> enter) => (SceneType.Home_Basic, 12, enter);

    static (SceneType, float, Action<TestGame>) OnTheBeach(Action<TestGame> enter) => (SceneType.Street_Beach, 11, enter);

    static void Approach(TestGame game, Key key)
    {
        game.StandBefore(TestGame.Person(ClipcasterID.Iker).Object);
        game.Press(key);
    }
}
