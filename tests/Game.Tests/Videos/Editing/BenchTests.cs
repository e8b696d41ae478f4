using Clipcaster.Engine.Input;
using Clipcaster.Game.Career;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.House;
using Clipcaster.Game.Items;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Tests.Videos;

public class BenchTests
{
    static DataManager Data => DataManager.get;

    static TestGame StartWith(string bench, string part)
    {
        var game = TestGame.Start("Scenes/Home_Basic");
        var row = new Inventory
        {
            id_item = bench,
            type = InventoryItemType.Workbench,
            space = InventorySpace.HomeSpace,
            amount = 1,
            equiped = true,
            x = 8,
            y = 11,
        };
        Data.db.Inventory.Save(row);
        Data.db.Inventory.Save(
            new Inventory
            {
                id_item = part,
                type = Data.db.ItemData.GetByID(part)!.type,
                space = InventorySpace.HomeSpace,
                amount = 1,
                equiped = true,
                parent_id = row.id,
            }
        );
        HouseEditor.Instance!.CreateFurniture(row, andSetup: true);
        game.Play(0.3f);
        return game;
    }

    static void Use(TestGame game, string hint)
    {
        game.PlayUntil(() => GameStateManager.get.currentState is GameStateIdle && !PlayerManager.get.CharacterBase!.IsOnOrMovingToAnchor, what: "Getting up");
        game.Play(0.5f);
        game.Use(hint);
    }

    static void Begin(TestGame game, string hint)
    {
        Use(game, hint);
        game.WaitForScreen<UIEditProjectSelection>();
        game.Click("Project1");
        game.Play(0.5f);
        game.Click("Yes");
        WatchGesture(game, "HitTheKey");
    }

    static void WatchGesture(TestGame game, string gesture)
    {
        var player = PlayerManager.get.CharacterBase!;
        game.PlayUntil(() => player.animator!.IsPlaying(gesture), what: gesture);
        game.Play(0.5f);
        Assert.True(player.IsOnOrMovingToAnchor);
    }

    static void WaitForEnd(TestGame game, Video video)
    {
        TimeManager.get.TimeLeap(video.end_edit_time - TimeManager.get.Time.Value);
        game.Play(2);
    }

    [Fact]
    public void The_sound_bench_can_be_stopped_and_improves_a_project_once()
    {
        using var game = StartWith("Workbench_PostpoAudio", "item_mixer_eight");
        var video = Projects.Add();
        int points = video.videoClips.Sum(clip => clip.score);

        Begin(game, "Polish the sound");
        Assert.Equal([video], Data.videosQueue.videosInProgress);
        Assert.Equal(0.08f, video.end_edit_time - video.start_edit_time, 3);
        TimeManager.get.TimeLeap(0.04f);
        game.Play(2);
        Assert.InRange(game.Scenes.Find<UIWorldTooltipsSlider>()!.GetProgress, video.start_edit_time + 0.04f, video.end_edit_time);
        Use(game, "Stop the edit");
        game.PlayUntil(() => video.state == VideoPublishState.Project);
        Assert.Equal((false, -1, 0), (video.audio_postproduced, video.id_edit_work, Data.videosQueue.videosInProgress.Count));

        Begin(game, "Polish the sound");
        WaitForEnd(game, video);
        Use(game, "Collect the project");
        WatchGesture(game, "ListenBack");
        game.WaitForScreen<UIEditProjectSelection>();
        Assert.Equal((VideoPublishState.Project, 5), (video.state, video.score_recording));
        Assert.InRange(video.videoClips.Sum(clip => clip.score) - points, 1, 5);

        game.Click("Project1");
        game.Play(0.5f);
        Assert.True(UIManager.get.popups.IsPopupActive(PopupType.UIAlert));

        // A click beside the message does not hand the keys to the list behind it.
        game.Input.MoveMouse(new(5, 5));
        game.ClickMouse(MouseButton.Left);
        game.Press(Key.Left);
        game.Press(Key.Enter);
        game.Play(1);
        Assert.False(UIManager.get.popups.IsAsking);
    }

