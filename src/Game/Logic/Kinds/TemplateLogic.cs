namespace Clipcaster.Game.Logic;

/// <summary>A routine that other graphs run through <see cref="ExecuteLogicAction"/>. Its inputs are its <see cref="BaseLogicParam"/> nodes.</summary>
public sealed class TemplateLogic : VisualLogic
{
    Action<int>? executionCompleteCallback;

    public void SetCallback(Action<int>? _executionCompleteCallback) => executionCompleteCallback = _executionCompleteCallback;

    /// <summary>Tells the caller how it went. After a wait nobody listens any more.</summary>
    public void ReturnCode(int code) => executionCompleteCallback?.Invoke(code);
}
