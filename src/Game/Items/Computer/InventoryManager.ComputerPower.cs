using Clipcaster.Game.Career;
using Clipcaster.Game.House;

namespace Clipcaster.Game.Items;

/// <summary>
/// The parts of the computer: what they achieve, how they age and break. What each part achieves is in "Items/Computer.xml", and what
/// there is without any in "tables/GameBalance/videos.tsv".
/// </summary>
public sealed partial class InventoryManager
{
    const InventorySpace Computer = InventorySpace.WorkbenchComputer;

    /// <summary>Set once the parts of the first computer have their dates.</summary>
    [Provides]
    static readonly GlobalVars firstWearDrawn = new("intro_pc_upgrades_obsolescence_done_new");

    /// <summary>The computer parts of a new game.</summary>
    [Authored]
    public List<ItemID> DefaultHardwareComponents = [];

    /// <summary>Set when a part of the computer broke today, so that no second one does.</summary>
    public bool computerComponentBrokenFlag;

    /// <summary>What the computer achieves in editing, as last computed.</summary>
    public int RenderPoints { get; private set; }

    /// <summary>Computes <see cref="RenderPoints"/> anew from the parts that work.</summary>
    public void UpdateRenderPoints(Action<int>? onRenderPoints = null)
    {
        int tuning = Db.ComputerStage.GetComputerStage(ComputerPart.RenderPoints)?.render_points ?? 0;
        int points = Db.GameBalance.RenderPointsBase + tuning + Db.Badges.GetBadgeValue(BadgeType.Ilusionist, 0);
        foreach (var row in Rows.GetInventory(Computer))
            if (row.item_state != ItemState.Broken)
                points += row.amount * (PartFacts.Of(row.id_item)?.RenderPoints ?? 0);
        RenderPoints = points;
        onRenderPoints?.Invoke(points);
    }

    public void SetObsolescence(Item item, InventorySpace space) => SetObsolescence(item.id, space);

    /// <summary>Decides when the part of the computer that came last may break.</summary>
    public void SetObsolescence(ItemID id, InventorySpace space)
    {
        var newest = Rows.GetInventory(space).Where(row => row.id_item == id.ToString()).MaxBy(row => row.purchase_date);
        if (newest != null && ComputerWear.DrawObsolescence(newest.id_item, newest.purchase_date) is { } date)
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
        if (computerComponentBrokenFlag || ComputerWear.PickFailing(Rows.GetInventory(Computer), Now) is not { } failing)
            return;
        computerComponentBrokenFlag = true;
        SetItemState(failing, ItemState.Broken);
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
        if (!Gates.ComputerParts.IsSet && !firstWearDrawn.IsSet)
            DateFirstComputer();
    }

    /// <summary>Parts without a date get one from today.</summary>
    public void CheckNonInitialHardwareObsolescence()
    {
        foreach (var row in Rows.GetInventory(Computer))
            if (row.obsolescence_date <= 0 && ComputerWear.DrawObsolescence(row.id_item, Now) is { } date)
                row.obsolescence_date = date;
    }

    void DateFirstComputer()
    {
        ComputerWear.DateFirstComputer(Rows.GetInventory(Computer));
        Db.Variable.SetVariable(firstWearDrawn, 1);
    }

    void SetItemState(Inventory row, ItemState state)
    {
        row.item_state = state;
        Tell(stateItemEvent, row);
        if (state == ItemState.Broken)
            Tell(brokenStateItemEvent, row);
    }
}
