using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Career;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>The last two choices before a video goes online: its thumbnail, then its title.</summary>
public sealed class UIPublishVideo : UIScreen
{
    const int MostTrends = 6;

    /// <summary>Up to so many pictures are shown larger, two by two.</summary>
    const int FewMiniatures = 4;

    /// <summary>The first step and the second.</summary>
    [Authored]
    SceneObject panel1 = null!,
        panel2 = null!;

    [Authored]
    List<UIVideoMiniature> miniatures = [];

    [Authored]
    GridLayout choices = null!;

    [Authored]
    Vector2 largeMiniature;

    [Authored]
    UIVideoThumbnail finalMiniature = null!;

    [Authored]
    TextField _inputField = null!;

    [Authored]
    UIButtonBase randomTitleButton = null!;

    /// <summary>Buttons with finished titles.</summary>
    [Authored]
    List<UIButtonBase> suggestions = [];

    [Authored]
    SceneObject clickbaitTitle = null!;

    [Authored]
    List<UIPublishVideoClickbaitBox> clickbaitBoxes = [];

    [Authored]
    UIVideoRatings ratings = null!;

    [Authored]
    UICommonTrendingPanel trendsPanel = null!;

    /// <summary>The warning that a clip will cost the video its money or its place online.</summary>
    [Authored]
    Caption warning = null!;

    [Authored]
    UICommonShortcuts shortcuts = null!,
        mainShortcuts = null!;

    Video video = null!;
    VideoTitles titles = null!;

    /// <summary>The chosen clickbait phrase. It counts only while the title is exactly this phrase.</summary>
    ClickbaitEffects? clickbait;

    /// <param name="monitor">Where the world shows the video afterwards.</param>
    public static void Open(Video video, List<VideoClip> clips, MonitorScreenID monitor)
    {
        var data = PublishingStates.DataOf<UIVideoResultData>(PublishingStates.Publish);
        (data.Video, data.VideoClips) = (video, clips);
        GameStateManager.get.GetGameState<GameStateVideoEditionResult>(PublishingStates.Result)!.screenID = monitor;
        GameStateManager.get.ChangeGameState(PublishingStates.Publish);
    }

    public void PublishVideo()
    {
        if (!Video.IsValidName(_inputField.Text))
            return;
        var db = DataManager.get.db;
        video.title = _inputField.Text;
        video.clickbait_id = clickbait?.id ?? 0;
        foreach (var row in video.LoadTrends(db))
            db.TrendData.GetByTrend(row.trend)?.UsedTrendPhoto(Video.GetTextureFolder(), video.miniature_id);
        DataManager.get.videosQueue.PublishVideo(video);
        GameStateManager.get.ChangeGameState(PublishingStates.Result);
    }

    /// <summary>Deals new suggestions, and one more into the field.</summary>
    public void ChangeVideoTitle()
    {
        var drawn = titles.Draw(suggestions.Count + 1);
        _inputField.Text = drawn[^1];
        foreach (var (button, title) in suggestions.Zip(drawn))
        {
            button.Object.GetInChildren<Label>(includeInactive: true)!.Text = title;
            button.onClick.RemoveAllListeners();
            button.onClick.AddListener(() => _inputField.Text = title);
        }
    }

    protected override void WhenStarted()
    {
        var data = PublishingStates.DataOf<UIVideoResultData>(PublishingStates.Publish);
        video = data.Video!;
        titles = new VideoTitles(video);
        if (video.GetScreenplay() == null)
            Log.Error($"Unexistent Screenplay --{video.screenplay}--", this);

        ratings.ShowBeforePublishing(video);
        trendsPanel.AddTrends([.. video.LoadTrends(DataManager.get.db).Select(row => row.trend)], limit: MostTrends);
        warning.Object.SetActive(video.copyright || video.not_monetizable);
        warning.Text =
            !video.copyright ? "_ui_publish_unpaid"
            : video.not_monetizable ? "_ui_publish_copyright_unpaid"
            : "_ui_publish_copyright";
        shortcuts.ShowShortcut(InputManager.inputs.UI.Cancel, "_ui_shortcuts_back", ExitPublishVideo);
        LoadPanel1(data.VideoClips);
        LoadPanel2();
        ShowPanel1();
    }

