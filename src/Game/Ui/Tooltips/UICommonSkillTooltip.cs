using Clipcaster.Engine.Interface;
using Clipcaster.Game.Career;
using SkiaSharp;

namespace Clipcaster.Game.Ui;

/// <summary>Tells what a talent says, and its price if it has one and is not yet the player's.</summary>
public sealed class UICommonSkillTooltip : Component
{
    [Authored]
    Label m_title = null!,
        m_description = null!,
        m_price = null!;

    /// <summary>A price that the player can pay, and one that they cannot.</summary>
    [Authored]
    SKColor normalColor = Theme.Ink,
        redColor = Theme.CoralDeep;

    public void SetSkill(Skills skill)
    {
        m_title.Text = LocaleManager.getLiteral(skill.skill_name);
        m_description.Text = LocaleManager.getLiteral(skill.skill_description);
        m_price.Text = LocaleManager.formatNumber(skill.price);
        m_price.Colour = skill.State == TreeTalentState.Buyable ? normalColor : redColor;
        m_price.Object.SetActive(skill.price > 0 && skill.State is (TreeTalentState.Reachable or TreeTalentState.Buyable));
    }
}
