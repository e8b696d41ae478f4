using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.House;
using Clipcaster.Game.Items;

namespace Clipcaster.Game.Tests;

public sealed partial class TestGame
{
    public static HouseEditor Home => HouseEditor.Instance!;

    public static Item Piece(string id) => Home.Pieces.First(item => item.id.ToString() == id);

    public void StartEditing()
    {
        Press(Key.H);
        WaitForScreen<UIHousingHUD>();
    }

    public void StopEditing()
    {
        GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
        Play(0.3f);
    }

    /// <summary>Puts the piece in hand down at a cell, facing the viewer.</summary>
    public void PlaceCarried(int x, int y)
    {
        WaitForScreen<UIHousingHUD>();
        while (Home.SelectItem!.Rotation != 0)
            Home.RotateSelected(right: true);
        Home.Hand.MoveTo(x, y, Home.GetCurrentRoom(x, y));
        Assert.True(Home.Select());
    }

    /// <summary>Finds the piece in hand a place in any room; without one it is put away.</summary>
    public bool PutDownAnywhere()
    {
        WaitForScreen<UIHousingHUD>();
        var cells =
            from room in Home.Rooms.OrderBy(room => Home.Pieces.Count(piece => piece.config.current_room == room.room))
            from y in Enumerable.Range(room.area.y, room.area.height)
            from x in Enumerable.Range(room.area.x, room.area.width)
            select (x, y, room.room);
        bool fits =
            (Home.Rooms.Count == 1 && Home.Hand.Fits)
            || cells.Any(cell =>
            {
                Home.Hand.MoveTo(cell.x, cell.y, cell.room);
                return Home.Hand.Fits;
            });
        if (fits)
            Home.Select();
        StopEditing();
        return fits;
    }

    /// <summary>Gives the player a piece and puts it down; the editing goes on.</summary>
    public Item Furnish(string id, int x, int y)
    {
        DataManager.get.inventory.PurchaseFurniture(Inventory.LoadItemPrefab(id)!, -1, purchaseFree: true);
        var item = Home.SelectItem!;
        PlaceCarried(x, y);
        return item;
    }

    /// <summary>Puts pieces away; the editing goes on.</summary>
    public void Store(params string[] pieces)
    {
        foreach (string piece in pieces)
        {
            var place = HouseEditorGrid.GetFootprint(Piece(piece));
            Home.Hand.FocusOn(Home.Plan.Middle.GetMapCell(place.x, place.y)!);
            Home.Select();
            Home.StoreSelected();
            Play(0.5f);
        }
    }

    public void PointIntoWorld(Vector3 point)
    {
        var seen = Camera.Main!.WorldToViewport(point);
        Input.MoveMouse(new Vector2(seen.X * Device.Width, seen.Y * Device.Height));
        Frames(3);
    }

    public void ClickMouse(MouseButton button = MouseButton.Left)
    {
        Input.MouseDown(button);
        Frames(1);
        Input.MouseUp(button);
        Frames(2);
    }
}
