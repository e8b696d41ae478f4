using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Scenes;
using Clipcaster.Game.Core.Events;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Ui.Popups;

/// <summary>A small panel over the HUD or a screen.</summary>
public class UIPopup : Component, IGameEventListener
{
    [Authored]
    bool dontDestroyOnLoad = true;

    protected PopupType popupType { get; set; }

    /// <summary>Whether it outlives a change of scene.</summary>
    public bool IsPersistent => dontDestroyOnLoad;

    public void Init(PopupType popupType)
    {
        this.popupType = popupType;
        if (dontDestroyOnLoad)
            Object.MoveTo(Host.Scenes.Persistent);
        else
            SceneManager.get.OrNull()?.preChangeSceneEvent?.AddListener(this);
    }

    public virtual void OnBroadcast(GameEventData data)
    {
        if (IsPersistent || SceneManager.get.OrNull()?.preChangeSceneEvent is not { } leaving || data.GetEvent() != leaving)
            return;
        leaving.RemoveListener(this);
        UIManager.get.OrNull()?.popups.RemovePopup(popupType);
    }

    public virtual string? GetObjectName() => Name;
}
