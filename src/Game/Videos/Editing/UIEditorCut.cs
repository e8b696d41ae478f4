using Clipcaster.Engine.Interface;
using Material.Icons;

namespace Clipcaster.Game.Videos;

/// <summary>The mark below the cut between two clips: how many pins meet there, or that none does.</summary>
public sealed class UIEditorCut : Component
{
    [Authored]
    Icon sign = null!;

    [Authored]
    Label count = null!;

    /// <param name="pins">None where no two clips meet.</param>
    public void Show(int? pins)
    {
        Object.SetActive(pins != null);
        Get<Panel>()!.Colour = pins > 0 ? Theme.TealDeep : Theme.CoralDeep;
        sign.Glyph = pins > 0 ? MaterialIconKind.LinkVariant : MaterialIconKind.LinkVariantOff;
        count.Text = LocaleManager.formatNumber(pins ?? 0);
    }
}
