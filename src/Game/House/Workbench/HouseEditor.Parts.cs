using Clipcaster.Game.Items;

namespace Clipcaster.Game.House;

/// <summary>The parts that workbenches are made of.</summary>
public sealed partial class HouseEditor
{
    Item? triedPart;

    /// <summary>The rows of the parts that a workbench uses.</summary>
    public static IEnumerable<Inventory> GetWorkbenchParts(Inventory workbench) =>
        Rows.GetInventory(InventorySpace.HomeSpace).Where(part => part.parent_id != 0 && part.parent_id == workbench.id && part.equiped);

    public Item? GetCurrentWorkbenchPart(InventoryItemType type) => WorkbenchItems.GetValueOrDefault(type).OrNull();

    /// <summary>Shows a lifeless copy of a part on a workbench. The part in use is only hidden meanwhile.</summary>
    public Item InstantiatePreviewWBElem(Item partTemplate, Item workbench)
    {
        ShowWorkbenchElems();
        GetCurrentWorkbenchPart(partTemplate.itemType)?.Object.SetActive(false);
        triedPart = partTemplate.InstantiateForShow(workbench.AnchorCosmetic!);
        if (IsMarried && triedPart.furnitureType == FurnitureItemType.WorkbenchBedPart)
            ActiveMarriedCosmetic(triedPart);
        return triedPart;
    }

    /// <summary>Ends the trying on.</summary>
    public void ShowWorkbenchElems()
    {
        triedPart.OrNull()?.Object.DestroyNow();
        triedPart = null;
        foreach (var part in WorkbenchItems.Values)
            part.Object.SetActive(true);
    }

    /// <summary>Mounts a part in place of the one of its kind, if there is one.</summary>
    public void ReplaceWorkbenchPart(Item partTemplate, Item workbench, int variant)
    {
        ShowWorkbenchElems();
        GetCurrentWorkbenchPart(partTemplate.itemType)?.Object.DestroyNow();
        InstantiateWorkbenchElem(partTemplate, workbench.AnchorCosmetic!, variant);
        // The housemate's place may have been on the old part.
        CompanionPosAnchors.RemoveAll(place => place.idInv == workbench.config.id);
        CreatePositionAnchorHome(workbench);
        Points.CalculateHomePoints();
    }

    /// <summary>Takes the rim and the marker away while a workbench is looked at closely, and brings them back.</summary>
    public void ShowMarker(bool visible, Item workbench)
    {
        marker?.Object.SetActive(visible);
        Focus(visible ? workbench : null);
    }
}
