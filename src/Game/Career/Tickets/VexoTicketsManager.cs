namespace Clipcaster.Game.Career;

/// <summary>Premium tickets, and the badges they buy.</summary>
/// <remarks>Not built yet: buying with them.</remarks>
public sealed class VexoTicketsManager
{
    [Authored]
    GenericEvent? vexoTicketsChangedEvent;

    public void Init() { }

    public int GetVexoTickets() => DataManager.get.saveGame.vexo_tickets;

    /// <summary>A negative amount takes tickets away, down to none.</summary>
    public void AddVexoTickets(int amount) => SetVexoTickets((int)Math.Min((long)GetVexoTickets() + amount, int.MaxValue));

    public void SetVexoTickets(int value)
    {
        DataManager.get.saveGame.vexo_tickets = Math.Max(0, value);
        vexoTicketsChangedEvent?.Broadcast();
    }
}
