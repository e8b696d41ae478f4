namespace Clipcaster.Game.Career;

/// <summary>Keeps the bonuses of a family of trees for as long as one game is played.</summary>
public abstract class TreesDataManager
{
    /// <summary>The bonuses in force; those of one tree stand in the order of its levels.</summary>
    readonly List<ScreenplayBonusData> bonusesClonned = [];

    /// <summary>The effect's own copy of its bonus, made when it first asks.</summary>
    public ScreenplayBonusData CloneBonus(BaseUnlockEffectData effect)
    {
        if (bonusesClonned.Find(bonus => bonus.Source == effect) is { } known)
            return known;
        var clone = (ScreenplayBonusData)effect.m_bonusData!.Copy();
        clone.Source = effect;
        bonusesClonned.Add(clone);
        return clone;
    }

    public void RemoveBonuses() => bonusesClonned.Clear();

    /// <summary>Bonuses of one kind do not add up: the later level takes the place of the earlier.</summary>
    protected ScreenplayBonusData? Find(ScreenplayBonusData.Type type, Func<ScreenplayBonusData, bool>? counts = null) =>
        bonusesClonned.FindLast(bonus => bonus.type == type && bonus.IsBonusActive() && counts?.Invoke(bonus) != false);
}
