/*
 * Fills a card with the title, picture and marks of a video once, and then keeps its figures up to
 * date. Show does the first part and calls ShowFigures, which EachFrame repeats whenever the
 * countdown in untilUpdate runs out. The texts are written only when a figure has changed, or at
 * each update while a hacker effect scrambles them.
 */
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.FreeRoam;

/// <summary>A published video with its figures, which go on counting while the card shows.</summary>
public sealed class UIHUDVideoProgressNotificationsBox : Component
{
    const float SecondsBetweenUpdates = 0.5f;

    [Authored]
    Label _textTitle = null!,
        _textState = null!,
        _textSubs = null!,
        _textViews = null!,
        _textMoney = null!;

    [Authored]
    Picture _screenplayIcon = null!;

    [Authored]
    UIVideoThumbnail _image = null!;

    [Authored]
    SceneObject _notMonetizable = null!,
        _copyright = null!;

    Video? video;
    float untilUpdate;
    (VideoPublishState State, int HoursOnline, int Views, int Followers, float Money)? written;

    /// <summary>
    /// Forgetting the written figures makes ShowFigures fill in the texts even if this video has
    /// the same figures as the last.
    /// </summary>
    public void Show(Video shown)
    {
        (video, written) = (shown, null);
        _textTitle.Text = video.ScreenplayTitle;
        _screenplayIcon.Sprite = video.GetScreenplay()?.icon;
        _notMonetizable.SetActive(video.not_monetizable);
        _copyright.SetActive(video.copyright);
        _image.Show(video);
        ShowFigures(video);
    }

    protected override void EachFrame()
    {
        if (video != null && (untilUpdate -= Host.Clock.Delta) <= 0)
            ShowFigures(video);
    }

    void ShowFigures(Video video)
    {
        untilUpdate = SecondsBetweenUpdates;
        float online = TimeManager.get.Time.Value - video.publish_time;
        bool isNonsense = DataManager.get.hackerEffects.currentHackerEffect == HackerEffect.NonsenseVideoStats;
        // Time is counted in days, so 1.5 days online give 36 hours. The hours are compared only,
        // so that each new hour has the texts written again.
        var figures = (video.state, (int)(online * 24), video.views, video.followers, video.money);
        if (figures == written && !isNonsense)
            return;
        // Null equals no figures, so the true ones come back at the first update after the effect
        // ends.
        written = isNonsense ? null : figures;

        _textState.Text = isNonsense ? LocaleManager.getLiteral("_ui_hud_hacked_figures") : video.Standing;
        _textViews.Text = LocaleManager.formatCount(isNonsense ? Host.Random.Range(0, 99_999_999) : video.views);
        _textSubs.Text = LocaleManager.formatCount(isNonsense ? Host.Random.Range(0, 99_999) : video.followers);
        _textMoney.Text = LocaleManager.formatCount(isNonsense ? Host.Random.Range(0, 10_000) : video.money);
    }
}
