using Clipcaster.Engine.Rendering;
using Clipcaster.Game.House;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Tests.Items;

namespace Clipcaster.Game.Tests.House;

public class HomeTests
{
    [Theory]
    [InlineData("FirstHomePort")]
    [InlineData("FirstHomeCenter")]
    [InlineData("FirstHomeCityHall")]
    public void Every_piece_of_a_first_home_stands_where_it_was_planned(string set)
    {
        using var game = new ItemGame();
        var pieces = GameHost.Current.Assets.Load<StartupSet>(set)!.pieces;
        Furnish(game, pieces);
        var home = Enter();

        var placed = Enum.GetValues<HouseLayer>().SelectMany(layer => home.GetMapAtLayer(layer).furnitures).ToList();
        var planned = pieces.Where(piece => !piece.item!.ToString().Contains("_wall_") && !piece.item.ToString().Contains("_floor_")).ToList();
        Assert.Equal(
            planned.Select(piece => (piece.item!.ToString(), piece.x, piece.y)).Order(),
            placed.Select(item => (item.id.ToString(), item.config.x, item.config.y)).Order()
        );
        Assert.Equal(6, home.WorkbenchItems.Keys.Count(kind => kind is not (InventoryItemType.BedFrame or InventoryItemType.BedBlanket)));
        float worth = placed.Concat(home.WorkbenchItems.Values).Sum(item => item.price);
        Assert.Equal(worth, game.db.GoalsMilestonesUnlocked.SetupWorth);
    }

    [Fact]
    public void What_has_lost_its_place_is_put_away_and_the_bed_gets_another()
    {
        using var game = new ItemGame();
        Furnish(
            game,
            [
                new()
                {
                    item = new("item_sofa_classic"),
                    x = 20,
                    y = 14,
                },
                new()
                {
                    item = new("item_armchair_classic"),
                    x = 28,
                    y = 0,
                },
                new()
                {
                    item = new("Workbench_Bed"),
                    x = 27,
                    y = 2,
                },
            ]
        );
        var home = Enter();
        var bed = Assert.Single(home.GetMapAtLayer(HouseLayer.Middle).furnitures);
        Assert.Equal(("Workbench_Bed", 22, 15, 3), (bed.id.ToString(), bed.config.x, bed.config.y, bed.Rotation));
        Assert.Equal(
            ["item_armchair_classic", "item_sofa_classic"],
            game.Items.GetInventory(InventorySpace.FurnitureUnused).Select(row => row.id_item).Order()
        );
    }

    [Fact]
    public void Things_stand_and_hang_only_where_they_can()
    {
        using var game = new ItemGame();
        var home = Enter();
        var table = Place("item_table_coffee", 10, 10);
        Place("item_bookshelf_tall", 2, 0);

        Assert.True(Fits("item_deco_mug", 13, 13, HouseLayer.Top));
        Assert.False(Fits("item_deco_cat", 13, 13, HouseLayer.Top));
        Assert.False(Fits("item_deco_mug", 14, 13, HouseLayer.Top));
        Assert.False(Fits("item_plant_sword", 9, 9, HouseLayer.Middle));
        Assert.True(Fits("item_plant_sword", 8, 10, HouseLayer.Middle));
        Assert.False(Fits("item_plant_sword", 29, 10, HouseLayer.Middle));
        // Nothing but a carpet lies in front of the door.
        Assert.False(Fits("item_plant_sword", 28, 6, HouseLayer.Middle));
        Assert.True(Fits("item_carpet_woven", 18, 3, HouseLayer.Botom));
        // A picture needs a wall, and no shelf before it.
        Assert.True(Fits("item_poster_sunset", 8, 0, HouseLayer.Walls));
        Assert.False(Fits("item_poster_sunset", 8, 1, HouseLayer.Walls));
        Assert.False(Fits("item_poster_sunset", 5, 0, HouseLayer.Walls));
        // Nor does it hang over a window, where a sofa may stand.
        Assert.False(Fits("item_poster_sunset", 22, 0, HouseLayer.Walls));
        Assert.True(Fits("item_sofa_classic", 19, 0, HouseLayer.Middle));

        var mug = Place("item_deco_mug", 10, 10);
        Assert.Equal((table, 2, 0.405f), (mug.parentFurniture, mug.config.level, mug.Object.LocalPosition.Y));

        Item Place(string id, int x, int y) => home.CreateFurniture(Row(id, x, y), andSetup: true)!;
        bool Fits(string id, int x, int y, HouseLayer layer)
        {
            var item = home.CreateFurniture(Row(id, x, y), andSetup: false)!;
            bool fits = home.CheckValidPosition(item, layer);
            item.Object.DestroyNow();
            return fits;
        }
        static Inventory Row(string id, int x, int y) =>
            new()
            {
                id_item = id,
                amount = 1,
                x = x,
                y = y,
            };
    }

