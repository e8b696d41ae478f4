using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Career;

/// <summary>The button of something that a tree sells.</summary>
public abstract class UITreeNodeBttn : UIUnlockablePanel
{
    [Authored]
    UITalentPrice price = null!;

    DataAsset data = null!;

    public UIButtonBase bttn => Get<UIButtonBase>()!;

    protected abstract bool IsOwned { get; }
    protected abstract TalentPrice Price { get; }

    /// <summary>The name of what the price is for.</summary>
    protected abstract string NextPurchase { get; }

    protected virtual string Question => PurchaseQuestion.Unlock(NextPurchase, Price.InWords());

    /// <summary>The tree or node that it stands for.</summary>
    public DataAsset GetData() => data;

    public virtual void Init(DataAsset shown) => (data, Object.Name) = (shown, shown.Name);

    public abstract bool IsAnyPurchaseLeft();

    public abstract ResultCanBuySmth CanAffortNextPurchase();

    public virtual void Refresh()
    {
        SetUnlockState(IsOwned, IsAnyPurchaseLeft(), CanAffortNextPurchase() == ResultCanBuySmth.CanBuyIt);
        price.Show(IsAnyPurchaseLeft() && !Price.IsNothing ? Price : null);
    }

    /// <summary>Asks the player before it takes their points or money, or says what they lack.</summary>
    public void TryPurchase(Action whenAnswered)
    {
        switch (CanAffortNextPurchase())
        {
            case ResultCanBuySmth.CanBuyIt when Price.IsNothing:
                Purchase();
                whenAnswered();
                break;
            case ResultCanBuySmth.CanBuyIt:
                PurchaseQuestion.Ask(Question, Purchase, whenAnswered);
                break;
            case ResultCanBuySmth.NoMoney:
                NotificationManager.get.AddError("_error_not_enough_money");
                break;
            case ResultCanBuySmth.NoTalenPoints:
                NotificationManager.get.AddError("_error_no_enough_talent_points");
                break;
        }
    }

    protected abstract void Purchase();
}
