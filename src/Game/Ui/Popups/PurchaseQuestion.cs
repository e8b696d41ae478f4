namespace Clipcaster.Game.Ui;

/// <summary>The question before something is paid for. On every screen it names the thing and its price.</summary>
public static class PurchaseQuestion
{
    /// <param name="price">With its unit, as <see cref="Coins"/> tells it.</param>
    public static string Buy(string thing, string price) => LocaleManager.getLiteral("_drone_dialogue_buy_confirmation", thing, price);

    public static string Unlock(string thing, string price) => LocaleManager.getLiteral("_ui_question_unlock", thing, price);

    /// <summary>For what is built overnight.</summary>
    public static string Order(string thing, string price) => LocaleManager.getLiteral("_ui_question_order", thing, price);

    public static string Coins(float amount) => LocaleManager.getLiteral("_ui_price_coins", LocaleManager.formatMoney(amount));

    /// <param name="whenAnswered">After either answer, so that the screen takes its focus back.</param>
    public static void Ask(string question, Action buy, Action whenAnswered) =>
        UIManager.get.popups.Ask(question, "_common_yes", "_common_no", buy + whenAnswered, whenAnswered);
}
