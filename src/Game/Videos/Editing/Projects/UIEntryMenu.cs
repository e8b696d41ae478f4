using Clipcaster.Engine.Interface;
using Clipcaster.Game.Items;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>Opens the menu of a project or video beside its entry, and gives the focus back to the entry afterwards.</summary>
public sealed class UIEntryMenu : Component, IPointerClick
{
    [Authored]
    UICommonContextualMenu contextualMenu = null!;

    SceneObject? entry;

    public void Open(UIScreen screen, ItemActions actions, SceneObject opened)
    {
        entry = opened;
        Object.SetActive(true);
        contextualMenu.Get<Area>()!.Position = opened.Get<Area>()!.Centre;
        contextualMenu.OpenMenu(screen, null, actions, Close);
        screen.SetFirstSelected(contextualMenu.Object.GetInChildren<Selectable>()?.Object, forceSelection_keyboard: true);
    }

    /// <summary>Closes the menu if it is open, and else does the other thing.</summary>
    public void CloseOr(Action otherwise)
    {
        if (Object.ActiveSelf)
            Close();
        else
            otherwise();
    }

    /// <summary>It covers the screen, so a click beside the menu lands here.</summary>
    public void PointerClicked(PointerEvent pointer) => Close();

    void Close()
    {
        if (!this.Exists())
            return;
        contextualMenu.CloseMenu();
        Object.SetActive(false);
        EventSystem.Current.Select(entry.OrNull());
    }
}
