using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Animation.Faces;
using Clipcaster.Engine.Animation.Shapes;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Ui;
using SkiaSharp;

namespace Clipcaster.Game.Items;

/// <summary>
/// Portraits of items, taken in a small studio far below the town when somebody first asks. Without a graphics card
/// there are none.
/// </summary>
public sealed class ItemPictures : IDisposable
{
    const int Size = 192;

    const string HeadModel = "Characters/Head";

    static readonly Vector3 studio = new(0, -400, 0);

    // What to show of a face, on a body at rest.
    static readonly Bounds headRoom = new(new(-0.17f, 1.22f, -0.1f), new(0.17f, 1.56f, 0.17f));
    static readonly Bounds eyesRoom = new(new(-0.1f, 1.3f, 0.08f), new(0.1f, 1.42f, 0.16f));
    static readonly Bounds mouthRoom = new(new(-0.07f, 1.23f, 0.08f), new(0.07f, 1.33f, 0.16f));

    // Freckles are on the left cheek, small tattoos on the right.
    static readonly Bounds leftCheek = new(new(0, 1.24f, 0.06f), new(0.16f, 1.38f, 0.16f));
    static readonly Bounds rightCheek = new(new(-0.16f, 1.24f, 0.06f), new(0, 1.38f, 0.16f));

    static readonly Vector3 viewpoint = Vector3.Normalize(new Vector3(0.45f, 0.42f, 1));

    // From there a rug is more than a strip.
    static readonly Vector3 viewFromAbove = Vector3.Normalize(new Vector3(0.3f, 1.1f, 0.8f));
    static readonly Vector3 frontView = Vector3.Normalize(new Vector3(0.25f, 0.08f, 1));

    readonly RecentPictures<(string Item, int Variant, SKColor? Skin, SKColor? Hair)> taken = new(most: 400);

    /// <summary>Of whoever would wear what has its picture taken now; none keeps the model's own.</summary>
    SKColor? skin,
        hair;

    /// <param name="variant">The colouring; -1 for the item's own colours.</param>
    /// <param name="wearer">Whose skin shows below it, and whose hair a beard takes after; the player, unless said otherwise.</param>
    public Sprite? Of(Item item, int variant = -1, PlayerCustomizer? wearer = null)
    {
        var body = BodyPart.IsBodyPart(item.itemType) ? wearer ?? PlayerManager.get.PlayerCustomizer.OrNull() : null;
        var key = (item.id.GetPrefID(), variant, Skin: body?.Complexion, Hair: item.itemType == InventoryItemType.Beard ? body?.HairColour : null);
        if (taken.TryGet(key, out var portrait))
            return portrait;
        (skin, hair) = (key.Skin, key.Hair);
        taken.Add(key, portrait = Take(item, variant, Size));
        (skin, hair) = (null, null);
        return portrait;
    }

    public void Dispose() => taken.Dispose();

    /// <summary>A portrait of its own, which the caller destroys.</summary>
    public static Sprite? Take(Item item, int variant, int size)
    {
        // A palette paints only a copy that is awake.
        if (variant < 0 && item.Get<Palette>() == null)
            return Take(item, size);
        var copy = item.Instantiate();
        copy.Customizer?.ApplyVariant(variant);
        var portrait = Take(copy, size);
        copy.Object.DestroyNow();
        return portrait;
    }

    static Sprite? Take(Item item, int size)
    {
        if (!item.Host.Get<RenderWorld>().IsDrawn)
            return null;
        var parts = new List<MeshInstance>();
        var face = item.Get<FaceStyle>();
        var view = new SceneObject("Item camera");
        // Parts of a face have no real model, only a sample.
        if (face == null)
            AddModels(item, parts);
        if (item.Get<BodyStyle>() is { } form)
            AddFigure(view, item.itemType, form, parts);
        if (item.itemType is InventoryItemType.TattooTorso or InventoryItemType.TattooLegs)
        {
            string skin = item.itemType == InventoryItemType.TattooTorso ? "Characters/BareTorso" : "Characters/BareLegs";
            parts.Add(new MeshInstance(EmptyClothes.LaidOut(Tinted(item.Host.Assets.Load<Model>(skin)!, []))) { IsCharacter = true });
        }
        if (item.itemType == InventoryItemType.Workbench)
            AddWorkbenchParts(item, parts);
        if (face == null && parts.Count == 0)
        {
            view.DestroyNow();
            return null;
        }

        // A head below it would be bald.
        bool isHat = item.itemType == InventoryItemType.Hat;
        if (isHat)
            parts.Add(new MeshInstance(item.Host.Assets.Load<Model>(ItemDisplay.HatStand)!.Mesh()));
        var room = item.itemType switch
        {
            InventoryItemType.Eyes => eyesRoom,
            InventoryItemType.Mouth => mouthRoom,
            InventoryItemType.Hair => Around(parts).Including(headRoom),
            InventoryItemType.FacialFeature => leftCheek,
            InventoryItemType.TattooHead => rightCheek,
            InventoryItemType.Mask or InventoryItemType.Piercing or InventoryItemType.Head => headRoom,
            _ when face != null => headRoom,
            _ => Around(parts),
        };
        float zoom = room == Around(parts) ? ZoomToFill(room, ViewOf(parts[0], room)) : 1;
        // Hair and glasses are hard to recognise without a head.
        if (face != null || item.itemType == InventoryItemType.Hair || (item.IsWornOnHead() && !isHat))
        {
            parts.Add(MakeHead(view, item.itemType, face));
            zoom = 1;
        }
        var picture = Shoot(view, parts, room, new(size, size), zoom);
        view.DestroyNow();
        return new Sprite(picture, item.id.GetPrefID());
    }

