namespace Clipcaster.Game.Career;

/// <summary>How much the subscribers care for the channel.</summary>
/// <remarks>Not built yet: it answers as in a new game.</remarks>
public sealed class SubsManager
{
    /// <summary>From 0 to 100.</summary>
    public int SubsEngagement => DataManager.get.OrNull()?.saveGame?.subs_engagement ?? 50;

    public void Enable() { }

    public void Disable() { }

    public void ProcessEndDay() { }
}
