using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Missions;

/// <summary>A sum that a mission pays. It hides where there is none.</summary>
public sealed class UINetworkOrdersReward : Component
{
    [Authored]
    Label _textMoney = null!;

    public void Show(float money)
    {
        Object.SetActive(money >= 1);
        _textMoney.Text = LocaleManager.formatMoney(MathF.Max(0, money));
    }
}