    /// <summary>Any things in the same light, without a ground.</summary>
    internal static SKImage Shoot(List<MeshInstance> parts, SKSizeI size, float zoom)
    {
        var view = new SceneObject("Item camera");
        var picture = Shoot(view, parts, Around(parts), size, zoom);
        view.DestroyNow();
        return picture;
    }

    static Bounds Around(List<MeshInstance> parts) => parts.Aggregate(Bounds.Empty, (all, part) => all.Including(part.Mesh.Bounds.Moved(part.World)));

    /// <summary>What of the things lies in this room, before a clear ground.</summary>
    /// <param name="view">Gets the camera, and is no longer needed afterwards.</param>
    internal static SKImage Shoot(SceneObject view, List<MeshInstance> parts, Bounds room, SKSizeI size, float zoom)
    {
        var world = view.Host.Get<RenderWorld>();
        var camera = view.Add<Camera>();
        camera.Order = int.MinValue;
        camera.Layers = LayerMask.Of(Layers.ItemStudio);
        camera.Background = SKColors.Transparent;
        camera.Look = view.Host.Assets.Load<EnvironmentLook>(Layers.ItemStudio);
        camera.FieldOfView = 20;
        // The whole thing fits at any turn, with little air around it.
        float distance = room.Size.Length() / 2 / MathF.Sin(camera.FieldOfView * MathF.PI / 360) * 0.92f / zoom;
        view.Position = studio + room.Centre + ViewOf(parts[0], room) * distance;
        view.LookAt(studio + room.Centre);

        foreach (var part in parts)
        {
            part.World *= Matrix4x4.CreateTranslation(studio);
            part.Layer = Layers.ItemStudio;
            part.Restless = true;
            world.Add(part);
        }
        using var picture = world.TakePicture(size.Width, size.Height, camera);
        foreach (var part in parts)
            world.Remove(part);
        return SKImage.FromBitmap(picture);
    }

    /// <summary>The way from a thing to the camera.</summary>
    static Vector3 ViewOf(MeshInstance thing, in Bounds room)
    {
        bool isFlat = room.Size.Y < 0.06f * room.Longest;
        return thing.IsCharacter ? (room.Centre.X < -0.05f ? frontView * new Vector3(-1, 1, 1) : frontView)
            : isFlat ? viewFromAbove
            : viewpoint;
    }

