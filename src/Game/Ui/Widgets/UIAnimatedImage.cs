using Clipcaster.Engine.Interface;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Ui;

/// <summary>Shows the pictures of a clip in turn, on the colour of its quality.</summary>
public sealed class UIAnimatedImage : Component
{
    const double FrameTime = 1.0 / 3;

    readonly List<Sprite> sprites = [];
    readonly List<int> _qualities = [];

    [Authored]
    Picture? _clipImage;

    [Authored]
    Graphic? _background;

    [Authored]
    SceneObject? _corruptOverlay;

    int current;
    double lasttime;

    public void SetVideoClip(VideoClip? clip, bool animated)
    {
        ClearSprites();
        if (clip == null)
            return;
        if (clip.GetSprite(0) is { } sprite)
            AddSprite(sprite);
        if (animated)
            AddQuality(Math.Clamp(clip.quality, 0, Math.Max(0, (SettingsManager.get.OrNull()?.clipQualityColors.Count ?? 0) - 1)));
        _corruptOverlay.OrNull()?.SetActive(clip.state == VideoClipState.Corrupt);
    }

    /// <summary>The pictures are this widget's own from now on.</summary>
    public void AddSprite(Sprite sprite) => sprites.Add(sprite);

    public void AddQuality(int quality) => _qualities.Add(quality);

    public void ClearSprites()
    {
        foreach (var sprite in sprites)
            sprite.Destroy();
        sprites.Clear();
        _qualities.Clear();
        current = 0;
    }

    protected override void EachFrame()
    {
        double now = Host.Clock.Time;
        if (now - lasttime <= FrameTime)
            return;
        lasttime = now;
        if (sprites.Count == 0)
            return;
        if (current >= sprites.Count)
            current = 0;
        if (_clipImage.Exists())
            _clipImage.Sprite = sprites[current];
        if (
            _background.Exists()
            && current < _qualities.Count
            && SettingsManager.get.OrNull()?.clipQualityColors is { } colours
            && _qualities[current] < colours.Count
        )
            _background.Colour = colours[_qualities[current]];
        current++;
    }

    protected override void WhenDisabled() => ClearSprites();
}
