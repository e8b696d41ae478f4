namespace Clipcaster.Game.Characters;

/// <summary>Lasts while a character dissolves or appears, and moves it there.</summary>
public sealed class WaitForObjectVanish : Wait
{
    readonly PlayerVisibility playerVisibility;
    float timeVanish;
    bool isHide;
    double startTime;

    public WaitForObjectVanish(PlayerVisibility playerVisibility, float timeVanish, bool isHide)
    {
        this.playerVisibility = playerVisibility;
        Init(timeVanish, isHide);
    }

    /// <summary>Starts again from now.</summary>
    public void Init(float seconds, bool hide) => (timeVanish, isHide, startTime) = (seconds, hide, GameHost.Current.Clock.Time);

    protected override bool IsOver(GameClock clock, double due)
    {
        float duration = (float)(clock.Time - startTime);
        float percent = duration < timeVanish ? duration / timeVanish : 1;
        if (playerVisibility.Exists())
            playerVisibility.vanish = isHide ? percent : 1 - percent;
        return percent >= 1;
    }
}
