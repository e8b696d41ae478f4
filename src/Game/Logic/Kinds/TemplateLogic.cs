namespace Clipcaster.Game.Logic;

/// <summary>A routine that other graphs run through <see cref="ExecuteLogicAction"/>. Its inputs are its <see cref="BaseLogicParam"/> nodes.</summary>
public sealed class TemplateLogic : VisualLogic
{
    Action<int>? executionCompleteCallback;

    public void SetCallback(Action<int>? _executionCompleteCallback) => executionCompleteCallback = _executionCompleteCallback;

    /// <summary>Tells the calling graph how it went. Has no effect once the template has waited, since the caller has gone on.</summary>
    public void ReturnCode(int code) => executionCompleteCallback?.Invoke(code);
}
