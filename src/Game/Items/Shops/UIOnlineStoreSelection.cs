using Clipcaster.Engine.Input;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Items;

/// <summary>The shopping app: one card for each shop that delivers.</summary>
public sealed class UIOnlineStoreSelection : UIScreen
{
    [Authored]
    List<StoreCatalogue> storeCatalogues = [];

    [Authored]
    Template storeBttnPrefab = null!;

    [Authored]
    SceneObject buttonContainer = null!;

    [Authored]
    UICommonShortcuts shortcuts = null!;

    /// <summary>The hint for going back hears the same key.</summary>
    protected override void OnCancel(InputContext context) { }

    protected override void WhenStarted()
    {
        foreach (var catalogue in storeCatalogues)
            storeBttnPrefab.Instantiate<UIOnlineStoreBttn>(buttonContainer)!.Init(catalogue);
        SetFirstSelected(buttonContainer.Children[0], forceSelection_keyboard: true);
        shortcuts.ShowShortcut(InputManager.inputs.UI.Cancel, "_ui_shortcuts_back", OnDoCancelAction);
    }
}