    [Fact]
    public void Who_is_married_shares_the_bed_and_a_mere_housemate_brings_their_own()
    {
        using var game = new ItemGame();
        Furnish(
            game,
            [
                new() { item = new("item_sofa_classic"), x = 19 },
                new()
                {
                    item = new("Workbench_Bed"),
                    x = 22,
                    y = 15,
                    rotation = 3,
                },
            ]
        );
        Assert.Empty(Places());
        Assert.False(IsForTwo());

        var xavier = game.db.Clipcaster.GetByID(ClipcasterID.Xavier)!;
        (xavier.living_with_player, xavier.relation_level) = (true, SocialRelationLevel.Mate);
        Assert.Equal([FurnitureItemType.Rest, FurnitureItemType.WorkbenchBed], Places().Select(place => place.type));
        Assert.True(Places()[1].posAnchor.Object.GetInParents<Item>()!.id.ToString() == "item_bed_guest");
        Assert.False(IsForTwo());

        xavier.relation_level = SocialRelationLevel.Married;
        Assert.Equal("SpawnAnchorBedMarried", Places().Single(place => place.type == FurnitureItemType.WorkbenchBed).posAnchor.Name);
        Assert.True(IsForTwo());
        // Their wedding costs nobody the colour of their blanket.
        Blanket().Customizer!.ApplyVariant(1);
        Assert.Contains(
            Blanket().Object.Find("Double")!.GetAllInChildren<ModelRenderer>(),
            renderer => renderer.Colours.Contains(new PartColour("Blanket", Blanket().Customizer!.GetColor(1)))
        );

        static Item Blanket() => HouseEditor.Instance!.WorkbenchItems[InventoryItemType.BedBlanket];
        static bool IsForTwo() => Blanket().Object.Find("Double")!.ActiveSelf;
        static IReadOnlyList<PositionAnchorHome> Places()
        {
            IReadOnlyList<PositionAnchorHome> told = [];
            void Hear(IReadOnlyList<PositionAnchorHome> places) => told = places;
            HouseEditor.OnEndEdition += Hear;
            HouseEditor.Instance?.Object.DestroyNow();
            Enter();
            HouseEditor.OnEndEdition -= Hear;
            return told;
        }
    }

    static void Furnish(ItemGame game, IEnumerable<StartupFurniture> pieces)
    {
        foreach (var piece in pieces)
            game.Items.PurchaseFurniture(
                Inventory.LoadItemPrefab(piece.item!)!,
                piece.variant,
                row => (row!.rotation, row.x, row.y) = (piece.rotation, piece.x, piece.y),
                purchaseFree: true
            );
    }

    static HouseEditor Enter()
    {
        var host = GameHost.Current;
        host.Scenes.LoadAdditive("Scenes/Home_Basic");
        host.Step(0);
        bool done = false;
        HouseEditor.Instance!.LoadHouse(() => done = true);
        Assert.True(done);
        return HouseEditor.Instance;
    }
}
