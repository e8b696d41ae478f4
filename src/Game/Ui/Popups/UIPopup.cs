using Clipcaster.Engine.Input;
using Clipcaster.Game.Input;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Ui;

/// <summary>A small panel over the HUD or a screen.</summary>
public class UIPopup : Component, IGameEventListener
{
    [Authored]
    bool dontDestroyOnLoad = true;

    InputActionMap? coveredMap;
    int ownRequest;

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

    /// <summary>Has keys and gamepad answer it. Over free roam they would walk on and never reach its buttons.</summary>
    protected void TakeKeys()
    {
        var manager = InputManager.get;
        if (manager.NextMap == InputManager.inputs.UI.Get())
            return;
        coveredMap = manager.NextMap;
        manager.EnableActionMap(InputManager.inputs.UI);
        ownRequest = manager.MapRequests;
    }

    /// <summary>Gives them back, unless somebody has asked for them since, such as a screen that opened meanwhile.</summary>
    protected void ReturnKeys()
    {
        if (coveredMap != null && InputManager.get.OrNull() is { } manager && manager.MapRequests == ownRequest)
            manager.EnableActionMap(coveredMap);
        coveredMap = null;
    }
}
