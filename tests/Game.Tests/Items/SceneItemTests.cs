/*
 * Checks items where they meet the scene: how they turn, take colours, stand on shelves and pass
 * from hand to hand, and whether the shipped catalogue is complete. Most tests use the small
 * ItemGame; the cabinet and the handing over need a real home scene and start TestGame instead.
 * Components that follow the inventory are given a moment of play before their result is read.
 */
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;
using SkiaSharp;

namespace Clipcaster.Game.Tests.Items;

public class SceneItemTests
{
    [Fact]
    public void A_decoration_turns_with_its_table()
    {
        using var game = new ItemGame();
        var (table, mug) = (Make("item_table_dining"), Make("item_deco_mug"));
        table.SetPosition(10, 10, null);
        mug.SetPosition(15, 12, table);
        Assert.Equal((6, 3, 5, 2, 2), (table.width, table.height, mug.parentOffsetX, mug.parentOffsetY, mug.config.level));

        var corners = new List<(int, int)>();
        for (int i = 0; i < 4; i++)
        {
            // A turn swaps the sides of the 6 by 3 table and takes the offset (x, y) to (y, old
            // width - 1 - x). From (5, 2) that gives (2, 6 - 1 - 5) = (2, 0), then (0, 3 - 1 - 2)
            // = (0, 0), and after four turns (5, 2) again.
            table.Rotate(true);
            mug.Rotate(true);
            corners.Add((mug.parentOffsetX, mug.parentOffsetY));
            Assert.True(mug.parentOffsetX < table.width && mug.parentOffsetY < table.height);
        }
        Assert.Equal([(2, 0), (0, 0), (0, 5), (5, 2)], corners);

        // The second floor lies in the same grid.
        table.SetPosition(0, 32, null);
        // SetPosition gets no floor: row 32 alone puts the table at the upper height.
        Assert.Equal(3.25f, table.Object.LocalPosition.Y);
    }

    [Fact]
    public void Another_colour_shows_until_the_usual_one_is_chosen()
    {
        using var game = new ItemGame();
        var sofa = Make("item_sofa_classic");
        var renderer = sofa.Object.GetInChildren<ModelRenderer>()!;
        var (custom, usual) = (sofa.Customizer!, renderer.Model!.Parts.Find(part => part.Name == "Fabric")!.Colour);
        custom.ApplyVariant(0);
        Assert.Contains(new PartColour("Fabric", custom.GetColor(0)), renderer.Colours);
        // There is no variant 99, so the override is taken off again and the model shows its own
        // colour.
        custom.ApplyVariant(99);
        Assert.Empty(renderer.Colours);
        // Both numbers lie outside the variants but are answered differently: -1 means the model's
        // own colour, 99 gives white.
        Assert.Equal((usual, SKColors.White), (custom.GetColor(-1), custom.GetColor(99)));
    }

    [Fact]
    public void A_shelf_shows_what_is_stored_and_whichever_is_chosen_first()
    {
        using var game = new ItemGame();
        // Three items for two places, so that one has to be left out.
        foreach (string item in (string[])["item_deco_mug", "item_food_sandwich", "item_sofa_classic"])
            Assert.True(game.Rows.AddItem(new(item), space: InventorySpace.Storage));
        var shelf = (
            (Template)
                GameHost.Current.Assets.ReadText(
                    """
                    <Object>
                      <PositionAnchorStoredItems inventorySpace="Storage" anchors="Left, Right" />
                      <Object name="Left" /><Object name="Right" />
                    </Object>
                    """
                )!
        ).Instantiate();
        // The shelf is filled while the game runs, so the models can be read only after some play.
        game.Play(0.1f);
        Assert.Equal("item_deco_mug, item_food_sandwich", Shown());
        shelf.Get<PositionAnchorStoredItems>()!.ChangeFirstItem(Inventory.LoadItemPrefab("item_sofa_classic")!);
        game.Play(0.1f);
        // The chosen sofa takes the first place from the mug, while the sandwich keeps the second.
        Assert.Equal("item_sofa_classic, item_food_sandwich", Shown());

        string Shown() => string.Join(", ", shelf.Children.SelectMany(place => place.Children).Select(model => model.Name));
    }

    [Fact]
    public void The_gaming_cabinet_fills_with_the_games_that_are_put_into_it()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        game.Furnish("Workbench_Gaming", 13, 0);
        var belongings = DataManager.get.inventory;
        var games = DataManager.get.db.ItemData.All(item => item.type == InventoryItemType.VideoGame).Take(4).ToList();
        Assert.Empty(Shown());
        // Give returns the new row, which Move then puts into the workbench. Four games reach the
        // stage \"Some\", and taking one out leads back to \"Few\".
        games.ForEach(item => belongings.Move(game.Give(item.id), InventorySpace.WorkbenchGaming, isNewPackage: false));
        Assert.Equal(["Some"], Shown());
        belongings.Move(belongings.GetItemInventory(games[0].ItemID, InventorySpace.WorkbenchGaming)!, InventorySpace.Bag, isNewPackage: false);
        Assert.Equal(["Few"], Shown());

