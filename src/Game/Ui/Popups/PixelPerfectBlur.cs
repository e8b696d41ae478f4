using System.Numerics;
using Clipcaster.Engine.Rendering;

namespace Clipcaster.Game.Ui;

/// <summary>Blurs the world behind a popup, as far across as up and down whatever the window's shape.</summary>
public sealed class PixelPerfectBlur : Component
{
    /// <summary>As a share of the window's shorter side.</summary>
    [Authored]
    float m_blurAmount;

    public void SetPixelSize()
    {
        float ratio = (float)Host.Device.Width / Host.Device.Height;
        Host.Get<RenderWorld>().Blur = ratio > 1 ? new Vector2(m_blurAmount / ratio, m_blurAmount) : new Vector2(m_blurAmount, m_blurAmount * ratio);
    }

    protected override void WhenEnabled() => SetPixelSize();

    protected override void WhenDisabled() => Host.Get<RenderWorld>().Blur = Vector2.Zero;
}
