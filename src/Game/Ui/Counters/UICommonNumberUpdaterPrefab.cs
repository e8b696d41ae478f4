using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Ui;

/// <summary>By how much a figure changed; it rises and fades.</summary>
public sealed class UICommonNumberUpdaterPrefab : Component
{
    const float Rise = 14;
    const float Seconds = 1.4f;

    [Authored]
    Label numberText = null!;

    public void Init(int value)
    {
        numberText.Text = (value >= 1 ? "+" : "") + LocaleManager.formatNumber(value);
        numberText.Colour ??= value >= 1 ? Theme.TealDeep : Theme.CoralDeep;
        Object.MoveLocallyTo(Object.LocalPosition - new Vector3(0, Rise, 0), Seconds).Eased(Ease.OutQuad);
        Object.GetOrAdd<CanvasGroup>().FadeTo(0, Seconds / 2).Delayed(Seconds / 2);
    }

    /// <summary>Stays hidden afterwards, so that an old difference does not reappear with its screen.</summary>
    protected override void WhenDisabled() => Object.SetActive(false);
}
