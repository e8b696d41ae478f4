/*
 * Sets up a small game for the item tests, with a catalogue and simple item templates of its own,
 * and gives short ways to its tables. The constructor starts the host first, then loads the save,
 * then adds the test rows and templates; the properties look up DataManager afresh on each use.
 * Whoever creates it must dispose it, which ends the host.
 */
using Clipcaster.Game.Items;
using Clipcaster.Game.Tests.Data;

namespace Clipcaster.Game.Tests.Items;

/// <summary>A game begun or continued without any scene: only its clock, its files and its data.</summary>
sealed class ItemGame : IDisposable
{
    /// <summary>
    /// Cells are separated by tabs. Load pads each row with 20 more, so test_card can stop after
    /// its receiver and still have a cell for width and height.
    /// </summary>
    const string Catalogue = """
        ###ItemData
        id	type	sub_type	price	sex	trend_0	unlock	receiver	asset_key	collection	width	height
        test_tomato	Ingredient		2		Cooking	None	AllReceivers
        test_flour	Ingredient		1			None	AllReceivers
        test_stew	Food		5			None	AllReceivers	test_stew
        test_game	VideoGame		40			None	AllReceivers
        test_shirt	Torso		15	3		None	AllReceivers
        test_coat	Torso		60	3		None	AllReceivers
        test_card	Special		0			None	NoneReceiver
        test_sofa	Furniture	Rest	300			None	AllReceivers	test_sofa		8	4
        test_bench	Workbench	WorkbenchGaming	500			None	AllReceivers	test_bench		6	3
        test_seat	Chair	WorkbenchGamingPart	50			None	AllReceivers	test_seat
        test_disk	HDD	WorkbenchComputerPart	80			None	AllReceivers	test_disk

        """;

    readonly TestGame host;

    /// <summary>
    /// With a folder from an earlier game this continues what was saved there. The test rows are
    /// loaded in either case, after the save.
    /// </summary>
    public ItemGame(string? saves = null)
    {
        host = TestGame.Empty(saves);
        Assert.True(SavedGame.Load());
        Load(Catalogue);
        Items.settingsBagLevels = [new BagLevel { numSlots = 10 }, new BagLevel { numSlots = 15, costMoney = 1000 }];
        foreach (string name in (string[])["test_sofa", "test_bench", "test_seat", "item_table_coffee"])
            Make(name, "");
        // Tests that cook take ItemActionFood from this template, so it needs the action that the
        // plain ones lack.
        Make("test_stew", "<ItemActionFood energyIncrement='5' />");
        Make("test_disk", "<ItemActionComputerComponent renderPoints='7' lifeTime='10 20' reliability='0.5' />");
    }

    public DAO db => DataManager.get.db;
    public InventoryDAO Rows => db.Inventory;
    public InventoryManager Items => DataManager.get.inventory;

    /// <summary>Sets the clock, in days since the start.</summary>
    public float Now
    {
        get => TimeManager.get.Time.Value;
        set => TimeManager.get.Time.Value = value;
    }

    /// <summary>Adds rows to the tables; cells at the end of a row may be left out.</summary>
    public void Load(string tables) =>
        db.Load(string.Join('\n', tables.Split('\n').Select(line => line == "" || line.StartsWith("###") ? line : line + new string('\t', 20))));

    public void Play(float seconds) => host.Play(seconds);

    public bool Save() => SavedGame.Save();

    /// <summary>
    /// The result is null if the space holds no such item, despite the return type; callers must
    /// have put it there first.
    /// </summary>
    public Inventory Row(string item, InventorySpace space = InventorySpace.Bag) => Rows.GetSlot(new ItemID(item), space)!;

    public void Dispose() => host.Dispose();

    void Make(string name, string action)
    {
        // A template that the assets already have is kept, so these bare ones only fill gaps.
        if (!host.Assets.Has(name))
            host.Assets.Put(name, host.Assets.ReadText($"<Object name='{name}'><Item />{action}<Object name='Cosmetic' /></Object>")!);
    }
}
