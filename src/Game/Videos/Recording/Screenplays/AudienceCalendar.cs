namespace Clipcaster.Game.Videos;

/// <summary>A time at which the audience favours a screenplay.</summary>
public sealed class AudienceCalendar
{
    [Authored]
    public TimeFrame timeFrame = new();
}
