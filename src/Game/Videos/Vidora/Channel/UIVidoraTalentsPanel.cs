using Clipcaster.Engine.Interface;
using Clipcaster.Game.Career;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>The three branches of talents.</summary>
public sealed class UIVidoraTalentsPanel : Component
{
    [Authored]
    Dictionary<SkillBranch, SceneObject> branches = [];

    [Authored]
    Template m_talentButton = null!;

    /// <summary>Tells of the talent in focus.</summary>
    [Authored]
    UICommonSkillTooltip m_tooltipInfo = null!;

    protected override void WhenCreated()
    {
        foreach (var (branch, row) in branches)
        foreach (var skill in DataManager.get.db.Skills.All(skill => skill.branch == branch).OrderBy(skill => skill.tier))
            m_talentButton.Instantiate<UIVidoraTalentsPanelTreePanelButton>(row)!.Setup(skill, ShowSkill);
    }

    protected override void WhenEnabled() =>
        UIManager.get.currentScreen!.SetFirstSelected(Object.GetInChildren<Selectable>()!.Object, forceSelection_keyboard: true);

    void ShowSkill(Skills skill)
    {
        m_tooltipInfo.Object.SetActive(skill.State != TreeTalentState.Locked);
        m_tooltipInfo.SetSkill(skill);
    }
}
