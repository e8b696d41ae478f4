using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Tests.Videos;

public class VideoAppTests
{
    static DataManager Data => DataManager.get;

    static SceneObject Screen => UIManager.get.currentScreen!.Object;

    static void Click(TestGame game, params string[] controls) => game.ClickAll(0.5f, controls);

    [Theory]
    [InlineData("  Sea and  Sun ", Key.Enter, "Sea and  Sun", false)]
    [InlineData("   ", Key.Enter, "Old", false)]
    [InlineData("New", Key.Escape, "Old", false)]
    [InlineData("QUIMBLATORN", Key.Enter, "QUIMBLATORN", true)]
    public void The_channel_is_renamed_in_the_app(string typed, Key end, string name, bool cheated)
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Data.vidoraChannel.name = "Old";
        game.OpenScreen<UIScreen>(PublishingStates.Vidora);

        game.Press(Key.Y);
        game.Type(typed);
        game.Press(end);
        game.Play(0.3f);

        Assert.Equal((name, name, cheated), (Data.vidoraChannel.name, Screen.GetInChildren<TextField>()!.Text, Data.saveGame.cheated));
    }

    [Fact]
    public void The_keys_that_switch_tabs_are_never_letters_of_the_channels_name()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Data.vidoraChannel.name = "Old";
        game.OpenScreen<UIScreen>(PublishingStates.Vidora);
        // Before the first video, keys begin at the name.
        game.Press(Key.Down);
        game.Play(0.5f);
        var tabs = Screen.GetInChildren<UICommonTopNavigation>()!;
        Assert.Equal(["F5", "F6"], tabs.Object.GetAllInChildren<KeyCap>(includeInactive: false).Select(cap => cap.Control!.Label));
        game.Press(Key.F6);
        game.Play(0.5f);
        Assert.Equal((1, "Old"), (tabs.CurrentActiveIndex, Data.vidoraChannel.name));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_first_press_shows_a_videos_ratings_and_the_hint_hides_them(bool withPad)
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Projects.Published();
        game.OpenScreen<UIScreen>(PublishingStates.Vidora);
        game.Play(0.5f);
        var card = Screen.GetInChildren<UIFreshvidVideo>()!;

        if (withPad)
            game.Press(GamepadButton.South);
        else
            game.Press(Key.Enter);
        game.Play(0.5f);
        Assert.True(card.ShowsInfo);
        game.KeepPicture("vidora-details");

        Click(game, "Details");
        Assert.False(card.ShowsInfo);
    }

    [Fact]
    public void The_ranking_opens_at_the_player_jumps_sideways_and_leads_to_their_page()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Data.vidoraChannel.AddFollowers(Data.db.Channel.GetSortChannels()[7].followers + 1 - Data.vidoraChannel.followers);
        var video = Projects.Published();
        Data.videosQueue.UpdateVideos(0.001f);
        game.OpenScreen<UIScreen>(PublishingStates.Vidora);
        game.KeepPicture("vidora");

        game.Press(Key.E);
        game.Play(0.6f);
        game.KeepPicture("ranking");
        Assert.Equal([8, 3, 1, 6], [Focused(), After(Key.Left), After(Key.Left), After(Key.Right)]);

        game.Press(Key.Y);
        game.Press(Key.Enter);
        game.WaitForScreen<UIVidora>();
        Click(game, "Screenplays");
        game.KeepPicture("screenplays");
        Click(game, "PlayerTab", "Video1");
        game.KeepPicture("page");
        Click(game, LocaleManager.getLiteral("_ui_common_show_info"));
        game.KeepPicture("video-info");
        Assert.Equal(video.title, Assert.IsType<UIInfoVideoPopup>(UIManager.get.currentScreen).Object.Find("Title")!.Get<Label>()!.Text);

        static int Focused() => EventSystem.Current.Selected!.Get<UIFreshvidRank>()!.Rank;

        int After(Key key)
        {
            game.Press(key);
            game.Play(0.2f);
            return Focused();
        }
    }

    [Fact]
    public void Of_a_year_of_videos_only_those_in_sight_are_drawn()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        for (int i = 1; i <= 224; i++)
            Data.db.Video.Save(
                new Video
                {
                    title = $"Day {i}",
                    screenplay = "JustChatting",
                    state = VideoPublishState.Ended,
                    is_deleted = i < 224,
                    publish_time = i / 2f,
                    views = i * i,
                }
            );
        game.OpenScreen<UIScreen>(PublishingStates.Vidora);
        Assert.Equal(["Day 224"], Titles());

        Click(game, "HistoryTab", "Video2");
        game.KeepPicture("history");
        Assert.Equal("Day 224", Titles()[0]);
        var list = Screen.GetInChildren<ScrollView>()!;
        list.Offset = list.Range;
        game.Frames(3);

        Assert.Equal("Day 1", Titles()[^1]);
        Assert.InRange(Titles().Count, 4, 8);

        static List<string> Titles() => [.. Screen.GetAllInChildren<Label>().Where(label => label.Name == "Title").Select(label => label.Text)];
    }

    [Theory]
    [InlineData("GameStateUIDroneMemory", "Project2")]
    [InlineData("GameStateUIDroneMemorySelection", null)]
    public void A_project_is_deleted_only_after_a_yes_and_frees_its_memory(string state, string? card)
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Data.db.Variable.SetVariable("projects_deletable", 1);
        var (kept, deleted) = (Projects.Add(), Projects.Add());
        game.OpenScreen<UIScreen>(state);
        game.KeepPicture(state);

        foreach (string answer in new[] { "No", "Yes" })
        {
            Assert.Equal(2, Data.drone.DroneUsedMemory);
            if (card != null)
                Click(game, card, "Delete");
            else
            {
                game.Point("Project2");
                game.Press(Key.X);
                game.Play(0.5f);
            }
            Click(game, answer);
        }

        Assert.Equal([kept], Data.db.Video.Fill());
        Assert.DoesNotContain(Data.db.VideoClip.Fill(), clip => clip.video_id == deleted.id);
        Assert.Equal($"1/{Data.drone.DroneUnlockedMemory}", Screen.Find("Used")!.Get<Label>()!.Text);
    }

    [Fact]
    public void Each_branch_about_the_player_opens_to_its_end_with_one_device_and_stays_open()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        game.OpenScreen<UIScreen>(PublishingStates.ChannelPage);

        // The last of a branch waits for those before it.
        Click(game, "About me", "Popular");
        Assert.Empty(Data.db.SkillsData.Fill());
        Click(game, "Good morning", "Principles", "Popular");

        // The focus stands on the first branch whenever the tab opens.
        game.PressAll(0.5f, Key.Q, Key.E, Key.Right, Key.Enter, Key.Down, Key.Enter, Key.Down, Key.Enter);
        game.KeepPicture("about-me");
        game.PressAll(0.5f, GamepadButton.LeftShoulder, GamepadButton.RightShoulder, GamepadButton.Right, GamepadButton.Right);
        game.PressAll(0.5f, GamepadButton.South, GamepadButton.Down, GamepadButton.South, GamepadButton.Down, GamepadButton.South);

        game.Reload();
        Assert.Equal(Data.db.Skills.GetIdsList(), Data.db.SkillsData.Fill().Select(row => row.skill_id));
    }

    [Fact]
    public void The_profile_shows_no_more_medal_than_there_is()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        foreach (var (parts, shown) in new[] { (2, 0.4f), (9, 1) })
        {
            Data.db.Variable.SetVariable("medal_fifths", parts);
            game.OpenScreen<UIScreen>(FreeRoamStates.Phone);
            Click(game, "Profile");
            game.KeepPicture($"profile{parts}");
            Assert.Equal(shown, Screen.Find("Won")!.Get<Picture>()!.Fill);
        }
    }
}
