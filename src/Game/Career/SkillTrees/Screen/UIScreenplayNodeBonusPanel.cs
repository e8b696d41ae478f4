using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Career;

/// <summary>One level of a screenplay: its bonus in figures, and its price until it is bought.</summary>
public sealed class UIScreenplayNodeBonusPanel : UIUnlockablePanel
{
    [Authored]
    Label bonusName = null!,
        bonusDescription = null!;

    [Authored]
    UITalentPrice bonusCost = null!;

    public void Setup(BaseUnlockEffectData? bonusEffect, bool unlocked, bool available)
    {
        Object.SetActive(bonusEffect != null);
        if (bonusEffect == null)
            return;
        var price = new TalentPrice(bonusEffect.talentPointsCost);
        SetUnlockState(unlocked, available, price.HasPoints);
        ShowIcon(bonusEffect.icon);
        (bonusName.Text, bonusDescription.Text) = (bonusEffect.Title, bonusEffect.Description);
        bonusDescription.Quiet = !unlocked && !available;
        bonusCost.Show(unlocked ? null : price);
    }
}
