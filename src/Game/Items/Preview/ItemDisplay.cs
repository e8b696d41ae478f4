using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Animation.Shapes;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Characters;

namespace Clipcaster.Game.Items;

/// <summary>Copies of items that are only looked at: on a shelf, in a preview, rising from a parcel.</summary>
public static class ItemDisplay
{
    const string DummyHead = "DummyHead";
    internal const string HatStand = "HatStand";

    /// <summary>A copy that nobody can sit on, walk into or be lit by. Clothes keep the form of a body, and a workbench has its parts.</summary>
    public static Item InstantiateForShow(this Item item, SceneObject parent)
    {
        // Made below an inactive object, so that no component wakes before it is stripped.
        var backstage = new SceneObject("Backstage");
        backstage.SetActive(false);
        var copy = item.Instantiate(backstage);
        if (item.itemType == InventoryItemType.Workbench)
            AddDefaultParts(copy);
        foreach (var component in copy.Object.GetAllInChildren<Component>(includeInactive: true))
        {
            if (component is SkinnedRenderer { Model: { } model } cloth)
            {
                var shown = Show(cloth.Object, model);
                shown.Colours = ItemPictures.WithoutBody(model, cloth.Colours);
                shown.Form = EmptyClothes.LaidOut;
            }
            component.Enabled &= component is ModelRenderer;
        }
        if (item.IsWornOnHead())
            Show(copy.Object, item.Host.Assets.Load<Model>(item.itemType == InventoryItemType.Hat ? HatStand : DummyHead));
        copy.Object.SetParent(parent, keepWorldPose: false);
        copy.Object.SetLayerOfAll(parent.Layer);
        backstage.Destroy();
        return copy;
    }

    public static bool IsWornOnHead(this Item item) =>
        item.itemType
            is InventoryItemType.Hat
                or InventoryItemType.Glasses
                or InventoryItemType.Headphones
                or InventoryItemType.Piercing
                or InventoryItemType.Beard
                or InventoryItemType.Mask;

    /// <summary>The box around what is seen of a copy, as its parent sees it.</summary>
    public static Bounds MeasureShown(this SceneObject copy)
    {
        Matrix4x4.Invert(copy.Parent!.World, out var toParent);
        var all = Bounds.Empty;
        foreach (var renderer in copy.GetAllInChildren<ModelRenderer>(includeInactive: true))
            if (renderer.Model != null)
                all = all.Including(renderer.Mesh.Bounds.Moved(renderer.Object.World * toParent));
        return all.IsEmpty ? new Bounds(copy.LocalPosition, copy.LocalPosition) : all;
    }

    /// <summary>Stands a copy on the middle of its parent, no larger than so many metres.</summary>
    public static void StandOnParent(this Item copy, float largest)
    {
        var bounds = copy.Object.MeasureShown();
        float scale = MathF.Min(1, largest / MathF.Max(bounds.Longest, 0.01f));
        copy.Object.LocalScale = new Vector3(scale);
        copy.Object.LocalPosition = -(bounds.Centre with { Y = bounds.Min.Y }) * scale;
    }

    static ModelRenderer Show(SceneObject parent, Model? model)
    {
        var renderer = new SceneObject("Shown", parent).Add<ModelRenderer>();
        renderer.Model = model;
        return renderer;
    }

    static void AddDefaultParts(Item workbench)
    {
        foreach (var data in HomeRows.GetDefaultParts(workbench.furnitureType))
            if (Inventory.LoadItemPrefab(data.id) is { } part)
            {
                part.Instantiate(workbench.AnchorCosmetic);
                Inventory.ReleaseItemPrefab(part);
            }
    }
}
