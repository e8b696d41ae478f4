namespace Clipcaster.Game.Career;

/// <summary>Fame, karma and skills of the player.</summary>
public sealed class ProgressManager
{
    public void Init() { }
}
