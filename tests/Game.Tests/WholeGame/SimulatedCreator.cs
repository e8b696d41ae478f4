using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Items;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.WholeGame;

/// <summary>
/// Lives a creator's days in the running game: takes, edits, orders, streams, purchases and nights are the real ones. It
/// does not walk, and it does not play the story, but gets the story's lessons, cards, pay and friends when they fall due.
/// </summary>
sealed partial class SimulatedCreator
{
    /// <summary>The story's days on which the home begins to count, the drone is proofed, and streams begin.</summary>
    const int HomeDay = 4,
        RainDay = 6,
        StreamDay = 8;

    readonly TestGame game;
    readonly Habits habits;
    readonly Queue<StoryDate> story;

    /// <summary>Until it is complete, a video is the first, which is watched within the hour.</summary>
    readonly MissionState firstVideo = MissionState.Create(MissionManager.get.GetMissionByName("onboarding_home_publish_justchatting")!);
    readonly float firstMoney = Data.money.GetMoney();
    float spent;
    bool wantsCrew;

    /// <param name="game">A new one, at home.</param>
    public SimulatedCreator(TestGame game, Habits habits)
    {
        (this.game, this.habits) = (game, habits);
        story = new(((StoryClerkLogic)MissionManager.get.GetMissionByName("story_clerk")!).chain);
        // A slow machine's frames. Nothing here is in a hurry but the streams, which are fair at any rate.
        game.FrameTime = 0.1f;
        Data.db.Variable.SetVariable("streaming_tutorial_seen", 1);
    }

    /// <summary>How many nights have passed.</summary>
    public static int Day => (int)TimeManager.get.Time.Value;

    public float Earned => Data.money.GetMoney() + spent - firstMoney;

    static DataManager Data => DataManager.get;
    static GameStateManager States => GameStateManager.get;

    public void LiveADay()
    {
        HearFromTheStory();
        GoShopping();
        if (Day % habits.DaysBetweenOrders == 0)
        {
            TakeAnOrder();
            AskTheCrew();
        }
        bool streams = habits.DaysBetweenStreams > 0 && Day + 1 >= StreamDay && (Day + 1 - StreamDay) % habits.DaysBetweenStreams == 0;
        for (int made = 0; made < habits.VideosOn(Day); made++)
            MakeAVideo();
        if (streams)
            Stream();
        Sleep();
    }

    void HearFromTheStory()
    {
        // A mission takes its day, once the first day's are done.
        while (story.TryPeek(out var date) && date.IsDue && habits.DoesMission(date.day, Day))
        {
            story.Dequeue();
            Data.money.AddMoney(date.mission.PromisedMoney);
            wantsCrew |= date.mission.Name == "story_crew";
            if (date.mission is StoryMissionLogic { card: { } card })
                Data.db.ReactionUnlocked.UnlockReaction(card);
            if (Day > 0)
                break;
        }
        if (Day + 1 == HomeDay)
        {
            Data.db.Variable.SetVariable("setup_home_active_in_videos", 1);
            Screenplay.Load("HomeTour")!.Discover();
        }
        if (Day + 1 == RainDay)
            Data.drone.AddFeature(Inventory.LoadItemPrefab("item_dronefeature_waterproof"));
        if (Day + 1 == StreamDay)
            Screenplay.Load("LiveChat")!.Discover();
    }

    void Sleep()
    {
        int today = Day;
        GoTo(SceneType.Home_Basic);
        States.ChangeGameState(FreeRoamStates.DayEnds);
        game.PlayUntil(() => UIManager.get.currentScreen is UIDailySummary, what: "The summary");
        game.ReadSummary();
        game.PlayUntilLoaded();
        Assert.Equal(today + 1, Day);
        BeFree();
    }

    void GoTo(SceneType place)
    {
        if (SceneManager.get.currentScene == place)
            return;
        game.Travel(place);
        TimeManager.get.TimeLeap(0.5f / TimeManager.get.HoursPerDay);
        BeFree();
    }

    /// <summary>Closes whatever has come up by itself, such as a new card or somebody's call.</summary>
    void BeFree()
    {
        game.Frames(2);
        for (int presses = 0; States.currentState is not GameStateIdle || UIManager.get.popups.IsAsking; presses++)
        {
            Assert.True(presses < 200, $"The game stays in {States.currentState?.Name}.");
            game.Press(Engine.Input.Key.Enter);
            game.Step(0.5f);
        }
    }
}
