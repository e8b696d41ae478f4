namespace Clipcaster.Game.DevTools;

/// <summary>How long a frame takes, smoothed so that it can be read.</summary>
public sealed class FPSDisplay : DevOverlay
{
    const float Smoothing = 0.1f;

    float deltaTime;

    protected override void EachFrame()
    {
        deltaTime += (Host.Clock.RealDelta - deltaTime) * Smoothing;
        if (deltaTime > 0)
            text.Text = FormattableString.Invariant($"{deltaTime * 1000:0.0} ms ({1 / deltaTime:0.} fps)");
    }
}
