namespace Clipcaster.Game.Core;

/// <summary>
/// A service of the running game. The root controller takes all managers through each step in turn:
/// the next one begins when this one has called <c>_onFinished</c>.
/// </summary>
public abstract class ManagerBase : Component
{
    public abstract void Initialize(Action? _onFinished);

    protected virtual void InitializeImpl(Action? _onFinished) => _onFinished?.Invoke();

    /// <summary>Takes the place of <see cref="Initialize"/> when the manager outlives a change of scene.</summary>
    public virtual void Reinit(Action? _onFinished) => _onFinished?.Invoke();

    /// <summary>Follows when every manager has been initialised.</summary>
    public virtual void FinishInit(Action? _onFinished) => _onFinished?.Invoke();

    /// <param name="deltaTime">Seconds of this frame.</param>
    public virtual void OnUpdate(float deltaTime) { }

    public virtual void EndManager() { }
}
