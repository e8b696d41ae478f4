namespace Clipcaster.Game.Career;

/// <summary>How much the subscribers care for the channel.</summary>
public sealed class SubsManager
{
    public void Enable() { }

    public void Disable() { }

    public void ProcessEndDay() { }
}
