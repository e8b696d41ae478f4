using Clipcaster.Engine.Interface;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Career;

/// <summary>What one level of a node gives.</summary>
public abstract class BaseUnlockEffectData : DataAsset
{
    [Authored]
    public int talentPointsCost { get; private set; }

    /// <summary>The two descriptions get the value as {0}.</summary>
    [Authored]
    LocaleKey title = new(),
        description = new(),
        shortDescription = new();

    [Authored]
    public Sprite? icon { get; private set; }

    [Authored]
    EBonusType m_bonusType;

    [Authored]
    float m_bonusValue;

    [Authored]
    public ScreenplayBonusData? m_bonusData { get; private set; }

    public string Title => title.locale;
    public virtual string Description => GetDesc(description.key);
    public string ShortDescription => GetDesc(shortDescription.key);

    /// <summary>Fills the effect's bonus, or empties it while the player does not own it.</summary>
    public virtual void Apply(DataAsset? target, bool isOwned)
    {
        TreesDataManager keeper = target is Screenplay ? DataManager.get.ScreenplayTrees : DataManager.get.WorkbenchTrees;
        var bonus = keeper.CloneBonus(this);
        float value = isOwned ? m_bonusValue : 0;
        bonus.Object = target;
        (bonus.sumValue, bonus.multValue) = m_bonusType == EBonusType.Additive ? (value, 0f) : (0f, value);
    }

    /// <summary>Whether the bonus counts for what is asked about: as a rule only for its own target.</summary>
    public virtual bool Concerns(DataAsset? target, DataAsset? asked) => target?.Name == asked?.Name;

    string GetDesc(string key) => LocaleManager.getLiteral(key, LocaleManager.formatNumber(m_bonusValue, 0));
}
