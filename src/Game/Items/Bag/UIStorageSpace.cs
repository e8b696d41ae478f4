using Clipcaster.Engine.Interface;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Items;

/// <summary>One space of the inventory as a grid of slots, with its name and how full it is.</summary>
public sealed class UIStorageSpace : Component
{
    /// <summary>Slots made in one frame: more than the window shows, so that a large storage opens at once and fills up later.</summary>
    const int SlotsPerFrame = 40;

    readonly List<UIInventoryItem> slots = [];
    UIInventoryBase screen = null!;
    Func<UIInventoryItem, bool> isAvailable = null!;
    Inventory?[] laidOut = [];

    [Authored]
    Template item = null!;

    [Authored]
    GridLayout anchorGrid = null!;

    [Authored]
    Label? titleLocale,
        amount;

    [Authored]
    Picture? icon;

    /// <summary>What the grid scrolls in, if it may be long; as high as the grid, up to <see cref="mostLines"/>.</summary>
    [Authored]
    Area? window;

    [Authored]
    int mostLines = 6;

    public IReadOnlyList<UIInventoryItem> Slots => slots;

    /// <param name="available">Whether a slot can be chosen.</param>
    public void Setup(UIInventoryBase owner, InventorySpace space, Func<UIInventoryItem, bool> available)
    {
        (screen, isAvailable) = (owner, available);
        titleLocale?.Text = LocaleManager.getLiteral(TitleOf(space));
        icon?.Sprite = IconsManager.get.GetInventorySpaceIcon(space);
        Object.SetActive(true);
    }

    /// <summary>Shows these rows. The slots stay the same objects, so the focus stays where it is.</summary>
    /// <param name="ignorePositions">The rows follow each other without gaps.</param>
    public void Show(IReadOnlyList<Inventory> rows, int numSlots, bool ignorePositions = false)
    {
        laidOut = LayOut(rows, numSlots, ignorePositions);
        amount?.Text = ignorePositions ? $"{rows.Count}" : $"{rows.Count}/{laidOut.Length}";
        while (slots.Count > laidOut.Length)
        {
            slots[^1].Object.Destroy();
            slots.RemoveAt(slots.Count - 1);
        }
        for (int i = 0; i < slots.Count; i++)
            slots[i].Show(laidOut[i], isAvailable);
        AddSlots();
        int lines = Math.Clamp((laidOut.Length + anchorGrid.Columns - 1) / anchorGrid.Columns, 1, mostLines);
        window?.Size = window.Size with { Y = lines * (anchorGrid.CellSize.Y + anchorGrid.Spacing.Y) + anchorGrid.Spacing.Y };
    }

    /// <summary>Each row in its own slot. One whose slot is taken or gone gets the first free one, so that nothing owned is hidden.</summary>
    public static Inventory?[] LayOut(IReadOnlyList<Inventory> rows, int numSlots, bool ignorePositions)
    {
        var cells = new Inventory?[Math.Max(numSlots, rows.Count)];
        var strays = new List<Inventory>();
        foreach (var row in rows)
            if (!ignorePositions && row.position >= 0 && row.position < cells.Length && cells[row.position] == null)
                cells[row.position] = row;
            else
                strays.Add(row);
        foreach (var row in strays)
            cells[Array.IndexOf(cells, null)] = row;
        return cells;
    }

    protected override void EachFrame() => AddSlots();

    void AddSlots()
    {
        for (int made = 0; made < SlotsPerFrame && slots.Count < laidOut.Length; made++)
        {
            var slot = item.Instantiate<UIInventoryItem>(anchorGrid.Object)!;
            slot.Initialize(screen);
            slot.Show(laidOut[slots.Count], isAvailable);
            slots.Add(slot);
        }
    }

    static string TitleOf(InventorySpace space) =>
        space switch
        {
            InventorySpace.Bag => "_ui_inventory_backpack",
            InventorySpace.WorkbenchGaming => "_ui_shortcuts_show_videogames",
            InventorySpace.WorkbenchConsole => "_ui_shortcuts_show_consoles",
            InventorySpace.WorkbenchCooking => "_ui_inventory_pantry",
            InventorySpace.Fridge => "_ui_inventory_fridge",
            InventorySpace.WorkbenchDressing or InventorySpace.WorkbenchDressingLooks or InventorySpace.CurrentDressing => "_ui_shortcuts_show_clothes",
            _ => "_ui_inventory_title",
        };
}
