using Clipcaster.Engine.Interface;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Career;

/// <summary>A row in the list of cosmetics.</summary>
public abstract class UIVexoticketsCosmetic : UITicketOffer
{
    [Authored]
    protected Label itemName = null!;

    /// <summary>The names of the things that it unlocks.</summary>
    public abstract string Contents { get; }

    protected override string Title => itemName.Text;

    protected sealed override void Grant()
    {
        Unlock();
        DroneRemarks.Notice(new LocaleKey { key = "_noticed_for_tickets" });
    }

    /// <summary>Puts it on sale.</summary>
    protected abstract void Unlock();
}
