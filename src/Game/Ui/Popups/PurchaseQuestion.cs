namespace Clipcaster.Game.Ui;

/// <summary>The question before something is bought with a single press.</summary>
public static class PurchaseQuestion
{
    /// <param name="whenAnswered">After either answer, so that the screen takes its focus back.</param>
    public static void Ask(Action buy, Action whenAnswered) =>
        UIManager.get.popups.Ask("_drone_dialogue_buy_confirmation", "_common_yes", "_common_no", buy + whenAnswered, whenAnswered);
}
