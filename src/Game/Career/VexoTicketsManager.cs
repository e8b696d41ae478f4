namespace Clipcaster.Game.Career;

/// <summary>Premium tickets, and the badges they buy.</summary>
/// <remarks>Not built yet: it answers as in a new game.</remarks>
public sealed class VexoTicketsManager
{
    public void Init() { }
}
