/*
 * Tests its time frame against the context's time, or the game's clock without one, and passes on
 * the frame's hours.
 */
namespace Clipcaster.Game.World;

public sealed class CustomConditionTimeFrame : CustomCondition
{
    [Authored]
    public TimeFrame Time = new();

    public override ShownHours? Hours => Time.hours;

    public override bool IsValid(object[] context) => Time.IsActiveIn(context.OfType<GameDateTime>().FirstOrDefault() ?? TimeManager.get.Time);
}
