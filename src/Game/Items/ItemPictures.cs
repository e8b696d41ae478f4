/*
 * Makes small portraits of items and keeps them for as long as it lives. Of answers from its cache
 * and calls Take on the first request. Take gathers the item's meshes around its anchor, moves
 * them to the studio, photographs them with a camera of their own and clears the studio again.
 * Dispose destroys the portraits, so nobody may use them afterwards.
 */
using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Rendering;
using Clipcaster.Engine.Scenes;
using Clipcaster.Game.Items.Tables;
using SkiaSharp;

namespace Clipcaster.Game.Items;

/// <summary>
/// Portraits of items, taken in a small studio far below the town when somebody first asks. Without a graphics card
/// there are none.
/// </summary>
public sealed class ItemPictures : IDisposable
{
    const int Size = 192;
    const string StudioLayer = "ItemStudio";

    /// <summary>Whoever sees hats and hair without a head takes them for something else.</summary>
    const string HeadModel = "Characters/Head";

    static readonly Vector3 studio = new(0, -400, 0);
    static readonly Vector3 viewpoint = Vector3.Normalize(new Vector3(0.45f, 0.42f, 1));
    static readonly Vector3 frontView = Vector3.Normalize(new Vector3(0.25f, 0.08f, 1));

    /// <summary>
    /// Holds null as well, so an item that gave no portrait is not tried again.
    /// </summary>
    readonly Dictionary<string, Sprite?> taken = [];

    /// <summary>
    /// The sprite is shared by all who ask for the same id and stays owned by this class; callers
    /// must not destroy it.
    /// </summary>
    public Sprite? Of(Item item)
    {
        string id = item.id.GetPrefID();
        if (!taken.TryGetValue(id, out var portrait))
            taken[id] = portrait = Take(item);
        return portrait;
    }

    public void Dispose()
    {
        foreach (var portrait in taken.Values)
            portrait?.Destroy();
    }

    static Sprite? Take(Item item)
    {
        var host = item.Host;
        var world = host.Get<RenderWorld>();
        if (!world.IsDrawn)
            return null;
        var parts = new List<MeshInstance>();
        AddModels(item, parts);
        if (item.itemType == InventoryItemType.Workbench)
            // A workbench is what stands on it.
            foreach (var part in InventoryManager.GetDefaultParts(item.furnitureType))
                if (Inventory.LoadItemPrefab(part.id) is { } loaded)
                {
                    // Collects the meshes and their matrices before the loaded item is released.
                    AddModels(loaded, parts);
                    Inventory.ReleaseItemPrefab(loaded);
                }
        if (parts.Count == 0)
            return null;
        // Measured before the head is added, so that a hat or glasses fill the picture and the
        // head does not widen it.
        var room = parts.Aggregate(Bounds.Empty, (all, part) => all.Including(part.Mesh.Bounds.Moved(part.World)));
        if (item.itemType is InventoryItemType.Hair or InventoryItemType.Hat or InventoryItemType.Glasses && host.Assets.Load<Model>(HeadModel)?.Mesh() is { } head)
            parts.Add(new MeshInstance(head) { IsCharacter = true });

        var view = new SceneObject("Item camera");
        var camera = view.Add<Camera>();
        camera.Order = int.MinValue;
        camera.Layers = LayerMask.Of(StudioLayer);
        camera.Background = SKColors.Transparent;
        camera.Look = host.Assets.Load<EnvironmentLook>(StudioLayer);
        // Half of this angle, 10 degrees, sets the distance below: a box with a diagonal of 2
        // gives 1 / sin 10° * 0.92, about 5.3.
        camera.FieldOfView = 20;
        // The whole thing fits at any turn, with little air around it.
        float distance = room.Size.Length() / 2 / MathF.Sin(camera.FieldOfView * MathF.PI / 360) * 0.92f;
        // The first part decides the view: clothes and hair on a skinned mesh are seen almost from
        // the front, other things more from above and the side.
        view.Position = studio + room.Centre + (parts[0].IsCharacter ? frontView : viewpoint) * distance;
        view.LookAt(studio + room.Centre);
        foreach (var part in parts)
        {
            // Comes after the measuring, which was done around the origin; the camera's position
            // already includes the studio.
            part.World *= Matrix4x4.CreateTranslation(studio);
            part.Layer = StudioLayer;
            part.Restless = true;
            world.Add(part);
        }
        // Drawn at 384 pixels a side and reduced to 192 below, which smooths the edges.
        using var picture = world.TakePicture(Size * 2, Size * 2, camera);
        // Parts left behind would show up in the next portrait, since all are taken at the same
        // spot.
        foreach (var part in parts)
            world.Remove(part);
        view.DestroyNow();
        using var small = picture.Resize(new SKImageInfo(Size, Size), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        return new Sprite(SKImage.FromBitmap(small), item.id.GetPrefID());
    }

    /// <summary>Adds the models of an item around its middle; clothes as on a body at rest.</summary>
    static void AddModels(Item item, List<MeshInstance> parts)
    {
        // An anchor scaled to nothing has no inverse, and its item adds no models.
        if (item.AnchorCosmetic is not { } anchor || !Matrix4x4.Invert(anchor.World, out var toAnchor))
            return;
        // Multiplying by the inverse gives places relative to the anchor, wherever the item itself
        // stands.
        foreach (var renderer in anchor.GetAllInChildren<ModelRenderer>(includeInactive: true))
            if (renderer.Model?.Mesh(renderer.Colours) is { } mesh)
                parts.Add(new MeshInstance(mesh) { World = renderer.Object.World * toAnchor });
        foreach (var renderer in anchor.GetAllInChildren<SkinnedRenderer>(includeInactive: true))
            if (renderer.Model?.Mesh(renderer.Colours) is { } mesh)
                parts.Add(new MeshInstance(mesh) { IsCharacter = true });
    }
}
