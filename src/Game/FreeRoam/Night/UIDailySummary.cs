using System.Numerics;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Channels;
using Clipcaster.Game.Input;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.FreeRoam;

/// <summary>
/// What the day has brought: its videos, the way to the next milestones, and then the first news of the new day. The game
/// is saved before any of it plays.
/// </summary>
public sealed class UIDailySummary : UIScreen
{
    const int MostTrends = 5;
    const float LongestVideo = 1.2f;
    const float AllVideosTake = 4;

    /// <summary>By how much of the list a held arrow moves on in a second, in canvas units.</summary>
    const float ScrollSpeed = 700;

    /// <summary>Up to so many videos get a large picture each.</summary>
    const int FewVideos = 2;

    /// <summary>Names the day that is over.</summary>
    [Authored]
    Label dayEnded = null!;

    /// <summary>Asks what the next day answers.</summary>
    [Authored]
    Label question = null!;

    [Authored]
    SceneObject m_videosParent = null!;

    /// <summary>Keeps the newest video in sight.</summary>
    [Authored]
    ScrollView videoList = null!;

    [Authored]
    Template UIFreshvidVideoPref = null!;

    [Authored]
    Template largeVideo = null!;

    [Authored]
    SceneObject NoVideosMessage = null!;

    /// <summary>What the crew has brought, if anything.</summary>
    [Authored]
    Label crewTxt = null!;

    [Authored]
    Picture iconTier = null!;

    [Authored]
    Picture iconNextTier = null!;

    [Authored]
    UIDailySummaryGoal UISubsGoal = null!;

    [Authored]
    UIDailySummaryGoal UIRankGoal = null!;

    /// <summary>Covers the day that is over, and tells of the new one.</summary>
    [Authored]
    SceneObject NextDayPanel = null!;

    [Authored]
    SceneObject savingAnimator = null!;

    [Authored]
    Label dayTxt = null!;

    [Authored]
    Picture seassonIcon = null!;

    [Authored]
    Label luckyTxt = null!;

    [Authored]
    Label hackText = null!;

    /// <summary>Names the festival of the day, and a friend whose birthday it is.</summary>
    [Authored]
    Label occasion = null!;

    [Authored]
    SceneObject trendsTitle = null!;

    [Authored]
    UICommonTrendingPanel trendsPanel = null!;

    [Authored]
    List<ThresholdMessage> luckyMessages = [];

    List<UIFreshvidVideo> boxes = [];
    string fortune = "";

    [Authored]
    UICommonShortcuts m_shorcuts = null!;

    /// <summary>The hints on the panel of the new day.</summary>
    [Authored]
    UICommonShortcuts morningShortcuts = null!;

    public void Init()
    {
        NextDayPanel.SetActive(false);
        Show(dayEnded, new GameDateTime(Math.Floor(TimeManager.get.Time.realTimeValue) - 1).GetfullDateSeasonString());
        // The clock has gone on to the morning.
        int day = (int)TimeManager.get.Time.Value + 1;
        Show(question, MissionManager.get.Opened.OfType<StoryClerkLogic>().FirstOrDefault()?.QuestionBefore(day) ?? "");
        int byCrew = DataManager.get.network.CrewFollowersToday;
        Show(crewTxt, byCrew > 0 ? LocaleManager.getLiteral("_ui_daily_summary_crew", LocaleManager.formatNumber(byCrew)) : "");
    }

    public void ShowClipcasterLvl(ClipcasterLevel level)
    {
        var icons = IconsManager.get;
        iconTier.ShowOrHide(icons.GetClipcasterLevelIcon(level, big: true));
        iconNextTier.ShowOrHide(level < ClipcasterLevel.BlueDiamond ? icons.GetClipcasterLevelIcon(level + 1, big: true) : null);
    }

    /// <summary>The bars and the badge as they stood this morning.</summary>
    public void ShowGoals(int followers, int ranking)
    {
        ShowClipcasterLvl(Channel.GetClipcasterLevel(followers));
        UISubsGoal.Init(followers, GoalMilestone.Subs, UIDailySummaryGoal.Amounts);
        UIRankGoal.Init(ranking, GoalMilestone.RankTrend, UIDailySummaryGoal.Positions);
    }

    /// <summary>Gives all videos their places at once, so that the panel does not grow while one reads.</summary>
    public void ShowVideos(List<Video> videos)
    {
        NoVideosMessage.SetActive(videos.Count == 0);
        var template = videos.Count <= FewVideos ? largeVideo : UIFreshvidVideoPref;
        boxes = videos.ConvertAll(video =>
        {
            var box = template.Instantiate<UIFreshvidVideo>(m_videosParent)!;
            box.Get<CanvasGroup>()!.Alpha = 0;
            box.InitDailySummary(video);
            return box;
        });
    }

