using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Career;

/// <summary>Shows one tab of the skills app, follows the node that the player looks at, and sells it.</summary>
public sealed class UISkillsTreePanelSelector : Component
{
    [Authored]
    UISkills screen = null!;

    [Authored]
    UICommonShortcuts uICommonShortcuts = null!;

    [Authored]
    Label currentTalentPoints = null!,
        starsText = null!;

    /// <summary>Shows how many stars are missing to the next talent point.</summary>
    [Authored]
    Bar starsBar = null!;

    /// <summary>In the order of the tabs.</summary>
    [Authored]
    List<UITreePanel> panels = [];

    UITreePanel? treePanelSelected;

    /// <param name="wanted">The tree or node to begin at, in place of the one last looked at.</param>
    public void OnTreeSelected(int index, DataAsset? wanted = null)
    {
        treePanelSelected?.Unsetup();
        treePanelSelected = panels[index];
        treePanelSelected.Setup(OnTreeNodeSelected, Use, wanted);
        Refresh();
    }

    /// <summary>Shows the tab and its prices again, as after a purchase.</summary>
    public void Refresh()
    {
        var talents = DataManager.get.talentPoints;
        currentTalentPoints.Text = LocaleManager.formatNumber(talents.GetTalentPoints(), 0);
        starsBar.Value = (float)talents.CurrentStarsValue / talents.NextAmountInt;
        starsText.Text = LocaleManager.getLiteral("_skills_next_point", $"{talents.CurrentStarsValue}/{talents.NextAmountInt}");
        if (treePanelSelected?.Refresh() is { } button)
            Focus(button);
    }

    void Focus(UITreeNodeBttn button)
    {
        screen.SetFirstSelected(button.Object, forceSelection_keyboard: true);
        OnTreeNodeSelected(button);
    }

    void OnTreeNodeSelected(UITreeNodeBttn button)
    {
        treePanelSelected!.SelectedTreeNode(button);
        uICommonShortcuts.HideShortcut(InputManager.inputs.UI.Submit);
        if (screen.Allows(button) && (button.IsAnyPurchaseLeft() || WaitingBench(button) != null))
            uICommonShortcuts.ShowSubmitHint(button.IsAnyPurchaseLeft() ? "_ui_shortcuts_unlock" : "_ui_shortcuts_install", () => Use(button));
        screen.UpdateArrowsTutorial(button);
    }

    void Use(UITreeNodeBttn button)
    {
        if (!screen.Allows(button))
            return;
        if (button.IsAnyPurchaseLeft())
            button.TryPurchase(whenAnswered: () => Focus(button));
        else
            WaitingBench(button)?.InstallWorkbench();
    }

    static WorkbenchTreeData? WaitingBench(UITreeNodeBttn button) =>
        button.GetData() is WorkbenchTreeData { IsBought: true, IsPlaced: false } tree ? tree : null;
}
