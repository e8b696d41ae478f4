using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.World;
using SkiaSharp;

namespace Clipcaster.Game.Videos;

/// <summary>The row of clips that make the video: which pins meet, what the edit scores, and what is left to render with.</summary>
public sealed class UIEditorVideoTimelinePanel : Component
{
    const float CountTime = 0.35f;

    /// <summary>How far above and below the row a carried clip still counts as being on it.</summary>
    const float Reach = 50;

    readonly List<UIEditorVideoClip> _clipInstances = [];

    [Authored]
    Template m_clipBox = null!;

    /// <summary>Holds the cards, over the empty slots.</summary>
    [Authored]
    SceneObject cards = null!;

    [Authored]
    List<Area> m_clipsSlots = [];

    /// <summary>One below each cut between two slots.</summary>
    [Authored]
    List<UIEditorCut> cuts = [];

    [Authored]
    Label _renderPoints = null!;

    [Authored]
    Bar renderBar = null!;

    [Authored]
    SKColor _colorNormal,
        _colorRed;

    [Authored]
    Label _textVideoScore = null!;

    [Authored]
    UIScoreRing _sliderVideoScore = null!;

    /// <summary>Shows for a moment by how much the last move changed the score.</summary>
    [Authored]
    Label _effectScore = null!;

    [Authored]
    SKColor colorUp;

    [Authored]
    SceneObject _videoConectedBonus = null!;

    UIEditorVideo _uiController = null!;
    int? oldVideoScore;

    /// <summary>What the edit earns, from 0 to 10.</summary>
    public int Rating { get; private set; }

    public void Initialize(UIEditorVideo owner) => _uiController = owner;

    public UIEditorVideoClip? CardAt(int place) => _clipInstances.Find(card => card.VideoClip.editor_index == place);

    public UIEditorVideoClip? GetUIClip(VideoClip clip) => _clipInstances.Find(card => card.VideoClip == clip);

    /// <summary>The slot nearest to a point of the canvas; none when the point is away from the row.</summary>
    public int? SlotAt(Vector2 point)
    {
        var row = m_clipsSlots[0].Bounds;
        return point.Y < row.Top - Reach || point.Y > row.Bottom + Reach
            ? null
            : m_clipsSlots.IndexOf(m_clipsSlots.MinBy(slot => MathF.Abs(slot.Centre.X - point.X))!);
    }

    /// <summary>Brings the cards, their links and all figures in line with the clips.</summary>
    public void Refresh(bool isOpen)
    {
        var clips = _uiController.VideoData.UsedClips;
        foreach (var gone in _clipInstances.Where(card => !card.VideoClip.editor_used).ToArray())
        {
            _clipInstances.Remove(gone);
            gone.Object.Destroy();
        }

        for (int i = 0; i < clips.Count; i++)
        {
            var card = GetUIClip(clips[i]) ?? AddCard(clips[i]);
            card.Object.Name = $"Placed{i + 1}";
            card.MoveTo(m_clipsSlots[i].Position);
            card.Refresh(isOpen);
            card.ShowLinks(LinksAfter(i - 1), LinksAfter(i), Video.GetClipScore(clips, i));
        }
        // Beside the clip whose effects are open, the others are see-through.
        for (int i = 0; i < m_clipsSlots.Count; i++)
            m_clipsSlots[i].Object.Find("Number")!.SetActive(i >= clips.Count || _uiController.EffectsClip == null);
        for (int i = 0; i < cuts.Count; i++)
            cuts[i].Show(i + 1 < clips.Count ? LinksAfter(i).Count(pin => pin == '1') : null);
        UpdateScore(clips);
        UpdateRenderPoints();

        string LinksAfter(int place) =>
            place >= 0 && place + 1 < clips.Count
                ? VideoClipDAO.GetConnections(clips[place].connections_out, clips[place + 1].connections_in)
                : VideoClip.NoPins;
    }

    UIEditorVideoClip AddCard(VideoClip clip)
    {
        var card = m_clipBox.Instantiate<UIEditorVideoClip>(cards)!;
        card.Initialize(_uiController, clip, inTimeline: true);
        _clipInstances.Add(card);
        return card;
    }

    void UpdateScore(List<VideoClip> clips)
    {
        var video = _uiController.VideoData.Video;
        bool isConnected = Video.IsConnected(clips);
        int most = video.GetScoreRangeEditorMax();
        int score = Math.Min(Video.GetVideoScore(clips, isConnected), most);
        Rating = video.GetScoreRangeEditor(score);

        if (isConnected && !_videoConectedBonus.ActiveSelf && oldVideoScore != null)
            SoundManager.get.PlaySound("editor_clip_connected");
        _videoConectedBonus.SetActive(isConnected);
        _textVideoScore.Text = $"{LocaleManager.formatNumber(score)} / {LocaleManager.formatNumber(most)}";
        _sliderVideoScore.RunTo(Rating, CountTime);
        if (oldVideoScore is { } before && score != before)
            ShowChange(score - before);
        oldVideoScore = score;
    }

    void ShowChange(int points)
    {
        SoundManager.get.PlaySound(points > 0 ? "editor_score_suma" : "editor_score_resta");
        _effectScore.Text = (points > 0 ? "+" : "−") + LocaleManager.formatNumber(Math.Abs(points));
        _effectScore.Colour = points > 0 ? colorUp : _colorRed;
        var fading = _effectScore.Get<CanvasGroup>()!;
        Tween.KillAll(fading);
        fading.Alpha = 1;
        fading.FadeTo(0, 0.4f).Delayed(1.2f);
    }

    void UpdateRenderPoints()
    {
        var (left, total) = (_uiController.VideoData.RemainingRenderPoints, _uiController.VideoData.TotalRenderPoints);
        _renderPoints.Text = $"{LocaleManager.formatNumber(Math.Max(left, -total))}/{LocaleManager.formatNumber(total)}";
        _renderPoints.Colour = left < 1 ? _colorRed : _colorNormal;
        Tween.KillAll(renderBar);
        Tween.Value(renderBar, () => renderBar.Value, share => renderBar.Value = share, Math.Max(0f, left) / Math.Max(1, total), CountTime);
    }
}
