namespace Clipcaster.Game.Core;

/// <summary>A manager that all other code reaches through <see cref="get"/>.</summary>
public abstract class ManagerSingleton<T> : ManagerBase
    where T : ManagerSingleton<T>
{
    /// <summary>The live manager of the running game. Absent before its initialisation and after its end: ask <c>Exists()</c> where that can be.</summary>
    public static T get => GameHost.IsRunning ? GameHost.Current.Get<Slot>().Manager.OrNull()! : null!;

    public override void Initialize(Action? _onFinished)
    {
        Host.Get<Slot>().Manager = (T)this;
        InitializeImpl(_onFinished);
    }

    public override void EndManager()
    {
        base.EndManager();
        Host.Get<Slot>().Manager = null;
    }

    sealed class Slot
    {
        public T? Manager;
    }
}
