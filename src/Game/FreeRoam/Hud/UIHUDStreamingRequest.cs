using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Particles;

namespace Clipcaster.Game.FreeRoam;

/// <summary>How badly the followers want a stream. It heats up by levels, and bursts when the wish is over.</summary>
public sealed class UIHUDStreamingRequest : Component
{
    /// <summary>Hidden while nobody asks.</summary>
    [Authored]
    SceneObject meter = null!;

    [Authored]
    Label subsWillingText = null!;

    [Authored]
    Bar slider = null!;

    [Authored]
    AreaParticles crashExplosion = null!;

    /// <summary>The effects by rising threshold; the highest one reached is shown.</summary>
    [Authored]
    List<StreamingEffect> effectsOnUpdate = [];

    int _prevTemperature;

    static int Temperature => (int)(DataManager.get.saveGame?.streaming_request ?? 0);

    /// <summary>Content binds this to the changes of the wish.</summary>
    public void OnRequestUpdated(GameEventData data)
    {
        if (Temperature == 0 && _prevTemperature > 0)
            crashExplosion.Play();
        Show();
    }

    protected override void WhenEnabled() => Show();

    void Show()
    {
        int temperature = _prevTemperature = Temperature;
        int asking = temperature > 0 ? DataManager.get.streaming.GetSubsRequestingStreaming() : 0;
        meter.SetActive(asking > 0);
        if (asking > 0)
            subsWillingText.Text = LocaleManager.formatNumber(asking);
        slider.Value = temperature / 100f;
        StreamingEffect? reached = null;
        foreach (var level in effectsOnUpdate)
            if (level.threshold <= temperature)
                reached = level;
        foreach (var level in effectsOnUpdate)
            level.effect.SetActive(level == reached);
    }
}

public sealed class StreamingEffect
{
    [Authored]
    public int threshold;

    [Authored]
    public SceneObject effect = null!;
}
