using Clipcaster.Engine.Interface;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>The clip in focus, large, with its effects, its trend, and a line on what is special about it.</summary>
public sealed class UIEditorVideoPreviewPanel : Component
{
    [Authored]
    UIAnimatedImage _animImage = null!;

    [Authored]
    ClipEffectsLook effectsLook = null!;

    [Authored]
    UICommonTrendingPanelTrend m_trend = null!;

    [Authored]
    Label about = null!;

    /// <summary>The row of the effects that are on it, each with its cost.</summary>
    [Authored]
    SceneObject _anchorImages = null!;

    [Authored]
    Template _prefabImage = null!;

    public void UpdatePreviewClip(VideoClip clip)
    {
        _animImage.SetVideoClip(clip);
        effectsLook.Show(clip.effect);
        m_trend.Object.SetActive(clip.trendName != TrendName.None);
        if (clip.trendName != TrendName.None)
            m_trend.SetTrend(clip.trendName, show_combo: true, forced_popularity: -1, showCapturedAsWasted: true);

        string kind =
            clip.state != VideoClipState.None ? clip.state.ToString().ToLowerInvariant()
            : clip.is_enter ? "enter"
            : clip.is_exit ? "exit"
            : "plain";
        about.Text = LocaleManager.getLiteral("_ui_videoeditor_clip_" + kind, LocaleManager.formatNumber(clip.WorthOfPin));

        foreach (var old in _anchorImages.Children.ToArray())
            old.Destroy();
        foreach (var effect in ClipEffects.On(clip))
            _prefabImage.Instantiate<UIEditorVideoCorrectionImage>(_anchorImages)!.Initialize(effect);
    }
}
