using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Career;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Items;

namespace Clipcaster.Game.Tests.Items;

public class CookingTests
{
    const InventorySpace Pantry = InventorySpace.WorkbenchCooking;

    static GameStateCookingSelectIngredients Kitchen => GameStateManager.get.GetGameState<GameStateCookingSelectIngredients>(ItemStates.Cooking)!;

    [Fact]
    public void The_longest_recipe_that_fits_wins_and_what_is_left_over_lends_its_trend()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        game.Give("item_cookbook_reme");
        game.Give("item_cookbook_quick");
        game.Give("item_cookbook_sea", InventorySpace.Storage);
        foreach (string name in "flour milk sugar egg cheese onion fish lemon".Split(' '))
            game.Give("item_ingredient_" + name, Pantry, 3);
        (string Chosen, string Dish, float Score, int Energy, string Trends)[] cases =
        [
            ("flour milk sugar", "Home-made buns", 3, 17, ""),
            ("flour cheese sugar onion", "Home-made buns", 2.5f, 23, "Onion"),
            ("flour cheese sugar egg", "Home-made pancakes", 3.5f, 24, ""),
            ("egg cheese", "Surprise: Egg", 0, 14, "Egg Cheese"),
            ("egg egg cheese", "Potato omelette", 2.5f, 21, ""),
            ("fish fish lemon", "Surprise: Fresh sardine", 0, 31, "FreshFish Lemon"),
            ("flour milk egg cheese onion fish lemon", "Surprise: Flour", 0, 45, "Flour Milk Egg Cheese Onion"),
        ];
        foreach (var entry in cases)
        {
            GameStateManager.get.ChangeGameState(ItemStates.Cooking);
            foreach (string name in entry.Chosen.Split(' '))
                Kitchen.AddIngredient(Kitchen.Ingredients.Single(item => item.Item.id.val == "item_ingredient_" + name));
            var outcome = Kitchen.RecipeSelected;
            Assert.Equal(
                entry,
                (entry.Chosen, outcome.GetName(Kitchen.DefFoodResult), outcome.adequacyScore, outcome.energy, string.Join(' ', outcome.GetRecipeTrends()))
            );
            GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
            Assert.Equal(24, DataManager.get.inventory.GetInventory(Pantry).Sum(row => row.amount));
        }
    }

    [Fact]
    public void A_cookbook_in_the_bag_tells_what_its_dishes_need()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var book = game.Give("item_cookbook_reme");
        game.OpenScreen<UIInventory>(ItemStates.Bag);
        game.ClickSlot(book);
        Assert.Contains(game.Scenes.FindAll<Label>(), label => label.Text.EndsWith("<b>Apple tart:</b> Flour + Apple + Egg + Dairy + Sugar"));
    }

    [Fact]
    public void A_dish_needs_room_in_the_bag_and_gives_the_energy_of_its_ingredients()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var refusals = game.HearRefusals();
        game.Give("item_cookbook_quick");
        game.Give("item_ingredient_egg", Pantry, 2);
        game.Give("item_ingredient_potato", Pantry);
        game.FillBag();
        game.OpenScreen<UIInventory>(ItemStates.InventoryCooking);
        game.Press(Key.X);
        game.WaitForScreen<UICooking>();
        foreach (string ingredient in (string[])["Egg", "Egg", "Egg", "Potato"])
            game.Click(ingredient);
        game.Press(Key.Y);
        Assert.Equal(["_error_inventory_full"], refusals);
        Assert.Equal(3, Kitchen.ingSelected.Count);

        DataManager.get.inventory.RemoveItem(new ItemID("item_gift_comic"), InventorySpace.Bag, 1);
        game.Press(Key.Y);
        Assert.False(DataManager.get.inventory.HasItemInAnySpace(new("item_ingredient_egg")));
        DataManager.get.energy.ModifyEnergy(-50);
        game.OpenScreen<UIInventory>(ItemStates.Bag);
        Assert.Equal("Potato omelette", DataManager.get.db.ItemDynamicData.NameOf(Kitchen.Dish!.id_item));
        game.ClickSlot(Kitchen.Dish!);
        Assert.True(game.Shows("Potato omelette"));
        game.Click("Eat");
        game.Play(0.3f);
        Assert.Equal((72, 0), (DataManager.get.energy.CurrentEnergy, DataManager.get.db.ItemDynamicData.Count));
    }

    [Fact]
    public void Every_recipe_can_be_cooked_perfectly_and_never_sold_at_a_profit()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var catalogue = DataManager.get.db.ItemData;
        var goods = catalogue.All(item => item.type == InventoryItemType.Ingredient).ConvertAll(item => Inventory.LoadItemPrefab(item.id)!.Get<CookingItem>()!);
        var recipes = catalogue
            .All(item => item.type == InventoryItemType.Recipe)
            .SelectMany(book => Inventory.LoadItemPrefab(book.id)!.Get<CookingStyleItem>()!.recipes)
            .ToList();
        Assert.NotEmpty(recipes);
        var (friends, sales) = (0.85f, 0.9f);
        foreach (
            var badges in (BadgeType[][])
                [
                    [],
                    [BadgeType.ReSell],
                    [BadgeType.Glutony],
                    [BadgeType.ReSell, BadgeType.Glutony, BadgeType.Glutony],
                ]
        )
        {
            DataManager.get.db.CurrentBadges.DeleteData();
            foreach (var badge in badges)
                DataManager.get.vexoTicketsManager.BuyBadge(badge);
            foreach (var recipe in recipes)
            {
                Assert.Equal(recipe.ingredients.Count, recipe.EvaluateIngredients([.. recipe.ingredients.Select(wanted => goods.MaxBy(wanted.GetScore)!)]));
                int cheapest = recipe.ingredients.Sum(wanted => goods.Where(item => wanted.GetScore(item) > 0).Min(item => PriceOf(item.Item)));
                Assert.InRange(InventoryManager.GetSellPrice(catalogue.GetByID(recipe.foodResult.ToString())!.price), 0, cheapest);
            }
        }

        int PriceOf(Item item) => DataManager.get.db.ItemDiscounts.CalculateItemDiscount(item.price * friends * sales, item);
    }
}
