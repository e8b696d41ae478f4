using Clipcaster.Engine.Rendering;
using Clipcaster.Engine.Scenes;
using Clipcaster.Game.Core;

namespace Clipcaster.Game.World;

/// <summary>Lets the light of the place follow the game's clock.</summary>
public sealed class Daylight : Component
{
    protected override void WhenEnabled() => EachFrame();

    protected override void EachFrame()
    {
        if (TimeManager.get.OrNull() is { } clock)
            Host.Get<RenderWorld>().Surroundings.Hour = clock.Time.Value % 1 * clock.HoursPerDay + TimeManager.UIHourOffset;
    }
}
