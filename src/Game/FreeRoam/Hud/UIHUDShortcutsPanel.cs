using Clipcaster.Engine.Interface;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.FreeRoam;

/// <summary>Hints of the HUD that come and go with a glide. Content calls it.</summary>
public sealed class UIHUDShortcutsPanel : Component
{
    const float SecondsBeforeHiding = 1;

    [Authored]
    Entrance? panel;

    bool isShowing;

    public void Show()
    {
        if (isShowing || UIManager.get.popups.IsAnyPopupActive())
            return;
        CancelCalls();
        isShowing = true;
        panel.OrNull()?.Object.SetActive(true);
    }

    public void Hide()
    {
        if (isShowing)
            CallLater(SecondsBeforeHiding, Leave);
    }

    void Leave()
    {
        isShowing = false;
        panel.OrNull()?.Leave();
    }
}
