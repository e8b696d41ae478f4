using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Animation.Faces;
using Clipcaster.Game.Items;
using SkiaSharp;

namespace Clipcaster.Game.Characters;

/// <summary>
/// Dresses a body: turns items of the catalogue into skin, face, hair and clothes, and hides what does not go together.
/// </summary>
public sealed partial class PlayerCustomizer : Component
{
    readonly Dictionary<string, Item> loaded = [];
    int currentLoad;

    /// <summary>The undressed body, below every outfit and always in the wardrobe.</summary>
    [Authored]
    List<ItemID> nudeCharParts = [];

    /// <summary>What hair and hats hang on; the head's bone where none is given.</summary>
    [Authored]
    public SceneObject? headParent;

    /// <summary>The bare skin of head and hands.</summary>
    [Authored]
    public SkinnedRenderer headSkin = null!;

    /// <summary>Eyes and mouth.</summary>
    [Authored]
    public Face? faceSkin;

    /// <summary>What is worn now, by type. Starting anew replaces the map, so whoever kept it still has the old outfit.</summary>
    public Dictionary<InventoryItemType, BodyPart> EquippedParts { get; private set; } = [];

    /// <summary>Colours of the skin by region: head, torso, legs, shoes.</summary>
    SkinTones tones;

    /// <summary>The colour of the skin; none until one is put on.</summary>
    public SKColor? Complexion => tones.Head;

    record struct SkinTones(SKColor? Head, SKColor? Torso, SKColor? Legs, SKColor? Shoes);

    public static bool IsMatPart(InventoryItemType type) =>
        type
            is InventoryItemType.Skin
                or InventoryItemType.Body
                or InventoryItemType.Head
                or InventoryItemType.Eyes
                or InventoryItemType.Mouth
                or InventoryItemType.FacialFeature
                or InventoryItemType.TattooHead;

    public BodyPart? GetBodyPart(InventoryItemType type) => EquippedParts.GetValueOrDefault(type);

    public bool HasItemEquipped(Item item, int variant) =>
        GetBodyPart(item.itemType) is { } part && part.ID.ToString() == item.id.ToString() && part.Variant == variant;

    /// <summary>Whether a piece of this type can be seen, the objects above it included.</summary>
    public new bool IsActive(InventoryItemType type) => GetBodyPart(type)?.GameObj.OrNull() is { ActiveInHierarchy: true };

    public bool IsSpecialCase(InventoryItemType type) => GetBodyPart(type) is { SpecialCase: true };

    public bool HasGameObject(InventoryItemType type) => GetBodyPart(type)?.GameObj.Exists() == true;

    public void LoadCustomization(IEnumerable<ItemID> items, bool initEquippedParts, Action? onComplete = null, bool randomVariant = false) =>
        LoadCustomization([.. items.Select(item => new BodyPartToLoad(item, -1, randomVariant))], initEquippedParts, onComplete);

    /// <summary>Puts on an outfit; with <paramref name="initEquippedParts"/> in place of the present one.</summary>
    public void LoadCustomization(IReadOnlyList<BodyPartToLoad> bodyPartsToLoad, bool initEquippedParts, Action? onComplete = null)
    {
        // An outfit asked for while this one is put on is the one that stays.
        int load = ++currentLoad;
        if (initEquippedParts)
            Undress();
        foreach (var nude in nudeCharParts)
            LoadBodyPart(nude);
        foreach (var part in bodyPartsToLoad)
            if (load == currentLoad)
                LoadBodyPart(part.ID, part.Variant, null, part.RandVariant);
        if (load == currentLoad)
            // A hat takes any mask off, and a mask only the hats that do not fit it.
            foreach (var type in (ReadOnlySpan<InventoryItemType>)[InventoryItemType.Hat, InventoryItemType.Mask])
                if (HasGameObject(type))
                    ActiveBodyPart(type, true);
        onComplete?.Invoke();
    }

    /// <summary>Puts on one item. Calls back with it, or with none when the catalogue or the content lacks it; the body then stays as it is.</summary>
    public void LoadBodyPart(ItemID itemID, int skinVariant = -1, Action<Item?>? onComplete = null, bool randomVariant = false)
    {
        string id = itemID.ToString();
        if (!loaded.TryGetValue(id, out var item) || !item.Exists())
        {
            item = Inventory.LoadItemPrefab(itemID);
            if (item != null)
                loaded[id] = item;
        }
        if (item != null)
            Equip(item, skinVariant, randomVariant);
        onComplete?.Invoke(item);
    }

    /// <summary>Takes the colours of the skin from a renderer, such as that of a shop's dummy.</summary>
    public void ApplySkinRend(SkinnedRenderer? renderer)
    {
        if (renderer == null)
            return;
        foreach (var (name, colour) in renderer.Parts)
        {
            if (name.Contains("head", StringComparison.OrdinalIgnoreCase))
                tones.Head = colour;
            else if (name.Contains("torso", StringComparison.OrdinalIgnoreCase))
                tones.Torso = colour;
            else if (name.Contains("legs", StringComparison.OrdinalIgnoreCase))
                tones.Legs = colour;
            else if (name.Contains("shoes", StringComparison.OrdinalIgnoreCase))
                tones.Shoes = colour;
            else if (name.Contains("skin", StringComparison.OrdinalIgnoreCase))
                tones = new SkinTones(colour, colour, colour, colour);
        }
        ShowSkin();
        PaintFace();
    }

