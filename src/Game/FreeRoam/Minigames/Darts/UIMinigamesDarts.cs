using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.FreeRoam;

/// <summary>The darts that are left, the points so far, and the result.</summary>
public sealed class UIMinigamesDarts : UIScreen
{
    [Authored]
    SceneObject infoPanel = null!,
        pointsPanel = null!,
        resultPanel = null!;

    [Authored]
    Label darts = null!,
        score = null!,
        scoreShow = null!,
        textScore = null!,
        textFinalScore = null!,
        textBulls = null!;

    /// <summary>An icon for each dart.</summary>
    [Authored]
    SceneObject dardos = null!;

    [Authored]
    UICommonShortcuts commonShortcuts = null!;

    static MinigameDartsActions Keys => InputManager.inputs.MinigameDarts;

    public void ShowHints(Action press)
    {
        commonShortcuts.ShowShortcut(Keys.Interact, "_ui_darts_aim", press);
        commonShortcuts.ShowShortcut(Keys.Cancel, "_ui_minigame_leave", Leave);
    }

    public void ShowStep(bool isAimed) => commonShortcuts.ChangeShortcutTxt(Keys.Interact, isAimed ? "_ui_darts_throw" : "_ui_darts_aim");

    /// <param name="dartsLeft">Without the one in hand.</param>
    public void UpdateScore(int points, int dartsLeft, int total)
    {
        darts.Text = $"{dartsLeft + 1} / {total}";
        score.Text = LocaleManager.formatNumber(points);
        for (int i = 0; i < dardos.Children.Count; i++)
            dardos.Children[i].SetActive(i <= dartsLeft);
    }

    public void ShowScore(int points, string ratingKey)
    {
        scoreShow.Text = "+" + LocaleManager.formatNumber(points);
        textScore.Text = LocaleManager.getLiteral(ratingKey);
        // Switched off and on, so that it pops up again.
        pointsPanel.SetActive(false);
        pointsPanel.SetActive(true);
    }

    public void ShowFinalResult(int points, int bulls)
    {
        InputManager.get.EnableActionMap(InputManager.inputs.UI);
        infoPanel.SetActive(false);
        pointsPanel.SetActive(false);
        resultPanel.SetActive(true);
        textFinalScore.Text = LocaleManager.formatNumber(points);
        textBulls.Text = LocaleManager.getLiteral("_ui_darts_bulls", LocaleManager.formatNumber(bulls));
        commonShortcuts.ClearAll();
        commonShortcuts.ShowShortcut(InputManager.inputs.UI.TouchTap, "_ui_shortcuts_continue", Leave);
    }

    protected override void OnCancel(InputContext context) => Leave();

    static void Leave() => GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
}
