namespace Clipcaster.Game.Core;

/// <summary>A scene component that needs the managers: its set-up waits until the root controller has brought them up.</summary>
public abstract class QuorelInitializer : Component
{
    Action? waiting;

    protected override void WhenStarted()
    {
        if (!QuorelController.Instance.Exists())
            return;
        if (QuorelController.Instance.IsInitialized)
            Init();
        else
            QuorelController.Instance.OnInitialized += waiting = Init;
    }

    protected virtual void Init()
    {
        if (QuorelController.Instance.Exists())
            QuorelController.Instance.OnInitialized -= waiting;
        InitImpl();
    }

    /// <summary>The component's own set-up.</summary>
    protected abstract void InitImpl();

    protected override void WhenDestroyed()
    {
        // Destroyed before the managers were up, it must not be called when they are.
        if (QuorelController.Instance.Exists())
            QuorelController.Instance.OnInitialized -= waiting;
    }
}
