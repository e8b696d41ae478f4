using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Items;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.House;

/// <summary>What stands around the home while it is arranged: its rank, the piece in focus, advice, and one open panel at most.</summary>
public sealed class UIHousingHUD : UIScreen
{
    HouseEditor editor = null!;
    Action onPanelChanged = null!;
    int? shownPoints;

    [Authored]
    UIHousingGround ground = null!;

    [Authored]
    UIHousingPin pin = null!;

    [Authored]
    UIHousingWorkbench workbenchPanel = null!;

    [Authored]
    UICommonContextualMenu menu = null!;

    [Authored]
    UICommonHouseInfo houseInfo = null!;

    [Authored]
    UICommonSetup setupInfo = null!;

    [Authored]
    UIHousingHUDSetupPanel setupPanel = null!;

    [Authored]
    SceneObject uiAdviceBox = null!;

    [Authored]
    SceneObject missionBox = null!;

    /// <summary>Raised whenever the home's points are shown anew.</summary>
    [Authored]
    GenericEvent OnUpgradeHouseRank = null!;

    [Authored]
    public UICommonShortcuts Shortcuts { get; private set; } = null!;

    /// <summary>The open panel, which gets the player's input instead of the marker.</summary>
    public EditMode OpenPanel { get; private set; }

    public void Init(GameStateHouseEdit state, HouseEditor home, Action panelChanged)
    {
        (editor, onPanelChanged) = (home, panelChanged);
        ground.Init(state, home, this);
        menu.SetScreen(this);
        editor.onSelectionChange += Refresh;
        Refresh();
    }

    public void OpenMenu(List<ContextualMenuAction> entries)
    {
        menu.ActualOpenMenu(entries);
        menu.Position!.PivotWorldPoint = editor.Object.Position + HouseEditorGrid.GetMiddleOf(editor.Hand.Area);
        SetFirstSelected(menu.Object.GetInChildren<UIButtonBase>()?.Object, forceSelection_keyboard: true);
        Open(EditMode.Contextual);
    }

    public void ShowWorkbenchUpgrades(Item workbench)
    {
        Open(EditMode.UpgradingWorkbench);
        workbenchPanel.ShowUpgrades(workbench, this, Refresh);
    }

    public void ShowSetupPanel() => Open(EditMode.SetupPanel);

    /// <summary>Closes what is open; false when nothing is.</summary>
    public bool Exit()
    {
        if (OpenPanel == EditMode.None)
            return false;
        if (OpenPanel == EditMode.UpgradingWorkbench)
            workbenchPanel.Close();
        menu.CloseMenu();
        Open(EditMode.None);
        return true;
    }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        editor?.onSelectionChange -= Refresh;
    }

    void Open(EditMode panel)
    {
        OpenPanel = panel;
        setupPanel.Object.SetActive(panel == EditMode.SetupPanel && Gates.HomePoints.IsSet);
        Refresh();
        onPanelChanged();
    }

    /// <summary>Where a piece stands below the column on the left, the mission leaves its room there to what is told of the piece.</summary>
    bool IsBelowColumn(Item? piece)
    {
        if (piece == null || missionBox.Parent?.Get<Area>() is not { } column)
            return false;
        var bounds = piece.Object.GetAllInChildren<ModelRenderer>().Aggregate(Bounds.Empty, (all, renderer) => all.Including(renderer.Bounds));
        return BehindPanel.Find(column, bounds) is { IsEmpty: false } picture && picture.Left < column.Bounds.Right;
    }

    void Refresh()
    {
        // What is in hand is put back after the screen has closed.
        if (!this.Exists())
            return;
        bool showsPoints = Gates.HomePoints.IsSet && OpenPanel != EditMode.SetupPanel;
        bool showsRoom = showsPoints && OpenPanel != EditMode.UpgradingWorkbench;
        pin.Object.SetActive(OpenPanel == EditMode.None);
        pin.PointAtMarker(editor);
        setupInfo.Object.SetActive(showsPoints);
        uiAdviceBox.SetActive(showsRoom);
        missionBox.SetActive(OpenPanel != EditMode.SetupPanel && !IsBelowColumn(editor.SelectItem ?? editor.FocusItem));
        houseInfo.Object.SetActive(showsRoom && editor.FocusItem != null);
        if (houseInfo.Object.ActiveSelf)
            houseInfo.ShowItemStats(editor.FocusItem!, editor.currentRoom);
        int points = DataManager.get.homeSetupManager.CalculateScoreWithoutItem(editor.SelectItem?.config);
        if (!showsPoints || points == shownPoints)
            return;
        setupInfo.UpdateRank(points);
        shownPoints = points;
        OnUpgradeHouseRank.Broadcast();
    }
}
