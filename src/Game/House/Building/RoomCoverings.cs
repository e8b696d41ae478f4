using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Items;

namespace Clipcaster.Game.House;

/// <summary>The wallpaper and the floor of each room of the home.</summary>
sealed class RoomCoverings
{
    readonly Dictionary<(Room Room, FurnitureItemType Kind), Inventory> coverings = [];

    /// <summary>The pattern that lies on a wall or floor.</summary>
    readonly Dictionary<ModelRenderer, SceneObject> patterns = [];

    public void Clear() => coverings.Clear();

    /// <summary>The wallpaper or the floor that a room has; null for a bare one.</summary>
    public Inventory? Find(Room room, FurnitureItemType kind) => coverings.GetValueOrDefault((room, kind));

    /// <summary>Covers a room. What covered it before is used up.</summary>
    public void SetWallsOrFloor(Room room, Item template, Inventory row)
    {
        var kind = template.furnitureType;
        if (coverings.TryGetValue((room, kind), out var before) && before != row)
        {
            DataManager.get.homeSetupManager.SendHouseItemToStorage(before);
            DataManager.get.db.Inventory.RemoveInv(before, 1);
        }
        coverings[(room, kind)] = row;

        if (template.Customizer is not { HasVariants: true } customizer)
            return;
        var colours = customizer.ItemVariants[Math.Clamp(row.skin_variant, 0, customizer.ItemVariants.Count - 1)].colours;
        CoverAll(room, kind, template.Get<Covering>(), colours);
    }

    /// <summary>Rooms that have no wallpaper yet show this one's pattern in the colours of their walls.</summary>
    public void PaperBareRooms(IEnumerable<Room> rooms, Item usual)
    {
        foreach (var room in rooms.Where(room => !coverings.ContainsKey((room, FurnitureItemType.Wall))))
            CoverAll(room, FurnitureItemType.Wall, usual.Get<Covering>(), []);
    }

    void CoverAll(Room room, FurnitureItemType kind, Covering? covering, List<PartColour> colours)
    {
        foreach (var definition in GameHost.Current.Scenes.FindAll<RoomReferences>().SelectMany(references => references.roomDefinitions))
            if (definition.room == room)
                foreach (var surface in kind == FurnitureItemType.Floor ? definition.floors : definition.walls)
                    Cover(surface, covering, colours);
    }

    void Cover(ModelRenderer surface, Covering? covering, List<PartColour> colours)
    {
        Paint(surface);
        if (patterns.Remove(surface, out var old))
            old.Destroy();
        if (covering == null)
            return;
        var sheet = patterns[surface] = new SceneObject("Pattern");
        sheet.SetParent(surface.Object, keepWorldPose: false);
        var pattern = sheet.Add<ModelRenderer>();
        (pattern.Model, pattern.Cutaway, pattern.Shadow) = (covering.CutFor(surface.Model!), surface.Cutaway, ShadowMode.None);
        Paint(pattern);

        void Paint(ModelRenderer renderer)
        {
            foreach (var (part, colour) in colours)
                if (renderer.Model!.Parts.Exists(known => known.Name == part))
                    renderer.SetColour(part, colour);
        }
    }
}
