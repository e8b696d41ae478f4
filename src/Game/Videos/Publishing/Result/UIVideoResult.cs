/*
 * Shows how a newly published video turned out, one figure after another. Initialize comes first,
 * since it stores the video and the comment that the later steps read. After that the public
 * signal methods bring in the figures, called either by the timeline of a cut-scene or, through
 * PlayAlone, by SendSignals in a fixed order. SetupTalentPointsSlider closes that order with the
 * comment, the shortcuts and the talent points, and OnPublish leads back to free roam.
 */
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Career;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Input;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Videos;

/// <summary>How the video that has just gone online turned out. The signals of a cut-scene bring its figures in one by one.</summary>
public sealed class UIVideoResult : UIScreen
{
    const float BarTime = 1;
    const float CountTime = 1.4f;
    const int MostTrends = 8;

    /// <summary>The sounds for a poor, a middling and a good video.</summary>
    static readonly SoundName[] verdicts = [new("video_result_bad"), new("video_result_normal"), new("video_result_good")];

    /// <summary>The whole result, hidden while the cut-scene shows the monitor.</summary>
    [Authored]
    SceneObject sheet = null!;

    [Authored]
    UIVideoThumbnail m_videoImage = null!;

    [Authored]
    Label m_videoName = null!,
        about = null!;

    /// <summary>Names clickbait, or what a marked clip costs the video.</summary>
    [Authored]
    Caption m_videoClickbait = null!;

    [Authored]
    UICommonTrendingPanel m_trendPanel = null!;

    /// <summary>The number of trends that have no room.</summary>
    [Authored]
    Label moreTrends = null!;

    [Authored]
    UIVideoRatings ratings = null!;

    [Authored]
    UIScoreRing m_sliderFinalScore = null!;

    /// <summary>What the video will have brought at its end.</summary>
    [Authored]
    Label views = null!,
        followers = null!,
        money = null!;

    /// <summary>Tells what share of the viewers will follow.</summary>
    [Authored]
    LocaleTextReplacer keptViewers = null!;

    [Authored]
    UIViewsForecast forecast = null!;

    [Authored]
    SceneObject m_commentObject = null!;

    [Authored]
    Picture m_commentIcon = null!;

    [Authored]
    Label m_commentText = null!,
        commentAuthor = null!;

    [Authored]
    SceneObject m_Skills = null!;

    [Authored]
    Label newSkillPointsText = null!,
        incrementLabel = null!;

    [Authored]
    UIVideoResultNamePanel namePanel = null!;

    [Authored]
    UICommonShortcuts m_shorcutsPanel = null!,
        renameShortcuts = null!;

    Video video = null!;
    /// <summary>
    /// Drawn once in Initialize and shown only by ShowComment; null leaves the comment's panel as
    /// it is.
    /// </summary>
    string? comment;

    static TalentPointsDataManager Talents => DataManager.get.talentPoints;

    public void Initialize(Video published)
    {
        video = published;
        m_videoName.Text = video.title;
        about.Text = LocaleManager.getLiteral(
            "_ui_video_result_about",
            video.ScreenplayTitle,
            LocaleManager.formatNumber(video.GetScreenplay()?.CurrentLevel?.level ?? 1)
        );
        m_videoImage.Show(video);
        m_videoClickbait.Text =
            video.copyright ? "_ui_video_result_copyright"
            : video.not_monetizable ? "_ui_video_result_unpaid"
            : video.clickbait_id > 0 ? "_ui_publish_clickbait"
            : null;
        m_videoClickbait.Object.SetActive(m_videoClickbait.Text != null);
        // A negative item score means that there is no item to rate. Hiding the bar here also
        // makes Fill pass over it later.
        ratings.Item.Object.SetActive(video.score_item >= 0);
        ratings.Home.Object.SetActive(video.HomeCounts);
        // Starts from the points before the latest level-ups, so that ShowTalentPoints can add
        // them in view. With 7 points and 2 levels upgraded it reads 5 here, and later 7 beside
        // "+2".
        newSkillPointsText.Text = LocaleManager.formatNumber((int)Talents.GetTalentPoints() - Talents.LevelsUpgraded.Count);

        // The most popular trends are handed to the panel first, because it is given a limit.
        foreach (var trend in ViewerComments.TrendsOf(video).OrderByDescending(trend => trend.GetPopularity()))
            m_trendPanel.AddTrend(trend.trend, limit: MostTrends, showtrendAsWasted: false);
        comment = ViewerComments.Draw(video);
    }

    /// <summary>Where there is no cut-scene, the signals come one after the other.</summary>
    public void PlayAlone() => Run(SendSignals());

    /// <summary>
    /// Takes away the offer to skip the cut-scene, which has no use once the sheet is up.
    /// </summary>
    public void Reveal()
    {
        UIShortcutsPopup.HideAll();
        sheet.SetActive(true);
        m_trendPanel.ShowWhatFits(moreTrends);
    }

    public void SliderRecordingAnim() => Fill(ratings.Recording, video.RecordingRating);

    public void SliderEditingAnim() => Fill(ratings.Editing, video.EditingRating);

    public void SliderTrendsAnim() => Fill(ratings.Trends, video.TrendsRating);

    public void SliderItemsAnim() => Fill(ratings.Item, video.score_item);

    /// <summary>
    /// Doubles the home's rank of 0 to 5 to match the other ratings: a rank of 3.5 fills the bar to
    /// 7.
    /// </summary>
    public void SliderSetupAnim() => Fill(ratings.Home, 2 * HomeRank());

