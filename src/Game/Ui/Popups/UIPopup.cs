using Clipcaster.Game.World;

namespace Clipcaster.Game.Ui;

/// <summary>A small panel over the HUD or a screen.</summary>
public class UIPopup : Component, IGameEventListener
{
    [Authored]
    bool dontDestroyOnLoad = true;

    protected PopupType popupType { get; set; }

    /// <summary>Whether it outlives a change of scene.</summary>
    public bool IsPersistent => dontDestroyOnLoad;

    /// <summary>Whether it stays when screens and the HUD come and go.</summary>
    public virtual bool OutlastsScreens => false;

    public void Init(PopupType popupType)
    {
        this.popupType = popupType;
        if (dontDestroyOnLoad)
            Object.MoveTo(Host.Scenes.Persistent);
        else
            SceneManager.get.preChangeSceneEvent.AddListener(this);
    }

    public virtual void OnBroadcast(GameEventData data)
    {
        if (IsPersistent || data.GetEvent() != SceneManager.get.preChangeSceneEvent)
            return;
        SceneManager.get.preChangeSceneEvent.RemoveListener(this);
        UIManager.get.popups.RemovePopup(popupType);
    }

    public virtual string? GetObjectName() => Name;
}
