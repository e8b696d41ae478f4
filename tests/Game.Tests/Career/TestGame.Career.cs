using Clipcaster.Game.Career;

namespace Clipcaster.Game.Tests;

public sealed partial class TestGame
{
    /// <summary>Buys a node with all that leads to it, and so many of its bonuses. The game pays.</summary>
    public void Learn(NodeData node, int bonuses = 0)
    {
        DataManager.get.talentPoints.SetTalentPoints(100);
        DataManager.get.money.SetMoney(100_000);
        if (node is WorkbenchNodeData { Tree: var bench })
            DataManager.get.db.WorkbenchesTiers.AddWorkbenchTierLvl(bench.workbenchID, -1);
        if (node.Parent != null)
            Learn(node.Parent);
        while (!node.IsUnlocked || node.OwnedEffects < bonuses)
            Assert.True(node.Purchase(), node.Name);
    }
}
