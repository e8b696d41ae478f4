/*
 * Lets the player pick a starting home and colours each choice from the first furniture of its
 * town. At the start, one furniture set is drawn per choice, and its wall, floor and sofa pieces
 * tint that choice's panels. Once input is enabled, the confirm shortcut leads to MoveIn, which
 * hands the picked spot to DataManager and loads the home scene from the callback.
 */
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Scenes;
using Clipcaster.Game.Core;
using Clipcaster.Game.Data;
using Clipcaster.Game.Input;
using Clipcaster.Game.Items.Tables;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Ui.Shortcuts;
using Clipcaster.Game.World;

namespace Clipcaster.Game.House;

/// <summary>A home that a new player may choose.</summary>
public sealed class HomeChoice
{
    [Authored]
    public EMapSpot spot;

    [Authored]
    public Toggle button = null!;

    /// <summary>Show the colours of walls, floor and sofa.</summary>
    public IEnumerable<Panel> Colours => button.Object.Find("Colours")?.GetAllInChildren<Panel>() ?? [];
}

/// <summary>Lets a new player choose the town to live in, and takes them to their first home.</summary>
public sealed class UIHomeSelection : UIScreen
{
    /// <summary>What gives a home its colours.</summary>
    static readonly string[] colourful = ["item_wall_", "item_floor_", "item_sofa_"];

    [Authored]
    List<HomeChoice> choices = [];

    [Authored]
    UICommonShortcuts shortcuts = null!;

    /// <summary>
    /// Set by the first accepted confirmation and not cleared here, so a second press cannot start
    /// another move.
    /// </summary>
    bool isMoving;

    protected override void WhenStarted()
    {
        base.WhenStarted();
        foreach (var choice in choices)
            ShowColours(choice);
    }

    protected override void OnStartingInputEnabled()
    {
        shortcuts.ShowShortcut(InputManager.inputs.UI.AlternateButton1, "_ui_home_choice_confirm", MoveIn);
        // Focus goes to the choice already switched on, else to the first one, so the list needs
        // at least one entry.
        SetFirstSelected((choices.Find(choice => choice.button.IsOn) ?? choices[0]).button.Object, forceSelection_keyboard: true);
    }

    void MoveIn()
    {
        if (isMoving || choices.Find(choice => choice.button.IsOn) is not { } chosen)
            return;
        isMoving = true;
        // The scene load is passed as a callback, so SetStartupPreference decides when it runs.
        DataManager.get.SetStartupPreference(chosen.spot, () => SceneManager.get.LoadScene(SceneType.Home_Basic));
    }

    static void ShowColours(HomeChoice choice)
    {
        // Each call draws a set at random, so it is made once here to take all the colours from
        // the same set.
        var pieces = DataManager.get.house.GetStartupFurniture(DataManager.TownOf(choice.spot));
        // Zip pairs by position: the first panel takes the wall, the second the floor, the third
        // the sofa. A panel keeps its colour when the set has no such piece.
        foreach (var (panel, kind) in choice.Colours.Zip(colourful))
            if (pieces.FirstOrDefault(piece => piece.item?.ToString().StartsWith(kind) == true) is { item: { } id } piece && Inventory.LoadItemPrefab(id) is { } item)
            {
                if (item.Customizer is { } customizer)
                    panel.Colour = customizer.GetColor(piece.variant).WithAlpha(255);
                // Balances the load above, also for an item without a customizer.
                Inventory.ReleaseItemPrefab(item);
            }
    }
}