    protected override void WhenCreated()
    {
        headParent ??= Object.GetInChildren<Skeleton>(includeInactive: true)?.ObjectOf(Bone.Head) ?? Object;
        faceSkin ??= Object.GetInChildren<Face>(includeInactive: true);
    }

    protected override void WhenDestroyed()
    {
        foreach (var (_, item) in loaded)
            if (item.Exists())
                Inventory.ReleaseItemPrefab(item);
        loaded.Clear();
    }

    void Undress()
    {
        foreach (var part in EquippedParts.Values)
            part.GameObj.OrNull()?.DestroyNow();
        EquippedParts = [];
        tones = default;
        TakeForm(null, null);
    }

    void Equip(Item item, int variant, bool randomVariant)
    {
        if (variant == -1 && randomVariant && item.Customizer is { HasVariants: true } customizer)
        {
            var free = Enumerable.Range(0, customizer.ItemVariants.Count).Where(index => !customizer.ItemVariants[index].lockForRandoms).ToList();
            if (free.Count > 0)
                variant = Host.Random.Pick(free);
        }
        if (HasItemEquipped(item, variant))
        {
            ActiveBodyPart(item.itemType, HasGameObject(item.itemType));
            return;
        }
        var copy = item.Instantiate();
        copy.Customizer?.ApplyVariant(variant);
        Wear(copy, variant);
        copy.Object.DestroyNow();
    }

    void Wear(Item item, int variant)
    {
        var type = item.itemType;
        GetBodyPart(type)?.GameObj.OrNull()?.DestroyNow();
        var worn = IsMatPart(type) ? null : item.AnchorCosmetic?.Children.FirstOrDefault();
        bool special =
            type is InventoryItemType.Mask or InventoryItemType.Dress
            && item.Object.GetInChildren<ItemActionClothes>(includeInactive: true) is { specialCase: true };
        EquippedParts[type] = new BodyPart(item.id, variant, worn, special);
        if (type is InventoryItemType.Body or InventoryItemType.Head)
            TakeForm(type, item.Get<BodyStyle>());
        if (type == InventoryItemType.Skin)
            ApplySkinRend(item.Object.GetInChildren<SkinnedRenderer>(includeInactive: true));
        if (IsMatPart(type) || type == InventoryItemType.Beard)
            RememberFace(type, item);
        if (worn != null)
            Attach(type, worn);
        ShowSkin();
        if (type is InventoryItemType.Hair or InventoryItemType.Hat)
            TuckHairUnderHat();
        ColourBeard();
        ActiveBodyPart(type, worn != null);
        PaintFace();
        Object.GetInChildren<PlayerVisibility>(includeInactive: true)?.LoadRenderers();
    }

    void Attach(InventoryItemType type, SceneObject worn)
    {
        // Skinned pieces follow the bones from wherever they hang; rigid ones need the head itself.
        bool onHead =
            type
            is InventoryItemType.Hair
                or InventoryItemType.Hat
                or InventoryItemType.Piercing
                or InventoryItemType.Beard
                or InventoryItemType.Mask
                or InventoryItemType.Glasses
                or InventoryItemType.Headphones;
        // Switched off and on again so that the piece finds the bones of the new body.
        worn.SetActive(false);
        worn.SetParent(onHead ? headParent.OrNull() ?? Object : Object, keepWorldPose: false);
        worn.ResetPose();
        worn.LocalScale = Vector3.One;
        worn.SetLayerOfAll(Object.Layer);
        worn.SetActive(true);
    }

    /// <summary>Gives every bare piece of skin its tone.</summary>
    void ShowSkin()
    {
        Tone(headSkin, "_skin", tones.Head);
        Tone(GetBodyPart(InventoryItemType.Torso)?.Rend, "_skin_torso", tones.Torso);
        Tone(GetBodyPart(InventoryItemType.Dress)?.Rend, "_skin_torso", tones.Torso);
        Tone(GetBodyPart(InventoryItemType.Dress)?.Rend, "_skin_legs", tones.Legs);
        Tone(GetBodyPart(InventoryItemType.Legs)?.Rend, "_skin_legs", tones.Legs);
        Tone(GetBodyPart(InventoryItemType.Shoes)?.Rend, "_skin_shoes", tones.Shoes);

        static void Tone(SkinnedRenderer? renderer, string part, SKColor? tone)
        {
            if (tone is { } colour)
                renderer?.Recolour(part, colour);
        }
    }

    void ColourBeard()
    {
        if (HairColour is { } colour)
            GetBodyPart(InventoryItemType.Beard)?.Rend?.Recolour("hair", colour);
    }

    /// <summary>Below a hat shows the wearer's own hair, in their cut and colour.</summary>
    void TuckHairUnderHat()
    {
        if (GetBodyPart(InventoryItemType.Hat)?.Rend is not { } hat)
            return;
        const string Tucked = "Tucked hair";
        var tucked = hat.Object.Find(Tucked)?.Get<SkinnedRenderer>() ?? new SceneObject(Tucked, hat.Object).Add<SkinnedRenderer>();
        var hair = GetBodyPart(InventoryItemType.Hair)?.Rend;
        (tucked.Model, tucked.Colours, tucked.Hat) = (hair?.Model, hair?.Colours ?? [], hat.Model);
    }
}
