/*
 * Builds one box for each upgrade when the screen starts, sorted by the boxes' own comparison,
 * then selects the first. Entering a box shows its details, and pressing it or using the submit
 * hint leads to ImproveUpgrade. That asks before ordering and hands SelectBox over as a callback
 * to redraw the plans.
 */
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Career;

/// <summary>The plans of the Depot: every upgrade, with those first that can be ordered now.</summary>
public sealed class UINetworkUpgrades : UIScreen
{
    readonly SortedList<UINetworkUpgradesBox> _instances = [];

    [Authored]
    Template _prefabBox = null!;

    [Authored]
    SceneObject _anchorBox = null!;

    [Authored]
    Picture _imageUpgrade = null!;

    [Authored]
    Label _textName = null!,
        _textDescription = null!,
        _textState = null!;

    [Authored]
    UICommonShortcuts _shortcuts = null!;

    static NetworkManager Network => DataManager.get.network;

    protected override void WhenStarted()
    {
        foreach (var id in NetworkManager.AllUpgrades)
        {
            var box = _prefabBox.Instantiate<UINetworkUpgradesBox>(_anchorBox)!;
            // Must come before Add, since sorting compares boxes by the upgrade set here.
            box.Initialize(id, () => OnSelectUpgrade(box), () => ImproveUpgrade(box));
            _instances.Add(box);
            box.Object.SiblingIndex = _instances.IndexOf(box);
        }
        _shortcuts.ShowShortcut(InputManager.inputs.UI.CancelClick, "_ui_shortcuts_back", OnDoCancelAction);
        SelectBox(_instances[0]);
    }

    void SelectBox(UINetworkUpgradesBox box)
    {
        // Every box is redrawn, not just the chosen one, because money spent on one upgrade can
        // put another out of reach.
        foreach (var each in _instances)
            each.Refresh();
        SetFirstSelected(box.Object, forceSelection_keyboard: true);
        OnSelectUpgrade(box);
    }

    void OnSelectUpgrade(UINetworkUpgradesBox box)
    {
        foreach (var each in _instances)
            each.MarkChosen(each == box);
        _imageUpgrade.Sprite = box.Icon;
        _textName.Text = LocaleManager.getLiteral(NetworkManager.GetLocaleUpgrade(box.Upgrade));
        _textDescription.Text = LocaleManager.getLiteral(NetworkManager.GetLocaleUpgradeDescription(box.Upgrade));
        _textState.Text = box.State;
        // The old hint goes first, as its action is bound to the box chosen before; a box that
        // cannot be ordered leaves no hint.
        _shortcuts.HideShortcut(InputManager.inputs.UI.Submit);
        if (Network.CanBeUpgraded(box.Upgrade))
            _shortcuts.ShowSubmitHint("_depot_order", () => ImproveUpgrade(box));
    }

    void ImproveUpgrade(UINetworkUpgradesBox box)
    {
        // A box can be pressed even without the hint, so the test is repeated here, and a refusal
        // shows the box's State as the reason.
        if (Network.CanBeUpgraded(box.Upgrade))
            PurchaseQuestion.Ask(box.Question, () => Network.AddUpgradeToBuild(box.Upgrade), () => SelectBox(box));
        else
            NotificationManager.get.AddError(box.State);
    }
}
