using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Items;
using SkiaSharp;

namespace Clipcaster.Game.House;

/// <summary>Shows a home that nobody has moved into yet.</summary>
static class HomePhoto
{
    const string ModelHome = "Places/ModelHome";
    const string DollsHouse = "Places/DollsHouse";
    const string Light = "RoomDay";

    /// <summary>Furnishes a model of the home and photographs it; none without a graphics card.</summary>
    public static Sprite? Take(StartupFurniture[] pieces, int width, int height)
    {
        var host = GameHost.Current;
        var world = host.Get<RenderWorld>();
        if (!world.IsDrawn || host.Assets.Load<Template>(ModelHome)?.Instantiate() is not { } home)
            return null;
        var editor = home.GetInChildren<HouseEditor>()!;
        // Decorations need the table that they stand on.
        foreach (var row in pieces.Select(piece => piece.CreateInventory()).OrderBy(row => row.LoadItem() is not { isTable: true }))
            if (editor.CreateFurniture(row, andSetup: true) is { itemType: InventoryItemType.Workbench, AnchorCosmetic: { } top } workbench)
                foreach (var part in HomeRows.GetDefaultParts(workbench.furnitureType))
                    if (Inventory.LoadItemPrefab(part.id) is { } template)
                    {
                        editor.InstantiateWorkbenchElem(template, top, variant: -1);
                        Inventory.ReleaseItemPrefab(template);
                    }
        return Take(home, home.GetInChildren<Camera>()!, ModelHome, width, height);
    }

    /// <summary>The rooms that a home of this size has; none without a graphics card.</summary>
    public static Sprite? Take(HouseLevel level, int width, int height)
    {
        var host = GameHost.Current;
        if (!host.Get<RenderWorld>().IsDrawn || host.Assets.Load<Template>(DollsHouse)?.Instantiate() is not { } house)
            return null;
        return Take(house, house.Get<DollsHouse>()!.Show(level), DollsHouse, width, height);
    }

    static Sprite Take(SceneObject home, Camera camera, string name, int width, int height)
    {
        var host = GameHost.Current;
        // It is gone after one picture, so merging its things would take longer than drawing them.
        foreach (var thing in home.GetAllInChildren<ModelRenderer>())
            thing.Restless = true;
        camera.Look = host.Assets.Load<EnvironmentLook>(Light);
        using var picture = host.Get<RenderWorld>().TakePicture(width, height, camera);
        home.DestroyNow();
        return new Sprite(SKImage.FromBitmap(picture), name);
    }
}
