using System.Numerics;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Input;
using Clipcaster.Game.Items;
using Clipcaster.Game.Ui;
using SkiaSharp;

namespace Clipcaster.Game.FreeRoam;

/// <summary>A kind of spray can and one of the colours on offer.</summary>
public sealed class GraffitiItemColors
{
    [Authored]
    public ItemID sprayId = new();

    [Authored]
    public SKColor itemColor;
}

/// <summary>The player sprays the wall at which they stand. Any one can offers all colours, and is used up by the visit.</summary>
public sealed class GameStateGraffitiPaint : GameStateBase
{
    /// <summary>How near to the edge keys and sticks take the nozzle.</summary>
    const float Margin = 0.05f;

    [Authored]
    GameEvent finishedPaintingEvent = null!;

    [Authored]
    Template uiGrafitiPrefab = null!;

    /// <summary>Parts of the wall's width and height in a second.</summary>
    [Authored]
    Vector2 moveSpeed = new(0.1f);

    [Authored]
    List<GraffitiItemColors> sprayColors = [];

    GraffitiPainter? painter;
    UIGrafiti uiGrafiti = null!;
    Vector2 nozzle,
        lastPointer;
    int currenColor;
    bool hasPainted;

    static UIActions Keys => InputManager.inputs.UI;

    Inventory? Can =>
        DataManager.get.inventory.GetInventory(InventorySpace.Bag).FirstOrDefault(row => sprayColors.Exists(kind => kind.sprayId.ToString() == row.id_item));

    public override void OnEnterImpl()
    {
        painter = Can == null ? null : PlayerManager.get.CharacterBase!.currentPositionAnchor.OrNull()?.Object.GetInChildren<GraffitiPainter>();
        if (painter == null)
        {
            if (Can == null)
                NotificationManager.get.AddError("_error_no_graffiti_paint");
            GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
            return;
        }
        (hasPainted, nozzle) = (false, new(0.5f));
        PlayerManager.get.UnEquipItem();
        DataManager.get.drone.GetDrone().OrNull()?.MoveOutScreen();
        UIManager.get.HideHUD();
        InputManager.get.EnableActionMap(Keys);
        UIManager.get.ShowScreen(uiGrafitiPrefab);
        uiGrafiti = (UIGrafiti)UIManager.get.currentScreen!;
        uiGrafiti.SetColors(sprayColors.Select(kind => kind.itemColor), SetSelectedColor, step => SetSelectedColor(currenColor + step));
        SetSelectedColor(0);
    }

    public override void OnUpdateImpl()
    {
        if (MinigameStates.EndAtNight())
            return;
        if (Keys.Navigate.Vector is var steer && steer != Vector2.Zero)
            nozzle = Vector2.Clamp(nozzle + steer * moveSpeed * GameHost.Current.Clock.Delta, new(Margin), new(1 - Margin));

        // The trigger's key changes the colour, so it sprays on a gamepad only.
        bool sprays = Keys.ButtonsSubmit.IsPressed || (InputManager.get.ControllerActive && Keys.RightTrigger.Amount > 0);
        if (PointedAt() is { } point)
            (nozzle, sprays) = (point, sprays || Keys.Click.IsPressed);
        hasPainted |= sprays;
        painter!.UpdatePos(nozzle, sprays);
        PlayerManager.get.IK!.AimRightHand(painter.PlaceOf(nozzle));
    }

    public override void OnExitImpl()
    {
        if (painter == null)
            return;
        painter.PutCanAway();
        PlayerManager.get.IK!.AimRightHand(null);
        UIManager.get.HideScreen();
        if (!hasPainted)
            return;
        DataManager.get.inventory.UseUp(Can);
        // Told later: a listener may begin a talk, which must not happen in the middle of this change of state.
        GameStateManager.get.CallLater(0, () => finishedPaintingEvent.Broadcast());
    }

    void SetSelectedColor(int index)
    {
        currenColor = Math.Clamp(index, 0, sprayColors.Count - 1);
        painter!.SetColor(sprayColors[currenColor].itemColor);
        uiGrafiti.SetSelectedIndex(currenColor);
    }

    /// <summary>The point of the wall below a pointer that moves or presses; one that rests leaves the nozzle to the keys.</summary>
    Vector2? PointedAt()
    {
        var pointer = Keys.Point.Vector;
        bool isUsed = pointer != lastPointer || Keys.Click.IsPressed;
        lastPointer = pointer;
        if (!isUsed || EventSystem.Current.IsPointerOverInterface || Camera.Main is not { } camera)
            return null;
        var window = GameHost.Current.Device;
        var (origin, direction) = camera.ViewportRay(new(pointer.X / window.Width, 1 - pointer.Y / window.Height));
        return painter!.PointHitBy(origin, direction);
    }
}
