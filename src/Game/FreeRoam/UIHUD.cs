using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Scenes;
using Clipcaster.Game.Core.Events;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.FreeRoam;

/// <summary>What the player sees of themselves, the time and the news while roaming freely. Its widgets fill themselves.</summary>
public sealed class UIHUD : Component, IGameEventListener
{
    /// <summary>The buttons for what one can do; a drag to walk passes over them.</summary>
    [Authored]
    CanvasGroup? buttons;

    [Authored]
    SceneObject? _buttonUnequipItem;

    public void ShowUnequipItem(bool show) => _buttonUnequipItem.OrNull()?.SetActive(show);

    public void OnBroadcast(GameEventData data)
    {
        if (buttons.Exists())
            buttons.Interactable = data.GetEvent() != UIManager.get.OrNull()?.freezeHUDButtons;
    }

    public string? GetObjectName() => Name;

    protected override void WhenEnabled()
    {
        UIManager.get.OrNull()?.freezeHUDButtons?.AddListener(this);
        UIManager.get.OrNull()?.activateHUDButtons?.AddListener(this);
    }

    protected override void WhenDisabled()
    {
        UIManager.get.OrNull()?.freezeHUDButtons?.RemoveListener(this);
        UIManager.get.OrNull()?.activateHUDButtons?.RemoveListener(this);
    }
}
