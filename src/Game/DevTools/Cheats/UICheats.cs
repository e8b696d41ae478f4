using Clipcaster.Game.Ui;

namespace Clipcaster.Game.DevTools;

/// <summary>The testers' screen. What it changes counts at once, and nothing asks twice.</summary>
public sealed class UICheats : UIScreen
{
    [Authored]
    SceneObject? firstSelected;

    [Authored]
    List<SceneObject> cheatPanels = [];

    public void ActivatePanel(int num)
    {
        for (int i = 0; i < cheatPanels.Count; i++)
            cheatPanels[i].SetActive(i == num);
    }

    public void Close() => OnDoCancelAction();

    protected override void WhenStarted()
    {
        ActivatePanel(0);
        SetFirstSelected(firstSelected);
    }
}
