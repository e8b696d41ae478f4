namespace Clipcaster.Game.Career;

/// <summary>What something in a skill tree costs.</summary>
public readonly record struct TalentPrice(int Points, int Money = 0)
{
    public bool HasPoints => DataManager.get.talentPoints.CanSpendTalentPoints(Points);
    public bool HasMoney => DataManager.get.money.CanSpendMoney(Money);

    public ResultCanBuySmth Check() =>
        !HasPoints ? ResultCanBuySmth.NoTalenPoints
        : !HasMoney ? ResultCanBuySmth.NoMoney
        : ResultCanBuySmth.CanBuyIt;

    /// <summary>Takes both parts or neither.</summary>
    public bool TryPay()
    {
        if (Check() != ResultCanBuySmth.CanBuyIt)
            return false;
        if (Points > 0)
            DataManager.get.talentPoints.SpendTalentPoints(Points);
        if (Money > 0)
            DataManager.get.money.SpendMoney(Money);
        return true;
    }
}
