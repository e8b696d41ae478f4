using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Career;

/// <summary>A row in the list of cosmetics.</summary>
public abstract class UIVexoticketsCosmetic : UITicketOffer
{
    [Authored]
    protected Label itemName = null!;

    /// <summary>The names of the things that it unlocks.</summary>
    public abstract string Contents { get; }

    protected override string Title => itemName.Text;
}
