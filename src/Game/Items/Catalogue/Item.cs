using System.Numerics;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Career;
using Clipcaster.Game.Channels;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Items;

/// <summary>
/// An item as a thing of the scene. Content gives it a model, below a child named "Cosmetic", and the few facts that
/// only the model knows; price, size, trends and the like come from the item's row in the catalogue.
/// </summary>
public sealed partial class Item : Component
{
    const string CosmeticName = "Cosmetic";

    ItemData? data;
    List<TrendName>? trends;
    SceneObject? anchorCosmetic;

    /// <summary>The catalogue row; by default the one named like the template.</summary>
    [Authored]
    public ItemID id
    {
        get => field ??= new ItemID(Name);
        set
        {
            field = value;
            (data, trends) = (null, null);
        }
    }

    /// <summary>Its picture in lists: a portrait of the model, or else the sign of its kind.</summary>
    [Authored]
    public Sprite? icon
    {
        get => field ?? Host.Get<ItemPictures>().Of(this) ?? IconsManager.get.GetItemIcon(this);
        set;
    }

    [Authored]
    public DroneFeature droneFeature;

    /// <summary>Height of the surface on which decorations stand.</summary>
    [Authored]
    public float topHeight;

    [Authored]
    public bool isTable;

    /// <summary>Whether it is so tall that nothing may hang on the wall behind it.</summary>
    [Authored]
    public bool overlapWallItems;

    /// <summary>Its row; one without trends or price where an item is looked at outside the game.</summary>
    public ItemData Data => data ??= DataManager.get.OrNull()?.db.ItemData.GetByID(id.GetPrefID()) ?? new ItemData { id = id.GetPrefID() };
    public InventoryItemType itemType => Data.type;
    public FurnitureItemType furnitureType => Data.sub_type;
    public int price => Data.price;
    public BadgeType badgeBonus => Data.badge_type;
    public int homePoints => Data.home_points;
    public ItemCollection collection => Data.collection;
    public UnlockType UnlockType => Data.unlock;
    public ClipcasterLevel RequiredLevel => Data.required_level;
    public int SortingOrder => Data.sorting_order;
    public bool isDecoration => Data.is_decoration;
    public bool isWallItem => Data.is_wall_item;

    /// <summary>The trends of the catalogue, and those of a dish.</summary>
    public List<TrendName> Trends => trends ??= [.. new[] { Data.trend_0, Data.trend_1, Data.trend_2 }.Where(trend => trend != TrendName.None)];

    public ItemCustomizer? Customizer => Get<ItemCustomizer>();
    public ItemRequeriments? Requeriments => Get<ItemRequeriments>();
    public bool HasCustomVariants => Customizer is { HasVariants: true };

    /// <summary>What carries the visible model.</summary>
    public SceneObject? AnchorCosmetic => anchorCosmetic ??= Object.Find(CosmeticName);

    /// <summary>What this was made from: what it was loaded as, or else what the catalogue names.</summary>
    internal Template? Template
    {
        get => field ?? (Data.asset_key is { Length: > 0 } key ? Host.Assets.Load<Template>(key) : null);
        set;
    }

    /// <summary>Its picture in one of its colourings; -1 for the usual one.</summary>
    public Sprite? GetIcon(int variant) => (variant >= 0 && HasCustomVariants ? Host.Get<ItemPictures>().Of(this, variant) : null) ?? icon;

    /// <summary>Puts one such item into the scene.</summary>
    public Item Instantiate(SceneObject? parent = null)
    {
        var template = Template ?? throw new InvalidOperationException($"{this} is no item of the catalogue.");
        var copy = template.Instantiate(parent).Get<Item>()!;
        (copy.id, copy.Template) = (id, template);
        if (id.IsDynamicItem)
            DataManager.get.db.ItemDynamicData.SetToDynamicItem(copy, id.ToString());
        return copy;
    }

    protected override void WhenEnabled()
    {
        if (Trends.Count > 0)
            SceneManager.get.AddVisibleInterestObject(Object);
    }

    protected override void WhenDisabled() => SceneManager.get.OrNull()?.RemoveVisibleInterestObject(Object);

    /// <summary>The way from the item's origin to the middle of its visible models.</summary>
    public Vector3 GetCenterOffset() => Object.MeasureModels() is { IsEmpty: false } bounds ? bounds.Centre - Object.Position : Vector3.Zero;
}