    [Fact]
    public void The_editing_bench_finds_the_joins_and_leads_to_publishing()
    {
        using var game = StartWith("Workbench_PostpoEdit", "item_screen_cutting");
        var video = Projects.Add("000 4 100", "010 5 001", "100 6 010", "001 9 000");

        Begin(game, "Have it cut");
        WaitForEnd(game, video);
        Use(game, "Collect the project");
        game.WaitForScreen<UIPublishVideo>();
        // Going back would lose the cut.
        game.Press(Key.Escape);
        game.Play(0.5f);
        game.Click("No");
        game.Play(0.5f);
        Assert.Equal([0, 2, 1, 3], video.videoClips.Select(clip => clip.editor_index));
        Assert.Equal((4, true, true), (video.num_clips_final, video.good_start_clip, video.good_end_clip));

        game.Click("Thumbnail1");
        game.Play(0.5f);
        game.Click("Publish");
        game.Play(1);
        Assert.Equal((VideoPublishState.Published, MonitorScreenID.VideoPostPro), (video.state, UIManager.get.monitorScreens.currentScreenID));
    }

    [Theory]
    [InlineData(VideoClipState.Copyright)]
    [InlineData(VideoClipState.NotMonetization)]
    public void The_editing_bench_leaves_out_what_would_cost_the_video_its_pay(VideoClipState state)
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var video = Projects.Add("000 4 100", "100 9 100", "100 5 000");
        video.videoClips[1].state = state;
        Assert.Equal([video.videoClips[0], video.videoClips[2]], WorkbenchEditVideoProgress.ApplyToVideo(video));
        (video.videoClips[0].state, video.videoClips[2].state) = (VideoClipState.Corrupt, VideoClipState.Corrupt);
        Assert.Contains(video.videoClips[1], WorkbenchEditVideoProgress.ApplyToVideo(video));
    }

    [Fact]
    public void Both_benches_come_from_their_trees_fit_the_first_home_and_stay_put_while_they_work()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        TimeManager.get.CheatForceSetTime(4.1f);
        Data.talentPoints.SetTalentPoints(7);
        Data.money.SetMoney(3800);
        void Install(string tree, string? tier = null)
        {
            game.OpenScreen<UISkills>(ItemStates.Skills);
            game.Click("Studio");
            game.Play(0.2f);
            game.ClickAndAnswer(tree, "Yes");
            if (tier != null)
                game.ClickAndAnswer(tier, "Yes");
            game.Click(tree);
            game.WaitForScreen<UIHousingHUD>();
            game.Press(Key.Space);
            game.Press(Key.Escape);
            game.WaitForFreeRoam();
        }
        Install("AudioTree", "AudioTier1");
        Install("EditingTree");
        Assert.Equal((0, 0), (Data.talentPoints.GetTalentPoints(), Data.money.GetMoney()));
        var video = Projects.Add();
        video.score_recording = 2;

        Begin(game, "Polish the sound");
        game.Reload();
        video = Data.db.Video.GetByID(video.id)!;
        var refusals = game.HearRefusals();
        game.StartEditing();
        TestGame.Home.Hand.FocusOn(TestGame.Piece("Workbench_PostpoAudio"));
        game.Press(Key.Space);
        Assert.Null(TestGame.Home.SelectItem);
        Assert.Single(refusals);
        game.StopEditing();

        WaitForEnd(game, video);
        Use(game, "Collect the project");
        game.WaitForScreen<UIEditProjectSelection>();
        Assert.Equal(4, video.score_recording);
        game.Press(Key.Escape);
        Begin(game, "Have it cut");
        WaitForEnd(game, video);
        Use(game, "Collect the project");
        game.WaitForScreen<UIPublishVideo>();
    }

    [Fact]
    public void Without_a_clip_that_can_be_rendered_the_project_comes_back()
    {
        using var game = StartWith("Workbench_PostpoEdit", "item_screen_cutting");
        var video = Projects.Add();
        video.videoClips.ForEach(clip => clip.trendName = TrendName.Cats);
        Data.db.Inventory.DeleteData(row => Data.db.ItemData.GetByID(row.id_item)!.sub_type == FurnitureItemType.WorkbenchComputerPart);

        Begin(game, "Have it cut");
        WaitForEnd(game, video);
        Use(game, "Collect the project");
        game.PlayUntil(() => game.Scenes.Find<UICommonErrorMessage>()?.ErrorMessage.Contains("render points") == true, what: "The message");

        Assert.Equal(VideoPublishState.Project, video.state);
        Assert.IsType<GameStateIdle>(GameStateManager.get.currentState);
    }

    [Fact]
    public void A_pool_serves_what_it_owes_first_and_each_value_only_so_often()
    {
        using var game = TestGame.Empty();
        var pool = new PoolValues<char>('-');
        pool.AddValue('a', 0, 20);
        pool.AddValue('b', 2, 3);

        string drawn = string.Concat(Enumerable.Range(0, 24).Select(_ => pool.GetValue()));

        Assert.Equal(("bb", 3, '-'), (drawn[..2], drawn.Count(value => value == 'b'), drawn[^1]));
    }
}
