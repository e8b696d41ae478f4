namespace Clipcaster.Game.Characters;

/// <summary>Lasts while a character dissolves or appears, and moves it there.</summary>
public sealed class WaitForObjectVanish : Wait
{
    PlayerVisibility? playerVisibility;
    float timeVanish;
    bool isHide;
    double startTime;

    /// <summary>Starts over with these values, so that one object can be used again.</summary>
    public WaitForObjectVanish Begin(PlayerVisibility of, float seconds, bool isHide)
    {
        (playerVisibility, timeVanish, this.isHide, startTime) = (of, seconds, isHide, GameHost.Current.Clock.Time);
        return this;
    }

    protected override bool IsOver(GameClock clock, double due)
    {
        float duration = (float)(clock.Time - startTime);
        float percent = duration < timeVanish ? duration / timeVanish : 1;
        if (playerVisibility.Exists())
            playerVisibility.vanish = isHide ? percent : 1 - percent;
        return percent >= 1;
    }
}
