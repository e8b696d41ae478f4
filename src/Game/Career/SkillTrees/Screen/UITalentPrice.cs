using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Career;

/// <summary>A price in talent points and money. What the player lacks stands in red.</summary>
public sealed class UITalentPrice : Component
{
    [Authored]
    Label points = null!;

    /// <summary>Hidden with its parent where no money is asked.</summary>
    [Authored]
    Label? money;

    public void Show(TalentPrice? asked)
    {
        Object.SetActive(asked != null);
        if (asked is not { } price)
            return;
        Write(points, price.Points, price.HasPoints);
        if (money == null)
            return;
        money.Object.Parent!.SetActive(price.Money > 0);
        Write(money, price.Money, price.HasMoney);
    }

    static void Write(Label label, int amount, bool hasIt) => (label.Text, label.Colour) = (LocaleManager.formatNumber(amount), hasIt ? null : Theme.CoralDeep);
}
