using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Career;

/// <summary>Sells a screenplay and then its bonuses, which it counts in a row of marks.</summary>
public sealed class UITreeNodeVerticalBttn : UITreeNodeHorizontalTierBttn
{
    [Authored]
    Label title = null!;

    [Authored]
    List<UIUnlockablePanel> effectsNodes = [];

    /// <summary>The start of the lines to what follows.</summary>
    [Authored]
    Panel onward = null!;

    /// <summary>All screenplays have bonuses of the same names.</summary>
    protected override string NextPurchase => Node.IsUnlocked ? $"{Node.Title}: {Node.bonusEffectsPerLvl[Node.OwnedEffects].Title}" : Node.Title;

    public override void Refresh()
    {
        base.Refresh();
        title.Text = Node.Title;
        onward.Object.SetActive(Node.nextNodes.Count > 0);
        onward.Colour = Node.nextNodes.Exists(next => next.IsUnlocked) ? Theme.Iris : Theme.Track;
        foreach (var (level, mark) in effectsNodes.Index())
        {
            mark.Object.SetActive(level < Node.bonusEffectsPerLvl.Count);
            mark.SetUnlockState(level < Node.OwnedEffects, available: false, hasPoints: false);
        }
    }
}
