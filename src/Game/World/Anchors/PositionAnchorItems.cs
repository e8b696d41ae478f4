/*
 * Puts item models on a row of points: LoadItem passes ShowItem to the inventory row as a
 * callback, and that sets the next model on the first unused point. DestroyItems frees the points,
 * so a reload calls it first. Starting subscribes to three inventory events, and each subclass
 * decides in OnBroadcast what a change means.
 */
using System.Numerics;
using Clipcaster.Game.Items;

namespace Clipcaster.Game.World;

/// <summary>Shows models of the player's things on points of a place.</summary>
public abstract class PositionAnchorItems : Component, IGameEventListener
{
    /// <summary>
    /// Model n stands on anchors[n], and its Name holds the item id by which subclasses find the
    /// item again.
    /// </summary>
    protected readonly List<SceneObject> itemsCosmetics = [];

    /// <summary>The points, in the order in which they fill.</summary>
    [Authored]
    List<SceneObject> anchors = [];

    [Authored]
    protected InventorySpace inventorySpace;

    /// <summary>
    /// Kept so that WhenDestroyed unsubscribes from the same events; empty until WhenStarted.
    /// </summary>
    ItemEvent?[] changes = [];

    protected int Places => anchors.Count;

    public void LoadItem(Inventory? row)
    {
        if (row != null && anchors.Count > 0)
            row.LoadItem(ShowItem);
    }

    public void DestroyItems()
    {
        foreach (var model in itemsCosmetics)
            if (model.Exists())
                model.Destroy();
        itemsCosmetics.Clear();
    }

    public abstract void OnBroadcast(GameEventData data);

    protected override void WhenStarted()
    {
        var belongings = DataManager.get.inventory;
        changes = [belongings.newItemEvent, belongings.removedItemEvent, belongings.inventoryUpdatedEvent];
        foreach (var change in changes)
            change?.AddListener(this);
    }

    protected override void WhenDestroyed()
    {
        foreach (var change in changes)
            change?.RemoveListener(this);
    }

    void ShowItem(Item? item)
    {
        if (item == null || itemsCosmetics.Count >= anchors.Count || !anchors[itemsCosmetics.Count].Exists())
            return;
        var point = anchors[itemsCosmetics.Count];
        var copy = item.Instantiate(point);
        if (copy.AnchorCosmetic is { } model)
        {
            model.Name = item.id.ToString();
            model.SetParent(point, keepWorldPose: false);
            model.LocalPosition = Vector3.Zero;
            itemsCosmetics.Add(model);
        }
        // The model already hangs under the point, so only the rest of the copy goes. An item
        // without a model leaves the point to the next.
        copy.Object.Destroy();
    }
}
