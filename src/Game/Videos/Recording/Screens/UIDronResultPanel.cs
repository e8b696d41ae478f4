using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Particles;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;
using Material.Icons;

namespace Clipcaster.Game.Videos;

/// <summary>What a take has brought: the goals fill one after the other, and each full one lights a star.</summary>
public sealed class UIDronResultPanel : Component
{
    const int MostTrends = 7;

    /// <summary>With a second row of clips there is no room for a third of trends.</summary>
    const int ClipsInRow = 5,
        MostTrendsBelowTwoRows = 4;

    const float BestScore = 10;

    /// <summary>Seconds until the panel has come in.</summary>
    const float FirstDelay = 0.4f;

    [Authored]
    Picture m_screenplayIcon = null!;

    [Authored]
    Label m_screenplay = null!;

    [Authored]
    Label levelText = null!;

    [Authored]
    List<Icon> stars = [];

    [Authored]
    AreaParticles sparks = null!;

    [Authored]
    SceneObject m_UIEmojiScoreAnchors = null!;

    [Authored]
    Template m_UIEmojiScore = null!;

    [Authored]
    SceneObject m_clipAnchors = null!;

    [Authored]
    Template m_clip = null!;

    [Authored]
    UICommonTrendingPanel m_trendPanel = null!;

    [Authored]
    Bar trendsBar = null!;

    [Authored]
    SceneObject m_scoreItemBox = null!;

    [Authored]
    Bar itemBar = null!;

    [Authored]
    Label nextLevelScreenplayText = null!;

    [Authored]
    SceneObject saveButton = null!;

    [Authored]
    UICommonShortcuts m_shorcuts = null!;

    [Authored]
    GameEvent onSaveProjectEvent = null!;

    [Authored]
    VideoStatusChangedEvent onSaveProjectEventFull = null!;

    [Authored]
    GameEvent onDiscardProjectEvent = null!;

    VideoCreationData videoData = null!;

    public int StarsShown { get; private set; }

    public void InitPanel(UICaptureVideo parentScreen, VideoCreationData take)
    {
        videoData = take;
        var (screenplay, level) = (take.screenplaySelected!, take.screenplaySelectedLevel!);
        (m_screenplayIcon.Sprite, m_screenplay.Text, levelText.Text) = (screenplay.icon, screenplay.screenplayName.locale, UIScreenplayInfoPanel.NameOf(level));
        foreach (var clip in take.clips)
            m_clip.Instantiate<UICommonClip>(m_clipAnchors)!.SetClip(clip);
        m_trendPanel.AddTrends(take.trends, limit: take.clips.Count > ClipsInRow ? MostTrendsBelowTwoRows : MostTrends);
        ShowGoals(take.EScoreStates, (int)DataManager.get.WorkbenchTrees.GetMinStarsBonus(0, screenplay));
        ShowNextLevel(screenplay.GetNextScreenplayLevel(level));

        trendsBar.Value =
            take.video.GetScoreRangeTrends(take.video.GetTrendScore(DataManager.get.db.VideoTrend.GetVideoTrendsPopularity(take.trends))) / BestScore;
        m_scoreItemBox.SetActive(take.video.score_item >= 0);
        itemBar.Value = take.video.score_item / BestScore;

        parentScreen.SetFirstSelected(saveButton, forceSelection_keyboard: true);
        // The very first video cannot be thrown away: the story needs it.
        if (Gates.VidoraApp.IsSet)
            m_shorcuts.ShowShortcut(InputManager.inputs.UI.AlternateButton2, "_ui_shortcuts_discard_project_and_continue", AskToDiscard);
    }

    public void Save()
    {
        onSaveProjectEvent.Broadcast();
        onSaveProjectEventFull.Broadcast(new VideoStatusChangedEventData(videoData.video));
    }

    void AskToDiscard() => UIManager.get.popups.Confirm("_ui_popup_delete_project_confirmation", () => onDiscardProjectEvent.Broadcast(), losesSomething: true);

    /// <param name="minStars">So many are lit in the end, whatever was reached.</param>
    void ShowGoals(EmojiScoreState[] goals, int minStars)
    {
        // A level with fewer goals shows the stars that later ones add as outlines.
        foreach (var star in stars.Skip(Math.Max(goals.Length, minStars)))
            star.Glyph = MaterialIconKind.StarOutline;
        for (int gifts = minStars - goals.Count(goal => goal.IsComplete()); gifts > 0; gifts--)
            LightStar();
        float delay = FirstDelay;
        foreach (var goal in goals)
        {
            m_UIEmojiScore.Instantiate<UIEmojiScore>(m_UIEmojiScoreAnchors)!.Setup(goal, autofill: true, delay, LightStar);
            delay += goal.GoalAmount > 0 ? UIEmojiScore.FillTime * goal.CurrentAmount / goal.GoalAmount : 0;
        }
    }

    void LightStar()
    {
        if (StarsShown >= stars.Count)
            return;
        var star = stars[StarsShown++];
        star.Colour = Theme.Sun;
        star.Object.PunchScale(0.5f, new Vector3(0.6f), 3);
        sparks.Object.LocalPosition += new Vector3(star.Area.Centre - sparks.Area.Centre, 0);
        sparks.Play();
    }

    void ShowNextLevel(ScreenplayLevel? next)
    {
        nextLevelScreenplayText.Object.SetActive(next != null);
        nextLevelScreenplayText.Text = next?.HowToReachIt ?? "";
    }
}
