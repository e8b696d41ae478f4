using Clipcaster.Game.Characters;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.FreeRoam;

/// <summary>
/// The night: the clock goes to the next morning, the world lives on by a day, the game is saved, the player sees what
/// the day has brought, and the new day begins at home.
/// </summary>
public sealed class GameStateDayEnds : GameStateUIGeneric
{
    /// <summary>Real seconds to wait for a summary that does not come.</summary>
    const float LongestWait = 5;

    /// <summary>Seconds until the room is there in which one wakes.</summary>
    const float WakingTakes = 1.5f;

    [Authored]
    GenericEvent resetHouseLights = null!;

    /// <summary>Whether the night is worked out, and the game saved unless the player was told why not.</summary>
    public bool IsOver { get; private set; }

    public override void OnEnterImpl()
    {
        IsOver = false;
        Run(PassNight());
    }

    IEnumerator<Wait?> PassNight()
    {
        var clock = TimeManager.get;
        InputManager.get.PauseInputs();
        // Hidden first, since the HUD would show the morning's weather and messages under the evening's clock.
        UIManager.get.HideHUD();
        clock.TimeScale = ETimeScale.X0;
        clock.SleepNextDay(null);
        yield return Wait.Callback(DataManager.get.ProcessEndDay);
        InputManager.get.RestoreInputs();

        ShowSummary();
        var host = GameHost.Current;
        double since = host.Clock.RealTime;
        while (UIManager.get.currentScreen is not UIDailySummary && host.Clock.RealTime - since < LongestWait)
            yield return null;
        var summary = (UIManager.get.currentScreen as UIDailySummary).OrNull();

        // A task that throws counts as finished, so the morning comes whatever fails in one of these.
        host.Guard(Theft.CheckTheft);
        clock.TimeScale = ETimeScale.X1;
        clock.ReCheckTimeEvents();
        clock.TimeScale = ETimeScale.X0;
        if (summary != null)
        {
            host.Guard(() => PrepareSummary(summary));
            host.Guard(summary.DrawFortune);
        }
        // Before any of it is told: many players stop for the night with their day before their eyes.
        host.Guard(CloseDay);
        bool isSaved = false;
        DataManager.get.DoAutoSaveGame(success => isSaved = success);
        IsOver = true;
        // When that fails, the player tries again until it works, or plays on.
        while (UIManager.get.popups.IsAsking || QuorelController.IsLoading)
            yield return null;
        if (summary != null)
        {
            summary.EndSaving(isSaved);
            yield return Run(TellOfDay(summary));
            yield return Wait.Callback(summary.ShowNextDay);
        }
        // The lights come back only now, since the summary shows the player asleep in the dark.
        resetHouseLights.Broadcast();
        host.Guard(PlaceForMorning);
        SoundManager.get.PlaySound("waking", WakingTakes);
        SceneManager.get.LoadScene(SceneType.Home_Basic);
    }

    static List<Video> VideosOfPlayer() =>
        [
            .. DataManager
                .get.db.Video.All(video => !video.is_deleted && video.state is VideoPublishState.Published or VideoPublishState.Ended)
                .OrderBy(video => video.publish_time),
        ];

    /// <summary>Shows everything as it stood this morning, which nobody knows any more once the day is closed.</summary>
    static void PrepareSummary(UIDailySummary summary)
    {
        var goals = DataManager.get.db.GoalsMilestonesUnlocked;
        summary.Init();
        summary.ShowGoals(goals.InitDayFollowers, goals.InitDayRanking);
        summary.ShowVideos(VideosOfPlayer());
    }

    static IEnumerator<Wait?> TellOfDay(UIDailySummary summary)
    {
        var channel = DataManager.get.vidoraChannel;
        yield return Wait.Callback(summary.PlayVideos);
        yield return Wait.Callback(done => summary.PlayGoals(channel.followers, channel.ranking, done));
    }

    /// <summary>Ends the day before it is saved: after a reload the next summary begins where this one ends.</summary>
    static void CloseDay()
    {
        var data = DataManager.get;
        var goals = data.db.GoalsMilestonesUnlocked;
        bool rankingChanged = goals.InitDayRanking != data.vidoraChannel.ranking;
        foreach (var video in VideosOfPlayer())
            video.UpdateLastDayInformation();
        goals.UpdateEndDay();
        data.network.CrewFollowersToday = 0;
        if (rankingChanged)
            data.channelStatsChanged.Broadcast();
    }

    /// <summary>Who slept in a bed at home gets up beside it; everybody else comes in at the door.</summary>
    static void PlaceForMorning()
    {
        var spawner = SpawnerManager.get;
        if (
            PlayerManager.get.CharacterBase is not { isAnchored: true, currentPositionAnchor: { } bed }
            || SceneManager.get.currentScene != SceneType.Home_Basic
        )
        {
            spawner.PreferredAnchor = "Home_Basic_Exit";
            return;
        }
        spawner.ForcePlayerSpawnPoint(bed.StartPosition, bed.StartRot);
        GameStateWakeUp.BeginIn(bed);
        if (spawner.Dron.OrNull() is { } drone && ((drone.Position - bed.StartPosition) with { Y = 0 }).Length() > 0.3f)
            spawner.ForceDronSpawnPoint(drone.Position, drone.Rotation);
    }

    void ShowSummary() => base.OnEnterImpl();
}
