using Clipcaster.Engine.Interface;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Ui;

/// <summary>Shows the pictures of a clip in turn.</summary>
public sealed class UIAnimatedImage : Component
{
    const double FrameTime = 1.0 / 3;

    readonly List<Sprite> sprites = [];

    [Authored]
    Picture _clipImage = null!;

    [Authored]
    SceneObject _corruptOverlay = null!;

    int current;
    double lasttime;

    public void SetVideoClip(VideoClip? clip)
    {
        ClearSprites();
        if (clip == null)
            return;
        if (clip.GetSprite(0) is { } sprite)
            AddSprite(sprite);
        _corruptOverlay.SetActive(clip.state == VideoClipState.Corrupt);
    }

    /// <summary>The pictures are this widget's own from now on.</summary>
    public void AddSprite(Sprite sprite) => sprites.Add(sprite);

    public void ClearSprites()
    {
        foreach (var sprite in sprites)
            sprite.Destroy();
        sprites.Clear();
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
        _clipImage.Sprite = sprites[current];
        current++;
    }

    protected override void WhenDisabled() => ClearSprites();
}