    public void SliderTotalScoreAnim()
    {
        // The part of the final figures that the curves give for the video's last moment. Views,
        // followers and money are all scaled by it, in double so that large whole numbers keep
        // their digits.
        float share = video.GetShareAt(video.LastMoment, DataManager.get.videosQueue.curves);
        // The mood, 0 to 2, is the index into verdicts. It is worked out as for the choice of
        // timeline, so sound and cut-scene agree.
        SoundManager.get.PlaySound(verdicts[GameStateVideoEditionResult.GetMood(video.score, DataManager.get.vidoraChannel.clipcaster_level)]);
        m_sliderFinalScore.RunTo(video.score, BarTime);
        Count(views, "", video.ExpectedViews * (double)share);
        Count(followers, "+", video.new_followers_hidden * (double)share);
        keptViewers.SetLocale("_ui_video_result_kept", LocaleManager.formatNumber((long)MathF.Round(100 * video.KeptViewers)));
        Count(money, "+", video.money_hidden * (double)share);
        forecast.Show(video, CountTime);
    }

    public void SetupTalentPointsSlider()
    {
        ShowComment();
        ShowShortcuts();
        // The first day's videos bring no talent yet.
        if (TimeManager.get.Time.Value >= 1)
            Run(ShowTalentPoints());
    }

    public void OnPublish() => GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);

    /// <summary>The home's rank from 0 to 5, with a half where the next is nearer than the last.</summary>
    static float HomeRank()
    {
        var home = DataManager.get.homeSetupManager;
        int points = home.GetSetupPoints();
        var (reached, next) = (home.GetCurrentRankGoalPoints(points), home.GetNextRankPoints(points));
        // With goals at 100 and 200, 150 points earn the half and 149 do not. Where the next goal
        // is not above the last, no half is given, and the cap keeps five stars at 5.
        return Math.Min(5, home.StarsInVideos + (next > reached && points >= reached + (next - reached) / 2 ? 0.5f : 0));
    }

    /// <summary>
    /// A hidden bar is passed over without a sound, so the signals for item and home may come for
    /// every video. The pitch runs from 0.8 at a rating of 0 to 1.3 at 10.
    /// </summary>
    static void Fill(UIRatingBar bar, float rating)
    {
        if (!bar.Object.ActiveSelf)
            return;
        // The better the rating, the brighter it rings.
        SoundManager.get.PlaySound("editor_score_suma", pitch: 0.8f + 0.05f * rating);
        bar.RunTo(rating, BarTime);
    }

    /// <summary>
    /// Animates the share from 0 to 1 rather than the total itself, so the total stays a double and
    /// the last step shows it exactly rounded.
    /// </summary>
    static void Count(Label label, string sign, double total) =>
        Tween
            .Value(label, () => 0f, share => label.Text = sign + LocaleManager.formatNumber((long)Math.Round(share * total)), 1, CountTime)
            .Eased(Ease.OutCubic);

    /// <summary>
    /// Seven signals 0.4 seconds apart put the talent points at about 2.8 seconds. The bars and
    /// counts take longer than one wait, so they overlap, and the last counts are still running
    /// when the comment appears.
    /// </summary>
    IEnumerator<Wait?> SendSignals()
    {
        Action[] signals = [Reveal, SliderRecordingAnim, SliderEditingAnim, SliderTrendsAnim, SliderItemsAnim, SliderSetupAnim, SliderTotalScoreAnim];
        foreach (var signal in signals)
        {
            signal();
            yield return Wait.Seconds(0.4f);
        }
        SetupTalentPointsSlider();
    }

    void ShowComment()
    {
        if (comment == null)
            return;
        // One number picks both name and icon, so that the two belong to the same viewer.
        int viewer = Host.Random.Range(0, 100);
        m_commentText.Text = comment;
        commentAuthor.Text = DataManager.get.db.Clipcaster.GetClipcasterName(ClipcasterID.Random, viewer);
        IconsManager.get.GetClipcasterIcon(ClipcasterID.Random, m_commentIcon, viewer);
        m_commentObject.SetActive(true);
    }

    /// <summary>
    /// Shows the old total for a second, then the new one with its increment. With no level
    /// upgraded the first figure is already right and stays.
    /// </summary>
    IEnumerator<Wait?> ShowTalentPoints()
    {
        // Before there are skills to buy, their points would be a riddle.
        if (!Gates.SkillsApp.IsSet)
            yield break;
        m_Skills.SetActive(true);
        yield return Yielder.RealSeconds(1);
        if (Talents.LevelsUpgraded.Count == 0)
            yield break;
        newSkillPointsText.Text = LocaleManager.formatNumber((int)Talents.GetTalentPoints());
        incrementLabel.Text = "+" + LocaleManager.formatNumber(Talents.LevelsUpgraded.Count);
        incrementLabel.Object.SetActive(true);
        SoundManager.get.PlaySound("editor_clip_connected", pitch: 1.25f);
    }

    /// <summary>
    /// Also called back by the rename panel, which is why the title is read from the video again.
    /// </summary>
    void ShowShortcuts()
    {
        m_videoName.Text = video.title;
        m_shorcutsPanel.ShowShortcut(InputManager.inputs.UI.ButtonsSubmit, "_ui_shortcuts_continue", OnPublish);
        renameShortcuts.ShowShortcut(InputManager.inputs.UI.AlternateButton2, "_ui_video_result_rename", Rename);
    }

    /// <summary>
    /// Both shortcuts are cleared first, so that neither answers while the name is being edited;
    /// ShowShortcuts, given as the callback, puts them back.
    /// </summary>
    void Rename()
    {
        m_shorcutsPanel.ClearAll();
        renameShortcuts.ClearAll();
        namePanel.OpenPanel(video, ShowShortcuts);
    }
}
