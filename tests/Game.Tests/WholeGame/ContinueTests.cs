using Clipcaster.Game.Career;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Items;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Tests.Videos;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.WholeGame;

/// <summary>Whoever continues wakes up in the morning that was saved.</summary>
public class ContinueTests
{
    static DAO Db => DataManager.get.db;

    [Fact]
    public void A_morning_is_the_same_for_who_plays_on_and_who_comes_back()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var creator = new SimulatedCreator(game, Habits.Keen);
        var friend = TestGame.Person(ClipcasterID.Teo).Row;
        friend.ModifyRelationLevel(SocialRelationLevel.Friend);
        friend.IncrementRelation(1000);
        FreePlaces(Db.MissionState);
        Db.Variable.SetVariable(Gates.LiveApp, 1);
        string[] missions = ["errand", "search", "visit"];
        foreach (string mission in missions)
            game.OpenMission(mission, "");

        for (int day = 0; day < 5; day++)
        {
            creator.LiveADay();
            var playedOn = Look(game);
            Assert.Contains("Teo: _npc_teo_date_1", playedOn);
            game.GoOnLater();
            Assert.Equal(playedOn, Look(game));
        }
    }

    [Fact]
    public void Who_asks_for_something_overnight_asks_whoever_comes_back_that_morning_too()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var friend = TestGame.Person(ClipcasterID.Xavier).Row;
        friend.ModifyRelationLevel(SocialRelationLevel.Buddy);
        GameStateManager.get.ChangeGameState(FreeRoamStates.DayEnds);
        // In the midst of the night, when jobs are counted.
        game.Frames(10);
        friend.IncrementRelation(1000);
        game.ReadSummary();
        HearOut();
        game.GoOnLater();
        HearOut();
        game.SleepThroughNight();
        game.GoOnLater();
        game.Play(3);
        Assert.IsNotType<GameStateDialogue>(GameStateManager.get.currentState);

        void HearOut()
        {
            game.PlayUntil(() => GameStateManager.get.currentState is GameStateDialogue, what: "His question");
            game.GetBackToWalking();
        }
    }

    [Fact]
    public void What_came_first_stays_first_although_new_rows_fill_the_places_of_old_ones()
    {
        using var game = TestGame.WithoutScene();
        var (data, crew) = (DataManager.get, Db.Clipcaster.GetByID(ClipcasterID.Noor)!);
        FreePlaces(Db.Video);
        FreePlaces(Db.VideoClip);
        FreePlaces(Db.VideoTrend);
        FreePlaces(Db.VideoItem);
        FreePlaces(Db.NetworkVideo);
        FreePlaces(Db.MissionState);

        var (first, second) = (Projects.Add(), Projects.Add());
        Assert.True(first.videoClips is [{ is_enter: true }, .., { is_exit: true }]);
        Db.VideoTrend.Save(new VideoTrend { id_video = first.id, trend = TrendName.Cats });
        Assert.Equal([TrendName.JustChatting, TrendName.Cats], first.LoadTrends(Db).Select(row => row.trend));
        foreach (string item in new[] { "item_hat_cap", "item_gift_scarf" })
            Db.VideoItem.Save(new VideoItem { id_video = first.id, id_item = item });
        Assert.Equal("item_hat_cap", Db.VideoItem.GetFirst(first.id)!.id_item);
        var memory = new UIDronMemoryData();
        memory.LoadGameData(Db);
        Assert.Equal([first, second], memory.videos);
        foreach (bool complete in new[] { true, false })
            Db.MissionState.Save(new MissionState { mission_name = "errand", complete = complete });
        Assert.False(Db.MissionState.GetLatest("errand")!.complete);

        foreach (var video in new[] { first, second })
        {
            video.state = VideoPublishState.Published;
            data.videosQueue.Add(video);
            Db.NetworkVideo.Save(new NetworkVideo { clipcaster = crew.id, finish_time = 9 + video.id });
        }
        var inProgress = data.videosQueue.videosInProgress.ToArray();
        data.videosQueue.Init(Db, data.vidoraChannel);
        Assert.Equal(inProgress, data.videosQueue.videosInProgress);
        data.network.Init();
        Assert.Equal([9 + first.id, 9 + second.id], data.network.GetCurrentVideos(crew).Select(video => video.finish_time));
    }

    [Fact]
    public void Who_walks_to_work_in_the_morning_does_so_for_who_comes_back_too()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        TimeManager.get.TimeLeap(0.5f);
        game.SleepThroughNight();
        var playedOn = AtTenPastNine();
        game.GoOnLater();
        Assert.Equal(playedOn, AtTenPastNine());

        List<string> AtTenPastNine()
        {
            game.PlayUntil(() => TimeManager.get.Time is { GetHourUI: 9, Minute: >= 10 }, atMost: 200);
            return [.. NPCManager.get.StoryNPCs.Select(person => $"{person.clipcasterID} {person.Walk.GetScene()}")];
        }
    }

    /// <summary>Three rows come and go; the next three take their places from behind.</summary>
    static void FreePlaces<TRecord>(DAOTable<TRecord, int> table)
        where TRecord : DAOData<int>, new()
    {
        TRecord[] rows = [new(), new(), new()];
        foreach (var row in rows)
            table.Save(row);
        foreach (var row in rows)
            table.Delete(row);
    }

    static List<string> Look(TestGame game)
    {
        List<string> seen =
        [
            .. MissionManager.get.Opened.Select(mission => mission.Name),
            .. new[] { NotificationQueueType.NotificationHUD, NotificationQueueType.NotificationApp }
                .SelectMany(NotificationManager.get.GetNotifications)
                .Select(news => $"{news.owner}: {news.text}{news.param1}"),
            $"The wish for a stream: {DataManager.get.saveGame.streaming_request:F2}",
        ];
        foreach (var shop in new[] { SceneType.Shop_Arcadia, SceneType.Shop_Tomos })
        {
            game.Travel(shop);
            seen.AddRange(game.Scenes.FindAll<InteractiveBuyItem>().Select(ware => $"{shop}: {ware.Item?.id} at {ware.Object.Position}").Order());
        }
        game.Travel(SceneType.Home_Basic);
        return seen;
    }
}
