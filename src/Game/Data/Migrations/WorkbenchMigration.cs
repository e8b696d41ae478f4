using System.Globalization;
using Clipcaster.Game.Career;
using Clipcaster.Game.Items;

namespace Clipcaster.Game.Data;

/// <summary>Workbenches used to be improved by buying things. A save from then gets the tiers of the skill trees that those things stand for.</summary>
sealed class WorkbenchMigration(DataManager game)
{
    const string Computer = "Workbench_PC";

    /// <summary>The kinds of part whose size told how good the workbench was.</summary>
    static InventoryItemType[] PartsOf(string workbench) =>
        workbench switch
        {
            "Workbench_Gaming" => [InventoryItemType.StorageSpaceConsoles, InventoryItemType.StorageSpaceGames],
            Computer => [InventoryItemType.StorageSpaceComputer],
            "Workbench_PostpoAudio" => [InventoryItemType.PostAudio],
            "Workbench_PostpoEdit" => [InventoryItemType.PostVideo],
            "Workbench_Unboxing" => [InventoryItemType.Unboxing],
            _ => [],
        };

    /// <summary>Grants each workbench tier that sells a part the player already owns.</summary>
    public void MigrateWorkbenchPCCompoenents()
    {
        foreach (var tree in game.WorkbenchTrees.workbenchTrees)
        foreach (var (level, tier) in Tiers(tree).Index())
            if (tier.bonusEffectsPerLvl.OfType<UnlockItemsEffectData>().SelectMany(effect => effect.unlockItems).Any(game.inventory.HasItemInAnySpace))
                Raise(tree, level);
    }

    /// <summary>The parts that are built in say the tier.</summary>
    public void MigrateWorkbenchLevels()
    {
        foreach (var tree in game.WorkbenchTrees.workbenchTrees)
        {
            string workbench = tree.workbenchID.ToString();
            foreach (var part in game.db.Inventory.All(row => row.equiped && PartsOf(workbench).Contains(row.type)))
            {
                if (SizeOf(part.id_item) is not { } size)
                    continue;
                int level = LevelOf(workbench, size);
                if (level >= WorkbenchesTiersDAO.LockedLevel)
                    WorkbenchTreeData.Grant(tree.parameters.ToDictionary(room => room.Key, room => Math.Min(room.Value, size)));
                Raise(tree, level);
            }
        }
    }

    static int LevelOf(string workbench, int size) =>
        (workbench, size) switch
        {
            (Computer, 2 or 3) => size - 1,
            (Computer, 4 or 5) => size,
            _ => size - 2,
        };

    /// <summary>The number at the end of "item_shelf_3" or "item_shelf_1_DEFAULT".</summary>
    static int? SizeOf(string item)
    {
        string[] words = item.Split('_');
        string last = words is [.., var before, var mark] && mark.Equals("DEFAULT", StringComparison.OrdinalIgnoreCase) ? before : words[^1];
        return int.TryParse(last, CultureInfo.InvariantCulture, out int size) ? size : null;
    }

    static IEnumerable<WorkbenchNodeData> Tiers(WorkbenchTreeData tree)
    {
        for (var node = tree.rootNodes.FirstOrDefault(); node is WorkbenchNodeData tier; node = node.nextNodes.FirstOrDefault())
            yield return tier;
    }

    void Raise(WorkbenchTreeData tree, int level)
    {
        foreach (var tier in Tiers(tree).Take(level + 1))
            tier.Equip();
        game.db.WorkbenchesTiers.AddWorkbenchTierLvl(tree.workbenchID, level);
    }
}
