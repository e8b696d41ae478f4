using Clipcaster.Engine.Animation.Faces;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Items;
using SkiaSharp;
using static Clipcaster.Game.Items.InventoryItemType;

namespace Clipcaster.Game.Characters;

/// <summary>What there is to choose of one kind, and in which colours.</summary>
public sealed partial class UICharCreation
{
    const int FacePixels = 256;

    readonly Dictionary<InventoryItemType, List<UICharCreationItemToggle>> instantiatedButtons = [];
    readonly Dictionary<InventoryItemType, Sprite> facePictures = [];
    readonly Dictionary<UICharCreationItemToggle, Sprite> optionPictures = [];
    readonly List<Item> loadedItems = [];
    FrameTask? loading;
    FrameTask? recolouring;
    Item? lastSelectedItem;

    [Authored]
    Template itemButton_prefab = null!;

    [Authored]
    SceneObject itemButton_container = null!;

    [Authored]
    Template itemButtonVariation_prefab = null!;

    [Authored]
    SceneObject variationButton_container = null!;

    static IEnumerable<Inventory> OwnedClothes => DataManager.get.inventory.GetInventory(InventorySpace.CurrentDressing);

    void ShowOptions(CharCreationButtonData section)
    {
        foreach (var button in instantiatedButtons.Values.SelectMany(buttons => buttons))
            button.Object.SetActive(false);
        loading?.Stop();
        if (instantiatedButtons.Remove(section.Type, out var known))
            // Anew each time: faces on them show what else has been chosen since.
            foreach (var button in known)
            {
                ForgetPicture(button);
                button.Object.Destroy();
            }
        loading = Run(LoadOptions(section));
    }

    /// <summary>
    /// Places all buttons at once, then fills one in each frame, the present choice first: pictures may have to be taken.
    /// </summary>
    IEnumerator<Wait?> LoadOptions(CharCreationButtonData section)
    {
        var rows = OptionsOf(section);
        var buttons = instantiatedButtons[section.Type] = [];
        foreach (var row in rows)
        {
            var button = itemButton_prefab.Instantiate<UICharCreationItemToggle>(itemButton_container)!;
            button.Init(section.Type);
            buttons.Add(button);
        }
        var (first, isWorn) = FindPresent(section.Type, rows);
        foreach (int index in Enumerable.Range(0, rows.Count).OrderBy(index => index != first))
        {
            if (LoadItem(rows[index].id) is not { } item)
                continue;
            Fill(buttons[index], item);
            if (index == first)
            {
                if (isWorn)
                    buttons[index].Choose();
                lastSelectedItem = item;
                ShowSelectedItemVariants();
                Focus(buttons[index].Object);
                ShowHints();
            }
            yield return null;
        }
    }

    /// <summary>What to begin with. What something else covers is not worn now, and can be put on again.</summary>
    (int Index, bool IsWorn) FindPresent(InventoryItemType type, List<ItemData> rows)
    {
        var part = Body.GetBodyPart(type);
        bool isCovered = part is { GameObj: { ActiveSelf: false } },
            canBeNothing = rows is [{ sorting_order: < 0 }, ..];
        int worn = part == null || isCovered && canBeNothing ? -1 : rows.FindIndex(row => row.id == part.ID.GetPrefID());
        return worn < 0 ? (0, canBeNothing) : (worn, !isCovered);
    }

    void Fill(UICharCreationItemToggle button, Item item)
    {
        var row = RowOf(item.id);
        button.Init(
            item,
            row,
            PictureOf(button, item, VariantOf(item, row)),
            toggle => ItemToggleValueChanged(item, VariantOf(item, row), true, true),
            IsLocked(item),
            storeMode
        );
    }

    /// <summary>The colouring in which something is put on: another haircut keeps the colour of the hair, a shirt comes in the one it had last.</summary>
    int VariantOf(Item item, Inventory? row)
    {
        var part = Body.GetBodyPart(item.itemType);
        if (part != null && part.ID.GetPrefID() == item.id.GetPrefID())
            return part.Variant;
        if (part != null && KeepsColour(item.itemType) && LoadItem(part.ID.GetPrefID())?.Customizer is { } present && item.Customizer is { } own)
            return own.FindColour(present.GetColor(part.Variant));
        return row?.skin_variant ?? -1;
    }

