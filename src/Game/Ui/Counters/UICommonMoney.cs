namespace Clipcaster.Game.Ui;

/// <summary>The player's money.</summary>
public sealed class UICommonMoney : Component
{
    [Authored]
    UICommonNumberUpdater moneyUpdater = null!;

    static int? Money => DataManager.get.money is { } money ? (int)MathF.Floor(money.GetMoney()) : null;

    public void OnMoneyUpdated(GameEventData data)
    {
        if (IsActive)
            UpdateMoney();
    }

    public void UpdateMoney()
    {
        if (Money is { } money)
            moneyUpdater.UpdateValue(money);
    }

    protected override void WhenEnabled()
    {
        if (Money is { } money)
            moneyUpdater.SetStartValue(money);
    }
}
