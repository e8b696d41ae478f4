namespace Clipcaster.Game.World;

/// <summary>Shows a piece of a place at certain times only, such as the lights of a disco.</summary>
public sealed class ScheduledScenery : Component
{
    [Authored]
    TimeFrame when = new();

    [Authored]
    SceneObject shown = null!;

    protected override void EachFrame()
    {
        if (TimeManager.get.OrNull() is { } clock)
            shown.SetActive(when.IsActiveIn(clock.Time));
    }
}
