using System.Numerics;
using Clipcaster.Game.Items;

namespace Clipcaster.Game.House;

/// <summary>The parts that stand on the workbenches of the home, and the one that the player tries on.</summary>
sealed class MountedParts(Housemate housemate)
{
    Item? tried;

    /// <summary>The part of each kind that the player's workbenches use now.</summary>
    public Dictionary<InventoryItemType, Item> InUse { get; } = [];

    public Item? Get(InventoryItemType type) => InUse.GetValueOrDefault(type).OrNull();

    /// <summary>Mounts the parts that the inventory rows name for a workbench.</summary>
    public void MountAll(Item workbench)
    {
        var kinds = new HashSet<InventoryItemType>();
        foreach (var part in HouseEditor.GetWorkbenchParts(workbench.config).Where(part => !StorageUpgrade.IsOne(part.type)).Reverse())
            if (!kinds.Add(part.type))
                // Of two parts of a kind, the one that came last is in use.
                part.equiped = false;
            else if (part.LoadItem() is { } template && workbench.AnchorCosmetic is { } anchor)
                Mount(template, anchor, part.skin_variant);
    }

    /// <summary>Puts a part on a workbench, in the middle of it.</summary>
    public Item Mount(Item template, SceneObject workbenchAnchor, int variant)
    {
        var part = template.Instantiate(workbenchAnchor);
        part.Object.GetInChildren<WorkbenchPartParams>(includeInactive: true)?.Install();
        part.Object.LocalPosition = new Vector3(-part.width, 0, -part.height) * (HouseEditorGrid.cellSize / 2);
        part.Customizer?.ApplyVariant(variant);
        InUse[part.itemType] = part;
        ActiveMarriedCosmetic(part);
        return part;
    }

    /// <summary>Mounts a part in place of the one of its kind, if there is one.</summary>
    public void Replace(Item template, Item workbench, int variant)
    {
        EndTrying();
        Get(template.itemType)?.Object.DestroyNow();
        Mount(template, workbench.AnchorCosmetic!, variant);
        // The housemate may have rested on the old part.
        housemate.ForgetPlaceOn(workbench);
        housemate.CreatePositionAnchorHome(workbench);
    }

    /// <summary>Shows a lifeless copy of a part on a workbench. The part in use is only hidden meanwhile.</summary>
    public Item Try(Item template, Item workbench)
    {
        EndTrying();
        Get(template.itemType)?.Object.SetActive(false);
        tried = template.InstantiateForShow(workbench.AnchorCosmetic!);
        ActiveMarriedCosmetic(tried);
        return tried;
    }

    public void EndTrying()
    {
        tried.OrNull()?.Object.DestroyNow();
        tried = null;
        foreach (var part in InUse.Values)
            part.Object.SetActive(true);
    }

    public void ForgetThoseOn(Item workbench)
    {
        foreach (var (type, part) in InUse.ToList())
            if (part.Object.IsWithin(workbench.Object))
                InUse.Remove(type);
    }

    /// <summary>The bed of a married player is made up for two.</summary>
    void ActiveMarriedCosmetic(Item part)
    {
        if (part.furnitureType != FurnitureItemType.WorkbenchBedPart || !housemate.IsMarried)
            return;
        foreach (var look in part.AnchorCosmetic?.Children ?? [])
            if (look.Name.Contains("double", StringComparison.OrdinalIgnoreCase))
                look.SetActive(true);
            else if (look.Name.Contains("single", StringComparison.OrdinalIgnoreCase))
                look.SetActive(false);
    }
}
