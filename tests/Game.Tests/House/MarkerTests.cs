using System.Numerics;
using Clipcaster.Game.House;
using Clipcaster.Game.Items;
using Clipcaster.Game.World;
using static Clipcaster.Game.Tests.TestGame;

namespace Clipcaster.Game.Tests.House;

public class MarkerTests
{
    static readonly Dictionary<char, (int X, int Y)> steps = new()
    {
        ['>'] = (1, 0),
        ['<'] = (-1, 0),
        ['v'] = (0, 1),
        ['^'] = (0, -1),
    };

    [Fact]
    public void Keys_snap_onto_pieces_stride_over_them_and_climb_only_forwards()
    {
        using var game = Start("Scenes/Home_Basic");
        game.StartEditing();
        // "L" changes the layer. After each key: the piece in focus, or the marker's cell.
        (int X, int Y, string Keys, string Way)[] walks =
        [
            (18, 2, "><", "item_sofa_classic 18,0"),
            (19, 17, ">>>", "20,17 Workbench_Bed Workbench_Bed"),
            (19, 6, ">>>>", "item_deco_mug item_deco_books item_table_coffee item_carpet_woven"),
            (6, 0, ">>v", "item_poster_hills item_poster_shapes Workbench_PC"),
            (22, 8, "LLLL", "item_table_coffee item_carpet_woven item_deco_mug item_table_coffee"),
            // Among the furniture, the rug no longer takes the focus.
            (22, 8, "L>>>", "item_table_coffee 25,6 26,6 27,6"),
            (8, 20, "vv", "8,20 8,20"),
        ];
        foreach (var (x, y, keys, way) in walks)
        {
            Home.Hand.MoveTo(x, y, Room.A);
            Assert.Equal(way, string.Join(' ', keys.Select(Press)));
        }

        // With a stool in its first cell and a picture in its second, the marker climbs on its way right but not on its way left.
        game.Furnish("item_stool_wood", 13, 0);
        Home.Hand.FocusOn(Piece("Workbench_PC"));
        Assert.Equal("item_shelf_wall", Press('>'));
        game.Furnish("item_plant_leafy", 15, 0);
        Assert.Equal("item_stool_wood", Press('<'));
    }

    [Fact]
    public void Every_piece_can_be_reached_by_the_arrows_and_none_holds_the_marker_fast()
    {
        using var game = Start("Scenes/Home_Basic");
        game.StartEditing();
        var dice = new Random(3);
        var unseen = Home.Pieces.Select(piece => piece.Data.id).ToHashSet();
        for (int run = 0; run < 600; run++)
        {
            char key = "<>^v"[dice.Next(4)];
            for (int presses = dice.Next(1, 6); presses > 0; presses--)
                unseen.Remove(Press(key));
        }
        Assert.Empty(unseen);

        var room = Home.GetRoomArea(Room.A);
        foreach (var piece in Home.Pieces)
        foreach (var (key, (x, y)) in steps)
        {
            Home.Hand.FocusOn(piece);
            for (int i = 0; i < room.width; i++)
                Press(key);
            var further = Home.Hand.Area with { x = Home.Hand.Area.x + 2 * x, y = Home.Hand.Area.y + 2 * y };
            Assert.False(room.Contains(further), $"{key} from {piece.id} ends at {Home.Hand.Area}");
        }
    }

    [Fact]
    public void The_stairs_push_a_piece_aside_and_lead_it_up()
    {
        using var game = Start("Scenes/Home_Basic");
        DataManager.get.HomeUpgradeFlag = DataManager.get.saveGame.house_level = HouseLevel.HouseC;
        game.Travel(SceneType.Home_Basic);
        game.Furnish("item_table_dining", 50, 4);
        Home.Select();
        Press('>');
        Assert.Equal(new GridArea(50, 4, 6, 3), Home.Hand.Area);
        Home.RotateSelected(right: true);
        Home.Hand.MoveTo(53, 4, Room.B);
        Home.RotateSelected(right: true);
        Assert.True(Home.Hand.Fits);

        Home.Hand.MoveTo(55, 14, Room.B);
        Assert.Equal(new GridArea(55, 15, 6, 3), Home.Hand.Area);
        Press('^');
        Assert.Equal(Room.C, Home.currentRoom);

        Home.PutBack();
        game.Furnish("item_poster_shapes", 44, 0);
        Home.Select();
        while (Home.SelectItem!.Rotation != 3)
            Home.RotateSelected(right: true);
        Home.Hand.MoveTo(55, 6, Room.B);
        Assert.False(Home.Hand.Fits, "A picture hangs on the banister");
    }

    [Theory]
    [InlineData(55, 15)]
    [InlineData(55, 8)]
    public void A_held_key_leads_on_from_a_small_piece_beside_the_stairs(int x, int y)
    {
        using var game = Start("Scenes/Home_Basic");
        DataManager.get.HomeUpgradeFlag = DataManager.get.saveGame.house_level = HouseLevel.HouseC;
        game.Travel(SceneType.Home_Basic);
        game.Furnish("item_deco_mug", x, y);
        Assert.Equal(new GridArea(x, y, 1, 1), Home.Hand.Area);
        Home.MoveMarker(0, -1, mayLeaveRoom: false);
        Assert.Equal(new GridArea(54, y - 2, 2, 2), Home.Hand.Area);
    }

    [Fact]
    public void A_click_sends_the_marker_to_any_cell_but_the_first()
    {
        using var game = Start("Scenes/Home_Basic");
        game.StartEditing();
        foreach (var cell in (Vector3[])[new(11, 0, 13), new(1, 0, 1)])
        {
            new HandPointer(Home).MoveHand(Home.Object.Position + cell * HouseEditorGrid.cellSize + new Vector3(0, 2, 2), new Vector3(0, -1, -1), Room.A);
            Assert.Equal(new GridArea(10, 12, 2, 2), Home.Hand.Area);
        }
    }

    static string Press(char key)
    {
        if (steps.TryGetValue(key, out var step))
            Home.MoveMarker(step.X, step.Y);
        else
            Home.MoveCellLayer();
        return Home.FocusItem is Item piece ? piece.Data.id : $"{Home.Hand.Area.x},{Home.Hand.Area.y}";
    }
}
