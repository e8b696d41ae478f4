using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Characters;

/// <summary>Trying on and buying.</summary>
public sealed class ShopTests : IDisposable
{
    readonly TestGame game = TestGame.Start("Scenes/Home_Basic");

    public void Dispose() => game.Dispose();

    static float Money
    {
        get => DataManager.get.money.GetMoney();
        set => DataManager.get.money.SetMoney(value);
    }

    string Worn(InventoryItemType type) =>
        game.Scenes.FindAll<UICharacterRawImage>()[0].customizer!.GetBodyPart(type) is { } part ? $"{part.ID} {part.Variant}" : "";

    static Inventory? Owned(string item) => DataManager.get.inventory.GetItemInventory(new ItemID(item), InventorySpace.CurrentDressing);

    List<UICharCreationItemToggle> Offers => game.Scenes.FindAll<UICharCreationItemToggle>();

    void Open(string kind)
    {
        if (GameStateManager.get.currentState!.Name != "GameStateUIHairDresser")
            GameStateManager.get.ChangeGameState(ItemStates.HairDresser);
        game.WaitForScreen<UICharCreation>();
        game.Click(kind);
        game.Play(1);
    }

    void TryOn(string item)
    {
        game.Click(Offers.Find(offer => offer.item?.id.ToString() == item)!.Get<Area>()!);
        game.Play(0.3f);
    }

    void Press(Key key) => game.PressAll(0.5f, key);

    [Fact]
    public void What_is_bought_costs_what_the_shop_shows_and_all_else_stays_there()
    {
        Money = 40;
        DataManager.get.db.ItemDiscounts.CreateSpecificItemDiscount(new ItemID("item_torso_polo"), 33, expireDate: 9);
        Open("Top");
        string before = Worn(InventoryItemType.Torso);
        TryOn("item_torso_hoodie");
        Assert.Equal("45", Price("item_torso_hoodie"));
        Assert.Throws<InvalidOperationException>(() => game.Click("Buy"));
        Press(Key.Escape);
        Assert.Equal(before, Worn(InventoryItemType.Torso));

        Open("Top");
        TryOn("item_torso_polo");
        game.Click(game.Scenes.FindAll<UICharCreationVariantColorToggle>()[3].Get<Area>()!);
        game.Play(0.3f);
        string polo = Worn(InventoryItemType.Torso);
        Assert.Equal("14", Price("item_torso_polo"));
        game.Click("Buy");
        game.Play(0.5f);
        Press(Key.Enter);
        Assert.Equal((26, false, polo), (Money, Owned("item_torso_polo")!.isNewCloth, $"item_torso_polo {Owned("item_torso_polo")!.skin_variant}"));
        TryOn("item_torso_blouse");
        Press(Key.Escape);
        Assert.Equal(polo, Worn(InventoryItemType.Torso));

        // Second thoughts lead to what the player owns, never to what was only tried on.
        Press(Key.Z);
        Assert.Equal("item_torso_polo -1", Worn(InventoryItemType.Torso));
        Press(Key.Z);
        Assert.Equal(before, Worn(InventoryItemType.Torso));

        string Price(string item) => Offers.Find(offer => offer.item?.id.ToString() == item)!.Object.Find("Amount")!.Get<Label>()!.Text;
    }

    [Fact]
    public void The_fitting_room_asks_as_much_as_the_counter_beside_it()
    {
        game.Travel(SceneType.Shop_Brisa);
        DataManager.get.db.Clipcaster.GetByID(ClipcasterID.Noor)!.ModifyRelationLevel(SocialRelationLevel.Friend);
        game.OpenShop("Brisa");
        int price = game.Scenes.FindAll<UIStoreButton>().Single(entry => entry.Item.id.val == "item_hat_top").discountedPrice;
        Assert.InRange(price, 1, 179);
        Press(Key.Escape);
        game.WaitForFreeRoam();
        Open("Hat");
        Assert.Equal(price, Offers.Find(offer => offer.item?.id.val == "item_hat_top")!.Price);
    }

    [Fact]
    public void Whoever_cannot_pay_after_all_leaves_without_it()
    {
        Money = 100;
        Open("One-piece");
        TryOn("item_dress_overall");
        Press(Key.X);
        Money = 10;
        Press(Key.Enter);
        Press(Key.Enter);
        Assert.Equal((10, null), (Money, Owned("item_dress_overall")));
        Press(Key.Escape);
        Assert.DoesNotContain("overall", Worn(InventoryItemType.Dress));
        var body = game.Scenes.FindAll<UICharacterRawImage>()[0].customizer!;
        Assert.True(body.IsActive(InventoryItemType.Torso) && body.IsActive(InventoryItemType.Legs));
    }

    [Fact]
    public void A_new_garment_that_was_tried_on_in_a_shop_is_no_news_on_the_phone()
    {
        DataManager.get.db.Inventory.AddItem(new ItemID("item_hat_top"), space: InventorySpace.CurrentDressing);
        Assert.Single(NewOutfits());
        Open("Hat");
        TryOn("item_hat_top");
        Assert.Empty(NewOutfits());

        static IEnumerable<Notification> NewOutfits() =>
            NotificationManager.get.GetNotifications(NotificationQueueType.NotificationApp).Where(AppNews.IsFor(ItemStates.Dresser));
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void Tattoos_are_sold_once_they_are_unlocked(int unlocked, bool isSold)
    {
        Money = 100;
        DataManager.get.db.Variable.SetVariable(Gates.Tattoos, unlocked);
        Open("Tattoo");
        TryOn("item_tattoo_star");
        Press(Key.X);
        Press(Key.Enter);
        Assert.Equal(isSold, Owned("item_tattoo_star") != null);
        Press(Key.Escape);
        Assert.Equal(isSold, Worn(InventoryItemType.TattooHead) == "item_tattoo_star -1");
    }

    [Fact]
    public void Only_what_is_in_season_hangs_in_the_shop()
    {
        DataManager.get.db.Load(
            "###ItemData\nid\ttype\tprice\tsex\tunlock\trelease_year\tasset_key\nitem_torso_bomber\tTorso\t80\t3\tCalendar\t2\titem_torso_bomber\n"
        );
        Open("Top");
        Assert.DoesNotContain(Offers, offer => offer.item!.id.ToString() == "item_torso_bomber");
        Assert.Contains(Offers, offer => offer.item!.id.ToString() == "item_torso_hoodie");
    }
}
