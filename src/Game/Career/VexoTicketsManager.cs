namespace Clipcaster.Game.Career;

/// <summary>Premium tickets, and the badges they buy.</summary>
public sealed class VexoTicketsManager
{
    public void Init() { }
}
