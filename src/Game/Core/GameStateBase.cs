using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Scenes;
using Clipcaster.Game.Core.Events;

namespace Clipcaster.Game.Core;

/// <summary>
/// What the player is doing right now. States are assets, known everywhere by their name, and keep their fields from
/// one use to the next.
/// </summary>
public abstract class GameStateBase : DataAsset
{
    [Authored]
    bool activatePresence;

    [Authored]
    PresenceID presenceId;

    List<GameEventListener>? listeners;

    /// <summary>While the HUD is hidden, the tooltips in the world stay visible in this state.</summary>
    [Authored]
    public bool showTooltipsWhenNoHUD { get; private set; }

    /// <summary>The state manager's object, which carries this state's listeners.</summary>
    protected SceneObject? manager { get; private set; }

    public abstract void OnEnterImpl();
    public abstract void OnUpdateImpl();
    public abstract void OnExitImpl();

    public void OnEnter()
    {
        TakeManager();
        OnEnterImpl();
        if (activatePresence)
            PresenceManager.Get.ActivatePresence(presenceId);
    }

    public void OnUpdate()
    {
        TakeManager();
        OnUpdateImpl();
    }

    public void OnExit() => OnExitImpl();

    protected void RegisterListener(GameEvent? _event, Action<GameEventData> _callback)
    {
        if (_event == null)
            return;
        TakeManager();
        var listener = manager!.Add<GameEventListener>();
        listener.SetEvent(_event, _callback);
        (listeners ??= []).Add(listener);
    }

    protected void RemoveListener(GameEvent? _event)
    {
        var found = listeners?.Find(listener => listener.Exists() && listener.Event == _event);
        if (found == null)
            return;
        listeners!.Remove(found);
        found.Destroy();
    }

    void TakeManager() => manager = GameStateManager.get.OrNull()?.Object;
}