    static bool KeepsColour(InventoryItemType type) => type is Skin or Hair or Eyes or Mouth;

    UICharCreationItemToggle? ButtonOf(ItemID item) =>
        instantiatedButtons.GetValueOrDefault(currentSelectedSection!.Type)?.Find(button => button.item?.id.GetPrefID() == item.GetPrefID());

    /// <summary>The catalogue's rows for a kind: those for nothing first, then by their order and price.</summary>
    List<ItemData> OptionsOf(CharCreationButtonData section)
    {
        var owned = OwnedClothes.Select(row => row.id_item).ToHashSet();
        List<ItemData> rows =
        [
            .. DataManager
                .get.db.ItemData.All(row => row.type == section.Type && (loadDefaultClothes || storeMode || row.sorting_order < 0 || owned.Contains(row.id)))
                .Where(row => section.Type == Skin || IsOffered(row, section))
                .OrderBy(row => row.sorting_order)
                .ThenBy(row => row.price),
        ];
        // What the player wore on entering is always offered, even if this shop does not stock it.
        if (
            Body.GetBodyPart(section.Type) is { } worn
            && !IsNothing(worn.ID)
            && !rows.Exists(row => row.id == worn.ID.GetPrefID())
            && Inventory.LoadItemData(worn.ID) is { } data
        )
            rows.Insert(rows.FindLastIndex(row => row.sorting_order < 0) + 1, data);
        return rows;
    }

    bool IsOffered(ItemData row, CharCreationButtonData section)
    {
        if (row.unlock == UnlockType.Deprecated || !section.AllowBothSex && (row.sex & (int)currentSex) != (int)currentSex)
            return false;
        // What was put on has to come off again, so wearing nothing is always offered.
        if (row.sorting_order < 0)
            return true;
        if (storeMode)
            return row.IsAvailableInStore(TimeManager.get.Time);
        return !loadDefaultClothes || loadAllClothes || row.unlock is not (UnlockType.Mission or UnlockType.NotForSale);
    }

    Item? LoadItem(string id)
    {
        if (loadedItems.Find(known => known.Exists() && known.id.GetPrefID() == id) is { } known)
            return known;
        var item = Inventory.LoadItemPrefab(id);
        if (item != null)
            loadedItems.Add(item);
        return item;
    }

    /// <summary>Puts something on; what the body itself is made of may need another body.</summary>
    void ItemToggleValueChanged(Item item, int variant, bool showVariants, bool mayReselect)
    {
        if (currentSelectedSection is not { } section || isOnPortrait)
            return;
        if (Body.HasItemEquipped(item, variant))
        {
            if (mayReselect)
                Body.LoadBodyPart(item.id, variant);
        }
        else
        {
            Remember();
            if (section.AllowBothSex && item.Get<ItemActionClothes>() is { } clothes && !clothes.sex.HasFlag(currentSex))
                RebuildPreview(clothes.sex);
            Body.LoadBodyPart(item.id, variant);
            React(section);
        }
        currentCustomization[currentSex] = Look;
        Keep();
        lastSelectedItem = item;
        if (showVariants)
            ShowSelectedItemVariants();
        else if (ButtonOf(item.id) is { } button)
        {
            Fill(button, item);
            button.Choose();
            recolouring?.Stop();
            if (KeepsColour(section.Type))
                recolouring = Run(FillAgain(instantiatedButtons[section.Type].FindAll(other => other != button)));
        }
        ShowHints();
    }

    IEnumerator<Wait?> FillAgain(List<UICharCreationItemToggle> buttons)
    {
        foreach (var button in buttons)
        {
            yield return null;
            if (button is { IsDestroyed: false, item: { IsDestroyed: false } item })
                Fill(button, item);
        }
    }

