using Clipcaster.Game.Career;
using Clipcaster.Game.Items;

namespace Clipcaster.Game.Ui;

/// <summary>Tells what a skill does, and its price while it can be bought or nearly so.</summary>
public sealed class UICommonSkillTooltip : UICommonTooltip
{
    public void SetSkill(Skills skill)
    {
        Show(m_title, LocaleManager.getLiteral(skill.skill_name));
        Show(m_description, LocaleManager.getLiteral(skill.skill_description));
        bool priced = skill.State is TreeTalentState.Reachable or TreeTalentState.Buyable;
        m_price.OrNull()?.Object.SetActive(priced);
        if (priced)
            ShowPrice(skill.price, skill.State == TreeTalentState.Buyable);
    }
}