    /// <summary>How much nearer a thing may come that need not fit at any turn, such as a coat, which is wide but not deep.</summary>
    static float ZoomToFill(in Bounds room, Vector3 way)
    {
        const float Air = 1.17f;
        var right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, way));
        var (across, upwards) = (Vector3.Abs(right), Vector3.Abs(Vector3.Cross(way, right)));
        return MathF.Max(1, room.Size.Length() / Air / MathF.Max(Vector3.Dot(room.Size, across), Vector3.Dot(room.Size, upwards)));
    }

    static MeshInstance MakeHead(SceneObject view, InventoryItemType type, FaceStyle? style)
    {
        var face = AddFace(view);
        if (style != null)
            face.Look = style.ChangeFor(type, style.colour)(face.Look);
        var head = new MeshInstance(Tinted(view.Host.Assets.Load<Model>(HeadModel)!, [])) { IsCharacter = true, Picture = face.Picture };
        // Faces are painted on posed bodies only, so this one takes the pose it has at rest.
        for (int bone = 0; bone < MeshInstance.MostBones; bone++)
            head.SetBone(bone, Matrix4x4.Identity);
        return head;
    }

    /// <summary>A face with the skin and brows of whoever would wear what is shown.</summary>
    static Face AddFace(SceneObject view)
    {
        var face = view.Add<Face>();
        var wearer = view.Host.Get<ItemPictures>();
        face.Look = face.Look with { Skin = wearer.skin ?? face.Look.Skin, Brows = wearer.hair ?? face.Look.Brows };
        return face;
    }

    /// <summary>Adds a body of this build, or a head of this form, without clothes.</summary>
    static void AddFigure(SceneObject view, InventoryItemType type, BodyStyle form, List<MeshInstance> parts)
    {
        var (bones, face) = (view.Add<Skeleton>(), AddFace(view));
        (bones.Rig, bones.HeadBuild) = (form.man, form.head);
        bones.Take(BodyPose.Standing, 0);
        string[] models = type == InventoryItemType.Head ? [] : ["Characters/BareTorso", "Characters/BareLegs", "Characters/BareFeet"];
        foreach (var model in models.Select(name => view.Host.Assets.Load<Model>(name)!).Prepend(form.skull ?? view.Host.Assets.Load<Model>(HeadModel)!))
            parts.Add(Posed(Tinted(model, model.Parts.Exists(part => part.Name == "Main") ? [new PartColour("Main", Theme.Teal)] : []), bones, face.Picture));
    }

    /// <summary>A piece of clothing or skin on a body that stands still.</summary>
    internal static MeshInstance Posed(MeshData mesh, Skeleton bones, PictureArea face)
    {
        var part = new MeshInstance(mesh) { IsCharacter = true, Picture = face };
        for (int bone = 0; bone < BoneNames.Count; bone++)
            part.SetBone(bone, bones.Palette[bone]);
        return part;
    }

    /// <summary>Adds the parts on a workbench, since these are what one recognises it by.</summary>
    static void AddWorkbenchParts(Item workbench, List<MeshInstance> parts)
    {
        foreach (var part in HomeRows.GetDefaultParts(workbench.furnitureType))
            if (Inventory.LoadItemPrefab(part.id) is { } loaded)
            {
                AddModels(loaded, parts);
                Inventory.ReleaseItemPrefab(loaded);
            }
    }

    /// <summary>Adds the models of an item around its middle; clothes as on a body at rest.</summary>
    static void AddModels(Item item, List<MeshInstance> parts)
    {
        if (item.AnchorCosmetic is not { } anchor || !Matrix4x4.Invert(anchor.World, out var toAnchor))
            return;
        foreach (var renderer in anchor.GetAllInChildren<ModelRenderer>(includeInactive: true))
            if (renderer.Model?.Mesh(renderer.Colours) is { } mesh)
                parts.Add(new MeshInstance(mesh) { World = renderer.Object.World * toAnchor });
        foreach (var renderer in anchor.GetAllInChildren<SkinnedRenderer>(includeInactive: true))
            if (renderer.Model is { } model)
            {
                bool isSkin = item.itemType is InventoryItemType.Skin or InventoryItemType.TattooTorso or InventoryItemType.TattooLegs;
                var colours = isSkin ? renderer.Colours : WithoutBody(model, renderer.Colours);
                if (item.Host.Get<ItemPictures>().hair is { } hair)
                    colours = [.. colours.Where(part => part.Part != "hair"), new PartColour("hair", hair)];
                var mesh = EmptyClothes.LaidOut(model.Mesh(colours));
                parts.Add(new MeshInstance(mesh) { IsCharacter = true });
            }
    }

    /// <summary>A model in these colours, with the skin of whoever would wear it.</summary>
    static MeshData Tinted(Model model, List<PartColour> colours) => model.Mesh(OnSkin(model, colours, GameHost.Current.Get<ItemPictures>().skin));

    /// <summary>These colours of a model, and this one for the skin that shows between them; none keeps the model's own.</summary>
    internal static List<PartColour> OnSkin(Model model, List<PartColour> colours, SKColor? skin) =>
        skin is not { } tone
            ? colours
            : [.. colours.Where(part => !IsSkin(part.Part)), .. model.Parts.Where(part => IsSkin(part.Name)).Select(part => new PartColour(part.Name, tone))];

    /// <summary>These colours of a garment, without the arms and legs that it would leave bare.</summary>
    internal static List<PartColour> WithoutBody(Model model, List<PartColour> colours) => OnSkin(model, colours, SKColors.Transparent);

    static bool IsSkin(string part) => part.Contains("_skin", StringComparison.OrdinalIgnoreCase);
}
