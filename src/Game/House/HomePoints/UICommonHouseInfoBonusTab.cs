using Clipcaster.Engine.Interface;
using Material.Icons;

namespace Clipcaster.Game.House;

/// <summary>One line of an account of points. A bonus has an arrow up, a penalty one down.</summary>
public sealed class UICommonHouseInfoBonusTab : Component
{
    [Authored]
    Icon bonusImage = null!;

    [Authored]
    Label bonusNameText = null!,
        bonusValueText = null!;

    public void Init(HomeFigure figure)
    {
        bonusNameText.Text = LocaleManager.getLiteral(figure.Name);
        bonusValueText.Text = figure.Value;
        bonusImage.Object.SetActive(figure.IsGain != null);
        bonusValueText.Colour = null;
        if (figure.IsGain is not { } isGain)
            return;
        bonusImage.Glyph = isGain ? MaterialIconKind.ArrowUpBold : MaterialIconKind.ArrowDownBold;
        bonusValueText.Colour = bonusImage.Colour = isGain ? Theme.TealDeep : Theme.CoralDeep;
    }
}
