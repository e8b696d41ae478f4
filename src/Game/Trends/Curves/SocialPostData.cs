namespace Clipcaster.Game.Trends;

/// <summary>A post that belongs to a day of a curve.</summary>
public sealed class SocialPostData
{
    [Authored]
    public SocivaPost post = new();

    /// <summary>Monday is the curve's first day, also where that is the day of a release.</summary>
    [Authored]
    public EDayOfWeek day;

    /// <summary>Its author also writes to the player, who so hears of it on waking.</summary>
    [Authored]
    public bool notifyHUD;
}
