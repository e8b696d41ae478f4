using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Input;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.House;

/// <summary>The player's home beside the next larger one, which is ordered here and stands the next morning.</summary>
public sealed class UIUpgradeHome : UIScreen
{
    [Authored]
    UIHomeLevelCard currentHouse = null!,
        nextHouse = null!;

    /// <summary>Shown only while there is a larger home to order.</summary>
    [Authored]
    List<SceneObject> whileForSale = [];

    [Authored]
    UIButtonBase buyButton = null!;

    [Authored]
    Label priceText = null!,
        obstacle = null!;

    [Authored]
    UICommonShortcuts shortcuts = null!;

    [Authored]
    DialogueGraph houseUpgradedDialog = null!;

    static HouseDataManager House => DataManager.get.house;

    public void OnSelected()
    {
        if (House.UpgradePrice is { } price)
            UIManager.get.popups.Confirm(PurchaseQuestion.Order(nextHouse.Title, PurchaseQuestion.Coins(price)), BuyUpgrade);
    }

    /// <summary>The hint for going back hears the same key.</summary>
    protected override void OnCancel(InputContext context) { }

    protected override void WhenStarted()
    {
        shortcuts.ShowShortcut(InputManager.inputs.UI.Cancel, "_ui_shortcuts_back", ExitScreen);
        currentHouse.Show(House.GetLastPurchaseReq());
        Run(ShowRooms());
        whileForSale.ForEach(part => part.SetActive(House.UpgradePrice != null));
        if (House.UpgradePrice is not { } price)
        {
            obstacle.Text = LocaleManager.getLiteral("_ui_home_upgrade_none");
            return;
        }
        nextHouse.Show(House.GetNextReq());
        bool canPay = DataManager.get.money.CanSpendMoney(price);
        priceText.Text = LocaleManager.formatMoney(price);
        priceText.Colour = canPay ? Theme.Ink : Theme.CoralDeep;
        obstacle.Text = LocaleManager.getLiteral(
            House.IsUpgradePending ? "_ui_home_upgrade_pending"
            : canPay ? "_ui_home_upgrade_promise"
            : "_error_not_enough_money"
        );
        buyButton.Interactable = canPay && !House.IsUpgradePending;
        if (buyButton.Interactable)
            SetFirstSelected(buyButton.Object, forceSelection_keyboard: true);
    }

    /// <summary>One home in a frame, so that the screen opens without a halt.</summary>
    IEnumerator<Wait?> ShowRooms()
    {
        yield return null;
        currentHouse.ShowRooms();
        yield return null;
        nextHouse.ShowRooms();
    }

    void BuyUpgrade()
    {
        if (House.IncrementHouse())
            ExitScreen();
    }

    /// <summary>Leaves the screen; after an order for building, the mayor says a line first.</summary>
    void ExitScreen()
    {
        if (House.IsUpgradePending)
            GameStateDialogue.LaunchDialogue(houseUpgradedDialog, ClipcasterID.Alcaldesa, forceSpeaker: true);
        else
            OnDoCancelAction();
    }
}