    void React(CharCreationButtonData section)
    {
        bool acts = Host.Clock.Time >= timeNextAnim && !section.IsCloseUp;
        if (acts)
            timeNextAnim = Host.Clock.Time + timeNextAnimDelay;
        characterRawImage.Act(acts ? section.animChangeClothes : null, section.Face);
    }

    /// <summary>One button for the item's own colours and one for each other colouring.</summary>
    void ShowSelectedItemVariants()
    {
        foreach (var old in variationButton_container.Children.ToArray())
            old.DestroyNow();
        var customizer = lastSelectedItem.OrNull()?.Customizer;
        bool hasColours = customizer is { HasVariants: true };
        colorsPanel.SetActive(hasColours);
        if (!hasColours)
            return;
        var item = lastSelectedItem!;
        int worn = Body.GetBodyPart(item.itemType)?.Variant ?? -1;
        var colourings = Enumerable.Range(0, customizer!.ItemVariants.Count).ToList();
        // The item's default colours often equal one of its variants. They take that variant's place, so the swatches keep their order from item to item.
        int own = colourings.FindIndex(index =>
            customizer.GetColor(index) == customizer.GetColor(-1) && customizer.GetColor2(index) == customizer.GetColor2(-1)
        );
        if (own < 0)
            colourings.Insert(0, -1);
        else if (own != worn)
            colourings[own] = -1;
        foreach (int number in colourings)
        {
            var button = itemButtonVariation_prefab.Instantiate<UICharCreationVariantColorToggle>(variationButton_container)!;
            button.Init(item, number, number == worn, () => ItemToggleValueChanged(item, number, showVariants: false, mayReselect: false));
        }
    }

    void ShowPicture(CharCreationButtonData section)
    {
        if (section.Picture is not { } picture)
            return;
        var part = Body.GetBodyPart(section.Type);
        var worn = part != null && !IsNothing(part.ID) ? LoadItem(part.ID.GetPrefID()) : null;
        if (facePictures.Remove(section.Type, out var old))
            old.Destroy();
        if (worn != null && FaceOf(worn, part!.Variant) is { } face)
            facePictures[section.Type] = picture.Sprite = face;
        else
            picture.Sprite = worn == null ? null : Host.Get<ItemPictures>().Of(worn, part!.Variant) ?? worn.icon;
        picture.Object.SetActive(picture.Sprite != null);
        section.Button.Object.Find("Glyph")?.SetActive(picture.Sprite == null);
    }

    Sprite? PictureOf(UICharCreationItemToggle button, Item item, int variant)
    {
        ForgetPicture(button);
        if (IsNothing(item.id) || item.itemType == Skin)
            return null;
        if (FaceOf(item, variant) is not { } face)
            return Host.Get<ItemPictures>().Of(item, variant) ?? item.icon;
        return optionPictures[button] = face;
    }

    void ForgetPicture(UICharCreationItemToggle button)
    {
        if (optionPictures.Remove(button, out var picture))
            picture.Destroy();
    }

    /// <summary>The player's own face with the item in it, cut to where it makes a difference.</summary>
    Sprite? FaceOf(Item item, int variant)
    {
        (float X, float Y, float Size)? part = item.itemType switch
        {
            Eyes => (0.14f, 0.1f, 0.72f),
            Mouth => (0.3f, 0.58f, 0.4f),
            TattooHead => (0.02f, 0.5f, 0.46f),
            FacialFeature or Beard or Skin => (0.08f, 0.12f, 0.84f),
            _ => null,
        };
        if (part is not { } cut || Body.FaceWith(item, variant) is not { } look)
            return null;
        return new Sprite(
            Face.Draw(look, FacePixels),
            item.id.GetPrefID(),
            part: SKRect.Create(cut.X * FacePixels, cut.Y * FacePixels, cut.Size * FacePixels, cut.Size * FacePixels)
        );
    }

    void ForgetPictures()
    {
        foreach (var picture in facePictures.Values.Concat(optionPictures.Values))
            picture.Destroy();
        foreach (var item in loadedItems)
            if (item.Exists())
                Inventory.ReleaseItemPrefab(item);
        loadedItems.Clear();
    }
}
