namespace Clipcaster.Game.Ui;

/// <summary>The question before something is bought with a single press.</summary>
public static class PurchaseQuestion
{
    /// <param name="whenAnswered">After either answer, so that the screen takes its focus back.</param>
    public static void Ask(Action buy, Action whenAnswered) =>
        (UIManager.get.popups.ShowPopup(PopupType.UIConfirm) as UIAlertPopup)?.Init(
            PopupType.UIConfirm,
            LocaleManager.getLiteral("_drone_dialogue_buy_confirmation"),
            LocaleManager.getLiteral("_common_yes"),
            LocaleManager.getLiteral("_common_no"),
            buy + whenAnswered,
            whenAnswered
        );
}