        // The query runs anew at each use, so it shows the present state. It lists all active
        // stages with a model; a single name therefore also proves that the others are hidden.
        IEnumerable<string> Shown() =>
            game
                .Scenes.Find<GameCasesShelf>()!
                .Object.Children.Where(stage => stage.ActiveSelf && stage.Get<ModelRenderer>() != null)
                .Select(stage => stage.Name);
    }

    [Fact]
    public void Others_hear_what_happens_to_an_item()
    {
        using var game = new ItemGame();
        var heard = new List<string>();
        var ear = new SceneObject("Ear").Add<GameEventListener>();
        // The listener has to be set before the purchase. A list rather than a flag also shows
        // that the event came exactly once.
        ear.SetEvent(game.Items.purchasedItemEvent, data => heard.Add(((ItemEventData)data).item!.id));
        DataManager.get.money.SetMoney(100);
        game.Items.BuyItem(Inventory.LoadItemPrefab("item_deco_mug")!, InventorySpace.Storage, 1, 0);
        Assert.Equal(["item_deco_mug"], heard);
    }

    [Fact]
    public void Every_item_of_the_catalogue_has_a_model_file_and_texts()
    {
        using var game = new ItemGame();
        var shipped = game.db.ItemData.All(item => !item.id.StartsWith("test_"));
        // The checks below look for exceptions and would pass on an empty catalogue, so its size
        // is checked first.
        Assert.True(shipped.Count > 45);
        // A missing text shows as an underscore and its key. Selecting the ids makes a failure
        // name the items concerned.
        Assert.Empty(shipped.Where(item => item.NameLocale == "_" + item.id).Select(item => item.id));
        // Nobody asks what wearing nothing is like.
        Assert.Empty(shipped.Where(item => item.DetailsLocale == $"_{item.id}_desc" && !item.id.EndsWith("_none")).Select(item => item.id));
        // Comparing with true catches both a file that is missing, where the result is null, and a
        // template without an Item.
        Assert.Empty(shipped.Where(item => GameHost.Current.Assets.Load<Template>(item.asset_key)?.Has<Item>() != true).Select(item => item.id));
    }

    [Fact]
    public void Every_item_trend_has_an_item_to_show()
    {
        using var game = new ItemGame();
        var trends = game.db.TrendData.All(trend => trend.type == TrendType.Item);
        // Assert.All accepts an empty list, so there must be trends to begin with.
        Assert.NotEmpty(trends);
        Assert.All(trends, trend => Assert.Equal(trend.trend, game.db.ItemData.GetByTrend(trend.trend)?.trend_0));
    }

    [Fact]
    public void Every_workbench_comes_with_one_part_of_each_kind()
    {
        using var game = new ItemGame();
        foreach (var bench in game.db.ItemData.All(item => item.type == InventoryItemType.Workbench && !item.id.StartsWith("test_")))
        {
            var parts = HomeRows.GetDefaultParts(bench.sub_type).ToList();
            Assert.NotEmpty(parts);
            // Parts belong to a bench by name: WorkbenchGaming takes those with the sub type
            // WorkbenchGamingPart.
            Assert.All(parts, part => Assert.Equal(bench.sub_type + "Part", part.sub_type.ToString()));
            Assert.Distinct(parts.Select(part => part.type));
        }
    }

    [Fact]
    public void What_was_used_up_can_still_be_read_but_not_taken_again()
    {
        using var game = new ItemGame();
        var stew = new ItemID("test_stew");
        game.Rows.AddItem(stew);
        var row = game.Row("test_stew");
        var item = row.LoadItem()!;
        Assert.True(game.Items.RemoveItem(row, 1));
        // Time passes so that an object marked for removal would really be gone by the next line.
        game.Play(0.1f);
        Assert.True(item.Exists());
        game.Rows.AddItem(stew);
        // The old row stands for a stack that was used up. It must not reach the new stack just
        // because the item is the same.
        Assert.False(game.Rows.RemoveInv(row, 1));
        Assert.Equal(1, game.Row("test_stew").amount);
    }

    [Fact]
    public void A_thing_of_the_world_is_picked_up_carried_to_the_next_place_and_given_away()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var (player, sandwich) = (PlayerManager.get, new ItemID("item_food_sandwich"));
        player.CharacterBase!.PickItem(game.Assets.Load<Template>("item_food_sandwich")!.Instantiate<Item>()!, EItemPlace.Table);
        // Picking up takes time, and the item should be in hand before the test goes on.
        game.PlayUntil(() => !player.CharacterBase.isPickingAnItem);
        DataManager.get.db.Inventory.AddItem(sandwich);
        var row = DataManager.get.db.Inventory.GetSlot(sandwich, InventorySpace.Bag)!;
        player.EquipItem(row.LoadItem()!);

        game.Travel(SceneType.Street_CityCenter);
        var putAway = UIManager.get.uiHUD!.Object.Find("Unequip")!;
        // The journey changes the scene, yet the item must still be known to the player, held in
        // the hand, marked in its row and offered for putting away.
        Assert.Equal((sandwich, true, true, true), (player.EquippedItem?.id, player.HooksManager!.HasItemEquipped, row.equiped, putAway.ActiveSelf));

        // CharacterBase is read again here, after the journey, and not carried over from the home
        // scene.
        var hands = player.CharacterBase!.itemsPicker!;
        hands.Receiver = game.Scenes.Find<RandomCharacterController>()!.charBase;
        hands.GiftItemGetter = () => player.HooksManager.EquippedItemInstance!.Get<Item>();
        hands.GiftItem();
        Assert.Equal((null, false, false), (player.EquippedItem, row.equiped, putAway.ActiveSelf));
        // The other takes it, looks at it, and puts it away.
        var others = hands.Receiver.hooksManager!;
        Assert.Equal(sandwich, others.EquippedItemInstance!.Get<Item>()?.id);
        // This empties the hand, but the receiver's picker still knows the item.
        hands.Receiver.itemsPicker!.ReceiveGiftedItem();
        Assert.Equal((false, sandwich), (others.HasItemEquipped, hands.Receiver.itemsPicker.Item?.id));
    }

    /// <summary>
    /// Gives a new copy, so turning or colouring it leaves the prefab alone. An unknown id fails
    /// here.
    /// </summary>
    static Item Make(string id) => Inventory.LoadItemPrefab(id)!.Instantiate();
}
