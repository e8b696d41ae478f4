using System.Globalization;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Videos;
using SkiaSharp;

namespace Clipcaster.Game.Ui;

/// <summary>The card of a recorded clip: picture, score, what is wrong with it, and where it links to others.</summary>
public sealed class UICommonClip : Component
{
    const float LightTime = 0.25f;
    const float DarkTime = 1 / 23f;

    [Authored]
    Picture m_clipImage = null!;

    /// <summary>Marks of a clip that is broken, claimed by others, or earns nothing.</summary>
    [Authored]
    Graphic m_clipImage_corrupt = null!,
        m_clipImage_copyright = null!,
        m_clipImage_nomonetizable = null!;

    [Authored]
    Graphic m_clipImage_trend = null!;

    [Authored]
    Label m_textScore = null!;

    [Authored]
    Graphic m_points_background = null!;

    /// <summary>Three markers on each side.</summary>
    [Authored]
    public List<SceneObject> LeftConnections { get; private set; } = [];

    [Authored]
    public List<SceneObject> RightConnections { get; private set; } = [];

    [Authored]
    SKColor improvedClipColor = new(0xFF00FF00);

    [Authored]
    SKColor activeLink = SKColors.White;

    [Authored]
    SKColor inactiveLink = SKColors.Red;

    public VideoClip? VideoClip { get; private set; }

    public void SetClip(VideoClip clip)
    {
        VideoClip = clip;
        LoadImage(clip);
        bool hacked = DataManager.get.hackerEffects.currentHackerEffect == HackerEffect.AllClipsCorrupt;
        Show(m_clipImage_corrupt, hacked || clip.state == VideoClipState.Corrupt);
        Show(m_clipImage_copyright, clip.state == VideoClipState.Copyright);
        Show(m_clipImage_nomonetizable, clip.state == VideoClipState.NotMonetization);
        ApplyTrend();
        for (int i = 0; i < 3; i++)
        {
            ShowLink(LeftConnections, i, clip.connections_in);
            ShowLink(RightConnections, i, clip.connections_out);
        }
        SetOriginalScore();
        m_points_background.Colour = clip.audio_postproduced ? improvedClipColor : SKColors.White;
    }

    /// <summary>Shows the clip's first picture, loading it if need be.</summary>
    public void LoadImage(VideoClip clip)
    {
        if (Apply())
            return;
        clip.LoadImages(() =>
        {
            // The card may show another clip by now.
            if (this.Exists() && VideoClip == clip && !Apply())
                Log.Error("ERROR!!!! No clip image for VideoClip " + clip.id, this);
        });

        bool Apply()
        {
            if (!m_clipImage.Exists() || clip.GetSprite(0) is not { } sprite)
                return false;
            m_clipImage.Sprite = sprite;
            return true;
        }
    }

    /// <summary>Colours the trend mark like the trend's chip.</summary>
    public void ApplyTrend()
    {
        var trend = VideoClip?.trendName ?? TrendName.None;
        Show(m_clipImage_trend, trend != TrendName.None);
        if (trend != TrendName.None && DataManager.get.db.TrendData.GetByTrend(trend) is { } row && TrendColours.Of(row.GetPopularity()) is { } colour)
            m_clipImage_trend.Colour = colour;
    }

    public void SetOriginalScore() => SetScore(VideoClip?.score ?? 0);

    public void SetScore(int score) => m_textScore.Text = score.ToString(CultureInfo.InvariantCulture);

    /// <summary>Lights the markers that a text such as "101" names; markers beyond its end go dark.</summary>
    public void SetActiveLinks(List<SceneObject> connections, string links)
    {
        int count = Math.Min(connections.Count, links.Length);
        for (int i = 0; i < count; i++)
            SetActiveLink(connections[i], links[i] == '1');
        ResetLinks(connections, count);
    }

    public void SetActiveLink(SceneObject goConnection, bool active)
    {
        if (goConnection.Exists() && goConnection.Get<Graphic>() is { } marker)
        {
            Tween.KillAll(marker);
            Tween.Value(
                marker,
                () => marker.Colour ?? inactiveLink,
                colour => marker.Colour = colour,
                active ? activeLink : inactiveLink,
                active ? LightTime : DarkTime
            );
        }
    }

    public void ResetLinks(List<SceneObject> connections, int startIndex)
    {
        for (int i = startIndex; i < connections.Count; i++)
            SetActiveLink(connections[i], false);
    }

    static void ShowLink(List<SceneObject> markers, int index, string links)
    {
        if (index < markers.Count)
            markers[index].OrNull()?.SetActive(index < links.Length && links[index] == '1');
    }

    static void Show(Graphic? mark, bool visible) => mark.OrNull()?.Object.SetActive(visible);
}
