using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>A figure of a running stream, from which each change drops away.</summary>
public sealed class UIStreamingCounter : Component
{
    const float ChangeTime = 1;

    [Authored]
    Label text = null!;

    /// <summary>Carries a <see cref="UICommonUpdateTextEffect"/>.</summary>
    [Authored]
    Template change = null!;

    int shown;

    public void Begin(int value) => text.Text = LocaleManager.formatNumber(shown = value);

    public void Show(int value)
    {
        int gain = value - shown;
        if (gain == 0)
            return;
        Begin(value);
        Object.GetInChildren<UICommonUpdateTextEffect>()?.Object.Destroy();
        var effect = change.Instantiate<UICommonUpdateTextEffect>(Object)!;
        effect.ShowText((gain > 0 ? "+" : "-") + LocaleManager.formatNumber(Math.Abs(gain)), gain > 0, ChangeTime);
        effect.Object.MoveLocallyTo(new Vector3(0, 10, 0), ChangeTime).Eased(Ease.OutCubic);
    }
}
