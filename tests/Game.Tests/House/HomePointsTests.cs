using Clipcaster.Game.House;
using Clipcaster.Game.Items;
using Clipcaster.Game.Tests.Items;
using Clipcaster.Game.Trends;
using Clipcaster.Game.World;
using static Clipcaster.Game.Tests.TestGame;

namespace Clipcaster.Game.Tests.House;

public class HomePointsTests
{
    const string Tropical = "item_lamp_pineapple item_deco_flamingo item_carpet_melon item_wall_sun";

    [Theory]
    [InlineData("item_lamp_floor item_stool_wood", 7, "")]
    [InlineData("item_sofa_classic item_sofa_classic", 15, "NoLight")]
    [InlineData(Tropical + " item_wall_sun", 47, "")]
    [InlineData(Tropical + " item_table_surf", 60, "Collection")]
    [InlineData(Tropical + " item_table_surf item_lamp_beam item_wall_hearts item_carpet_grid", 116, "Collection DiffCollection")]
    [InlineData("item_lamp_table item_deco_cat item_deco_camera", 10, "Disorder")]
    [InlineData("item_lamp_floor Workbench_Gaming Workbench_Gaming", 24, "Spacing")]
    public void A_room_is_worth_its_pieces_and_how_they_go_together(string pieces, int score, string bonuses)
    {
        using var game = new ItemGame();
        var room = new SetupRoom(pieces.Split(' ').Select(id => new Inventory { id_item = id, level = 1 }), new GridArea(0, 0, 20, 10));
        Assert.Equal((score, bonuses), (room.Score, string.Join(' ', room.Bonuses.Where(bonus => bonus.IsActive).Select(bonus => bonus.Kind.id))));
    }

    [Fact]
    public void Of_two_equal_chairs_only_the_one_put_away_stops_counting()
    {
        using var game = Start("Scenes/Home_Basic");
        var points = DataManager.get.homeSetupManager;
        int before = points.GetSetupPoints();
        game.Furnish("item_armchair_cane", 8, 10);
        game.Furnish("item_armchair_cane", 12, 10);
        Home.Select();
        Home.StoreSelected();
        Assert.Equal(before + 15, points.GetSetupPoints());
    }

    [Fact]
    public void The_first_star_earns_the_mayors_plans_which_can_be_hung_from_the_bag()
    {
        using var game = Start("Scenes/Home_Basic");
        game.OpenMission("side_room").IncrementProgress();
        game.Furnish("item_armchair_cane", 14, 14);
        Assert.Equal(0, game.Count("item_wall_plans"));
        game.Furnish("item_piano_grand", 8, 8);
        game.StopEditing();

        game.OpenScreen<UIInventory>(HouseStates.FromBag);
        game.ClickSlot(DataManager.get.inventory.GetItemInventory(new ItemID("item_wall_plans"), InventorySpace.Bag)!);
        game.WaitForScreen<UIHousingHUD>();
        Assert.True(Home.Select());
        Assert.Equal((0, 1), (game.Count("item_wall_plans"), game.Count("item_wall_plans", InventorySpace.HomeSpace)));
    }

    [Fact]
    public void The_rank_stops_at_what_the_home_allows_and_holds_out_of_doors()
    {
        using var game = Start("Scenes/Home_Basic");
        var points = DataManager.get.homeSetupManager;
        Assert.Equal(0, points.GetCurrentRank(points.GetSetupPoints()));
        game.Furnish("item_piano_grand", 8, 8);
        game.Furnish("item_sofa_velvet", 8, 14);
        Assert.True(game.Shows("The next rank needs: Larger flat"));
        game.StopEditing();
        game.Travel(SceneType.Street_CityCenter);
        points.DailyHomePointsRecalculation();

        Assert.Equal((1, 1), (points.StarsInVideos, PopularityOfHome()));
        DataManager.get.HomeUpgradeFlag = HouseLevel.HouseB;
        DataManager.get.ApplyFlags();
        Assert.Equal((2, 2), (points.StarsInVideos, PopularityOfHome()));

        static int PopularityOfHome() => DataManager.get.db.TrendData.GetByTrend(TrendName.Home)!.GetPopularity();
    }
}