    /// <summary>The hint for going back hears the key, since it goes back a step at a time.</summary>
    protected override void OnCancel(InputContext context) { }

    void LoadPanel1(List<VideoClip> clips)
    {
        var best = clips.OrderByDescending(clip => clip.score).ToList();
        if (best.Count <= FewMiniatures)
            (choices.Columns, choices.CellSize) = (2, largeMiniature);
        for (int i = 0; i < miniatures.Count; i++)
        {
            miniatures[i].Object.SetActive(i < best.Count);
            if (i < best.Count)
                miniatures[i].CreateMiniature(best[i], i, ShowPanel2);
        }
    }

    void LoadPanel2()
    {
        _inputField.OnChanged.AddListener(CheckInputText);
        randomTitleButton.onClick.AddListener(ChangeVideoTitle);
        var offer = DataManager.get.db.Badges.HasBadge(BadgeType.Bait)
            ? video.GetClickbaitEffectsAvailable(clickbaitBoxes.Count, titles.GetRandomVideoTrend())
            : [];
        // The phrases take the place of the plain suggestions; the dice still deal those.
        clickbaitTitle.SetActive(offer.Count > 0);
        suggestions[0].Object.Parent!.SetActive(offer.Count == 0);
        for (int i = 0; i < clickbaitBoxes.Count; i++)
        {
            clickbaitBoxes[i].Object.SetActive(i < offer.Count);
            if (i < offer.Count)
                clickbaitBoxes[i].Init(offer[i], titles.Phrase(offer[i]), ChooseClickbait);
        }
        ChangeVideoTitle();
    }

    void ShowPanel1()
    {
        panel1.SetActive(true);
        panel2.SetActive(false);
        ShowPublishHint();
        SetFirstSelected(miniatures[0].Object, forceSelection_keyboard: true);
    }

    void ShowPanel2(UIVideoMiniature chosen)
    {
        (video.miniature_id, video.miniature_overlay_id) = (chosen.GetMiniatureID(), chosen.GetOverlayID());
        panel1.SetActive(false);
        panel2.SetActive(true);
        finalMiniature.Show(video);
        ShowPublishHint();
        SetFirstSelected(randomTitleButton.Object, forceSelection_keyboard: true);
    }

    void ChooseClickbait(ClickbaitEffects chosen)
    {
        clickbait = chosen;
        _inputField.Text = titles.Phrase(chosen);
        CheckInputText(_inputField.Text);
    }

    void CheckInputText(string text)
    {
        if (clickbait != null && text != titles.Phrase(clickbait))
            clickbait = null;
        clickbaitBoxes.ForEach(box => box.ShowChosen(clickbait));
        ShowPublishHint();
    }

    void ShowPublishHint()
    {
        var key = InputManager.inputs.UI.AlternateButton1;
        if (panel2.ActiveSelf && Video.IsValidName(_inputField.Text))
            mainShortcuts.ShowShortcut(key, "_ui_publish_now", PublishVideo);
        else
            mainShortcuts.HideShortcut(key);
    }

    void ExitPublishVideo()
    {
        if (panel2.ActiveSelf)
            ShowPanel1();
        else if (GameStateManager.get.previousState is GameStateVideoEditor)
            Leave(PublishingStates.Editor);
        else
            // The editing corner took hours, and joins clips that nobody can join by hand.
            UIManager.get.popups.Confirm("_ui_publish_loses_cut", () => Leave(FreeRoamStates.Idle), losesSomething: true);
    }

    void Leave(StateName next)
    {
        video.RemoveClipsTrends();
        GameStateManager.get.ChangeGameState(next);
    }
}
