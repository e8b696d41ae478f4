using Clipcaster.Game.Input;
using Clipcaster.Game.Items;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Career;

/// <summary>The app of the skill trees. During the story's lesson it sells one workbench and nothing else.</summary>
public sealed class UISkills : UIScreen
{
    /// <summary>The day from which the player can change tabs, even without having had the lesson.</summary>
    const int FirstFreeDay = 3;

    static readonly GlobalVars lesson = new("intro_block_skills_app");

    [Authored]
    UICommonShortcuts shortcuts = null!;

    [Authored]
    UICommonTopNavigation topNavigation = null!;

    [Authored]
    UISkillsTreePanelSelector uISkillsTreePanelSelector = null!;

    [Authored]
    Template tutorialInstantiableArrow = null!;

    [Authored]
    WorkbenchTreeData tutorialTree = null!;

    [Authored]
    int tutorialToggleIndex,
        computerToggleIndex;

    /// <summary>In the first days the screenplays stay out of sight until the player knows this one.</summary>
    [Authored]
    Screenplay m_requiredScreenplay = null!;

    SceneObject? spawnedArrow;

    /// <summary>Whether the story's lesson is on.</summary>
    public static bool IsTutorial => lesson.IsSet;

    /// <summary>Whether the lesson lets the player buy this.</summary>
    public bool Allows(UITreeNodeBttn button) => !IsTutorial || button.GetData() == tutorialTree;

    /// <summary>In the lesson, points at what to press next.</summary>
    public void UpdateArrowsTutorial(UITreeNodeBttn selected)
    {
        if (!IsTutorial || !Allows(selected))
            return;
        spawnedArrow.OrNull()?.Destroy();
        var target = tutorialTree.IsBought ? shortcuts.GetExistingShortcutButton(InputManager.inputs.UI.Submit) : selected.Object;
        spawnedArrow = target == null || tutorialTree.IsPlaced ? null : tutorialInstantiableArrow.Instantiate(target);
    }

    protected override void WhenStarted()
    {
        var (game, now) = (DataManager.get, TimeManager.get.Time.Value);
        bool knowsEnough = game.db.ScreenplayDiscovery.IsDiscovered(m_requiredScreenplay.Name);
        if (knowsEnough)
            game.ScreenplayTrees.Init(now);

        bool isGuided = IsTutorial || !knowsEnough && now < FirstFreeDay;
        int tab =
            isGuided ? tutorialToggleIndex
            : GameStateManager.get.previousState?.Name == ItemStates.InventoryPC.ToString() ? computerToggleIndex
            : 0;
        topNavigation.SetSelectedIndex(tab, isInit: true);
        topNavigation.SetTogglesInteractable(!isGuided);
        topNavigation.selectedToggleChanged += index => uISkillsTreePanelSelector.OnTreeSelected(index);
        shortcuts.ShowShortcut(InputManager.inputs.UI.CancelClick, "_ui_shortcuts_back", OnDoCancelAction);
        uISkillsTreePanelSelector.OnTreeSelected(tab, IsTutorial ? tutorialTree : null);
    }
}