    /// <summary>One video after the other, each when the one before has shown its figures.</summary>
    public void PlayVideos(Action onFinish)
    {
        // However many there are, nobody waits longer than a few seconds.
        float each = MathF.Min(LongestVideo, AllVideosTake / Math.Max(1, boxes.Count));
        ShowNext(0);

        void ShowNext(int index)
        {
            if (index >= boxes.Count)
            {
                onFinish();
                return;
            }
            var box = boxes[index];
            videoList.Reveal(box.Get<Area>()!);
            box.Get<Entrance>()!.Play();
            box.CountUp(each, () => ShowNext(index + 1));
        }
    }

    /// <summary>Fills the bars, and calls back when the player has seen them.</summary>
    public void PlayGoals(int followers, int ranking, Action onContinue) =>
        UISubsGoal.Play(
            followers,
            () =>
            {
                ShowClipcasterLvl(DataManager.get.vidoraChannel.clipcaster_level);
                UIRankGoal.Play(ranking, () => WaitForPlayer(m_shorcuts, onContinue));
            },
            goal => ShowClipcasterLvl(Channel.GetClipcasterLevel(goal.goal))
        );

    /// <summary>
    /// Draws the card of the new day. Called before the game is saved: people speak of the card all day, even if the player
    /// leaves now and goes on later, and it does not come again soon.
    /// </summary>
    public void DrawFortune()
    {
        var data = DataManager.get;
        string card = data.clipcaster.IsBirthDay
            ? "_ui_luck_birthday"
            : luckyMessages.FindLast(message => message.Threshold < data.saveGame.luck)?.Message.key ?? "";
        fortune = card == "" ? "" : LocaleManager.getLiteral(Wordings.Next(card));
    }

    /// <summary>Takes away the sign that the game is being saved. Only a save that worked is heard.</summary>
    public void EndSaving(bool isSaved)
    {
        if (!isSaved)
        {
            savingAnimator.SetActive(false);
            return;
        }
        CallLater(
            1,
            () =>
            {
                savingAnimator.SetActive(false);
                SoundManager.get.PlaySound("save_complete");
            }
        );
    }

    /// <summary>Shows the news of the new day.</summary>
    public void ShowNextDay(Action onContinue) => Run(ShowingNextDay(onContinue));

    /// <summary>Nothing in the list takes the focus, so arrows and stick scroll it while they are held.</summary>
    protected override void EachFrame()
    {
        if (InputManager.inputs.UI.Navigate.Vector.Y is not 0 and var lean)
            videoList.Offset -= Vector2.UnitY * lean * ScrollSpeed * Host.Clock.RealDelta;
    }

    IEnumerator<Wait?> ShowingNextDay(Action onContinue)
    {
        var data = DataManager.get;
        NextDayPanel.SetActive(true);
        yield return Yielder.RealSeconds(0.5f);
        seassonIcon.ShowOrHide(IconsManager.get.GetSeasonIcon(TimeManager.get.Time.Season));
        Show(dayTxt, TimeManager.get.Time.GetfullDateSeasonString());
        yield return Yielder.RealSeconds(0.8f);
        Show(luckyTxt, fortune);
        yield return Yielder.RealSeconds(0.4f);
        Show(occasion, string.Join('\n', Occasions()));
        Show(hackText, data.saveGame.hacker_effect == HackerEffect.None ? "" : LocaleManager.getLiteral("_ui_hacking_alert_start_day"));
        trendsPanel.AddActiveTrens(MostTrends);
        trendsPanel.Object.SetActive(trendsPanel.GetNumTrends() > 0);
        trendsTitle.SetActive(trendsPanel.GetNumTrends() > 0);
        WaitForPlayer(morningShortcuts, onContinue);
    }

    static IEnumerable<string> Occasions()
    {
        if (HappnManager.get.FindFestival((int)TimeManager.get.Time.Value) is { } festival)
            yield return LocaleManager.StripTags(LocaleManager.getLiteral("_ui_day_festival", $"{{trend:{festival.trend}}}"));
        if (DataManager.get.db.Clipcaster.First(person => person is { isStoryNPC: true, IsKnown: true, IsBirthDay: true }) is { } friend)
            yield return LocaleManager.getLiteral("_ui_day_birthday", LocaleManager.getLiteral(friend.name));
    }

    /// <summary>Space or Enter go on, as a click on the hint does.</summary>
    static void WaitForPlayer(UICommonShortcuts shortcuts, Action onContinue)
    {
        var submit = InputManager.inputs.UI.Submit;
        shortcuts.ShowShortcut(
            submit,
            "_ui_shortcuts_continue",
            () =>
            {
                shortcuts.HideShortcut(submit);
                onContinue();
            }
        );
    }

    static void Show(Label label, string text)
    {
        label.Text = text;
        label.Object.SetActive(text != "");
    }
}
