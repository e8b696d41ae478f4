/*
 * Frames the testers' screen: it shows one panel at a time, places the focus and handles the
 * cancel key. On start it opens panel 0 and focuses the authored first element, which other panels
 * also ask for when their own focus is lost.
 */
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.DevTools;

/// <summary>The testers' screen. What it changes counts at once, and nothing asks twice.</summary>
public sealed class UICheats : UIScreen
{
    [Authored]
    SceneObject firstSelected = null!;

    [Authored]
    List<SceneObject> cheatPanels = [];

    /// <summary>
    /// An index outside the list hides all panels, since none matches.
    /// </summary>
    public void ActivatePanel(int num)
    {
        for (int i = 0; i < cheatPanels.Count; i++)
            cheatPanels[i].SetActive(i == num);
    }

    public void FocusFirst() => SetFirstSelected(firstSelected);

    public void Close() => OnDoCancelAction();

    protected override void WhenStarted()
    {
        ActivatePanel(0);
        FocusFirst();
    }

    /// <summary>An open list closes first.</summary>
    protected override void OnCancel(InputContext context)
    {
        // Only a press closes an open list, and focus returns to that list; otherwise the base
        // screen handles the key.
        if (context.IsPressed && Object.GetAllInChildren<Dropdown>().FirstOrDefault(list => list.IsOpen) is { } open)
        {
            open.Close();
            open.Select();
        }
        else
            base.OnCancel(context);
    }
}
