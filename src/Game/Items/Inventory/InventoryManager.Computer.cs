using Clipcaster.Game.Missions;

namespace Clipcaster.Game.Items;

/// <summary>The parts of the computer: what they achieve, how they age and break.</summary>
public sealed partial class InventoryManager
{
    const InventorySpace Computer = InventorySpace.WorkbenchComputer;

    /// <summary>Set once the parts of the first computer have their dates.</summary>
    const string GLOBAL_VAR_INITIAL_PC_OBSOLESCENCE = "intro_pc_upgrades_obsolescence_done_new";

    /// <summary>The computer parts of a new game.</summary>
    [Authored]
    public List<ItemID> DefaultHardwareComponents = [];

    /// <summary>A part of the computer broke today, so no other one will.</summary>
    public bool computerComponentBrokenFlag;

    /// <summary>What the computer achieves in editing, as last computed.</summary>
    public int RenderPoints { get; private set; }

    static GameRandom Random => GameHost.Current.Random;

    /// <summary>Computes <see cref="RenderPoints"/> anew from the parts that work.</summary>
    public void UpdateRenderPoints(Action<int>? onRenderPoints = null)
    {
        int points = Db.GameBalance.RenderPointsBase + Db.Badges.GetBadgeValue(BadgeType.Ilusionist, 0);
        foreach (var row in Rows.GetInventory(Computer))
            if (row.item_state != ItemState.Broken)
                points += row.amount * (ReadPart(row.id_item)?.RenderPoints ?? 0);
        RenderPoints = points;
        onRenderPoints?.Invoke(points);
    }

    public void SetObsolescence(Item item, InventorySpace space) => SetObsolescence(item.id, space);

    /// <summary>Decides when the part of the computer that came last may break.</summary>
    public void SetObsolescence(ItemID id, InventorySpace space)
    {
        Inventory? newest = null;
        foreach (var row in Rows.GetInventory(space))
            if (row.id_item == id.ToString() && (newest == null || row.purchase_date > newest.purchase_date))
                newest = row;
        if (newest != null && DrawObsolescence(id, newest.purchase_date) is { } date)
            newest.obsolescence_date = date;
    }

    /// <summary>Sets whether an item is broken.</summary>
    public void SetItemState(Item? item, ItemState state, InventorySpace space)
    {
        if (item == null)
        {
            Log.Error($"SetItemState( null, {space}, {state} )");
            return;
        }
        if (Rows.GetInventoryByItem(space, item.id) is { } row)
            SetItemState(row, state);
        else
            Log.Error($"SetItemState( {item.id}, {state}, {space} )");
    }

    /// <summary>After the player has edited a video, one part that is past its time may break.</summary>
    public void CheckingAllObsolescenceItems()
    {
        if (computerComponentBrokenFlag)
            return;
        var old = Rows.GetInventory(Computer)
            .Where(row => row.obsolescence_date > 0 && row.obsolescence_date <= Now && row.item_state != ItemState.Broken)
            .ToList();
        old.Shuffle();
        foreach (var row in old)
        {
            if (ReadPart(row.id_item) is not { } part)
                continue;
            if (Random.Value <= part.Reliability)
            {
                row.obsolescence_date = DrawObsolescence(new ItemID(row.id_item), row.purchase_date) ?? 0;
                continue;
            }
            computerComponentBrokenFlag = true;
            SetItemState(row, ItemState.Broken);
            return;
        }
    }

    /// <summary>Gives a new game its computer.</summary>
    public void CreateDefaultData()
    {
        foreach (var part in DefaultHardwareComponents)
            Rows.AddItem(part, space: Computer, addNotification: false);
        DateFirstComputer();
        UpdateRenderPoints();
    }

    /// <summary>The first computer lasts until the player has learned to repair it.</summary>
    public void CheckInitialHardwareComponents()
    {
        if (!Gates.ComputerParts.IsSet && Db.Variable.GetVariable(GLOBAL_VAR_INITIAL_PC_OBSOLESCENCE, 0) != 1)
            DateFirstComputer();
    }

    /// <summary>Parts without a date get one from today.</summary>
    public void CheckNonInitialHardwareObsolescence()
    {
        foreach (var row in Rows.GetInventory(Computer))
            if (row.obsolescence_date <= 0 && DrawObsolescence(new ItemID(row.id_item), Now) is { } date)
                row.obsolescence_date = date;
    }

    /// <summary>The parts of a first computer age one after the other, the weakest first.</summary>
    void DateFirstComputer()
    {
        var parts = Rows.GetInventory(Computer)
            .Select(row => (Row: row, Part: ReadPart(row.id_item)))
            .Where(pair => pair.Part != null)
            .OrderBy(pair => pair.Part!.Value.ShortestLife)
            .ToList();
        for (int i = 0; i < parts.Count; i++)
        {
            var part = parts[i].Part!.Value;
            parts[i].Row.obsolescence_date = i == 0 ? part.ShortestLife - 1 : i * 5 - 1 + Random.Range(part.ShortestLife, part.LongestLife);
        }
        Db.Variable.SetVariable(GLOBAL_VAR_INITIAL_PC_OBSOLESCENCE, 1);
    }

    void SetItemState(Inventory row, ItemState state)
    {
        row.item_state = state;
        Tell(stateItemEvent, row);
        if (state == ItemState.Broken)
            Tell(brokenStateItemEvent, row);
    }

    /// <summary>A day on which a part that begins its life at this time may break; null for what is no part.</summary>
    static float? DrawObsolescence(ItemID id, float start) =>
        ReadPart(id.ToString()) is { } part ? start + Random.Range(part.ShortestLife, part.LongestLife) + Random.Value : null;

    /// <summary>What the content says about a part. The scene item is let go at once.</summary>
    static PartFacts? ReadPart(string itemID)
    {
        if (
            Db.ItemData.GetByID(itemID)
            is not {
                type: InventoryItemType.RAM
                    or InventoryItemType.CPU
                    or InventoryItemType.HDD
                    or InventoryItemType.GPU
                    or InventoryItemType.USB
                    or InventoryItemType.ComputerComponent
            }
        )
            return null;
        if (Inventory.LoadItemPrefab(itemID) is not { } item)
            return null;
        var part = item.Get<ItemActionComputerComponent>();
        PartFacts? facts = part == null ? null : new(part.RenderPoints, (int)part.LifeTime.X, (int)part.LifeTime.Y, part.Reliability);
        Inventory.ReleaseItemPrefab(item);
        return facts;
    }

    readonly record struct PartFacts(int RenderPoints, int ShortestLife, int LongestLife, float Reliability);
}
