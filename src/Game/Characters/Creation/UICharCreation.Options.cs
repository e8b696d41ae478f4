using Clipcaster.Game.Items;
using static Clipcaster.Game.Items.InventoryItemType;

namespace Clipcaster.Game.Characters;

/// <summary>The items of one kind that the player can choose, and their colours.</summary>
public sealed partial class UICharCreation
{
    readonly Dictionary<InventoryItemType, List<UICharCreationItemToggle>> instantiatedButtons = [];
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

    void ShowOptions(CharCreationButtonData section)
    {
        foreach (var button in instantiatedButtons.Values.SelectMany(buttons => buttons))
            button.Object.SetActive(false);
        loading?.Stop();
        if (instantiatedButtons.Remove(section.Type, out var known))
            // Filled again each time, since the faces on the buttons show what else has been chosen.
            foreach (var button in known)
            {
                pictures.Forget(button);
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
            if (items.Get(rows[index].id) is not { } item)
                continue;
            Fill(buttons[index], item);
            if (index == first)
            {
                if (isWorn)
                    buttons[index].Choose();
                lastSelectedItem = item;
                ShowSelectedItemVariants();
                SetFirstSelected(buttons[index].Object);
                ShowHints();
            }
            yield return null;
        }
    }

    List<ItemData> OptionsOf(CharCreationButtonData section) =>
        new ClothesOnOffer(storeMode, loadDefaultClothes, loadAllClothes).Of(section, currentSex, Body.GetBodyPart(section.Type));

    /// <summary>
    /// What to begin with. What something else covers is not worn now, and can be put on again. Who has chosen no build or
    /// face has the first.
    /// </summary>
    (int Index, bool IsWorn) FindPresent(InventoryItemType type, List<ItemData> rows)
    {
        var part = Body.GetBodyPart(type);
        bool isCovered = part is { IsCovered: true },
            canBeNothing = rows is [{ sorting_order: < 0 }, ..];
        int worn = part == null || isCovered && canBeNothing ? -1 : rows.FindIndex(row => row.id == part.ID.GetPrefID());
        return worn < 0 ? (0, canBeNothing || type is InventoryItemType.Body or Head) : (worn, !isCovered);
    }

    void Fill(UICharCreationItemToggle button, Item item)
    {
        var row = Wardrobe.RowOf(item.id);
        bool hasPicture = !Wardrobe.IsNothing(item.id) && item.itemType != Skin;
        button.Init(
            item,
            row,
            pictures.For(button, Body, hasPicture ? item : null, VariantOf(item, row)),
            toggle => ItemToggleValueChanged(item, VariantOf(item, row), true, true),
            Wardrobe.IsLocked(item),
            storeMode
        );
    }

    /// <summary>The colouring in which something is put on: another haircut keeps the colour of the hair, a shirt comes in the one it had last.</summary>
    int VariantOf(Item item, Inventory? row)
    {
        var part = Body.GetBodyPart(item.itemType);
        if (part != null && part.ID.GetPrefID() == item.id.GetPrefID())
            return part.Variant;
        if (part != null && KeepsColour(item.itemType) && items.Get(part.ID.GetPrefID())?.Customizer is { } present && item.Customizer is { } own)
            return own.FindColour(present.GetColor(part.Variant));
        return row?.skin_variant ?? -1;
    }

    static bool KeepsColour(InventoryItemType type) => type is Skin or Hair or Eyes or Mouth;

    UICharCreationItemToggle? ButtonOf(ItemID item) =>
        instantiatedButtons.GetValueOrDefault(currentSelectedSection!.Type)?.Find(button => button.item?.id.GetPrefID() == item.GetPrefID());

    /// <summary>Puts something on; what the body itself is made of may need another body.</summary>
    void ItemToggleValueChanged(Item item, int variant, bool showVariants, bool mayReselect)
    {
        if (currentSelectedSection is not { } section || isOnPortrait)
            return;
        if (Body.HasItemEquipped(item, variant))
        {
            if (mayReselect)
                Wardrobe.PutOn(Body, item.id, variant);
        }
        else
        {
            Remember();
            if (section.AllowBothSex && item.Get<ItemActionClothes>() is { } clothes && !clothes.sex.HasFlag(currentSex))
                RebuildPreview(clothes.sex);
            Wardrobe.PutOn(Body, item.id, variant);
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
}
