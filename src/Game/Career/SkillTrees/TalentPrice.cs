using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Career;

/// <summary>What something in a skill tree costs.</summary>
public readonly record struct TalentPrice(int Points, int Money = 0)
{
    public bool IsNothing => this == default;
    public bool HasPoints => DataManager.get.talentPoints.CanSpendTalentPoints(Points);
    public bool HasMoney => DataManager.get.money.CanSpendMoney(Money);

    public ResultCanBuySmth Check() =>
        !HasPoints ? ResultCanBuySmth.NoTalenPoints
        : !HasMoney ? ResultCanBuySmth.NoMoney
        : ResultCanBuySmth.CanBuyIt;

    /// <summary>The price in words, such as "2 talent points and 400 coins".</summary>
    public string InWords()
    {
        string points = LocaleManager.getLiteral(Points == 1 ? "_skills_price_point" : "_skills_price_points", LocaleManager.formatNumber(Points));
        return Money > 0 ? LocaleManager.getLiteral("_skills_price_both", points, PurchaseQuestion.Coins(Money)) : points;
    }

    /// <summary>Pays points and money, or neither if one of them is missing.</summary>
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
