namespace Clipcaster.Game.Ui;

/// <summary>Where a system with an on-screen keyboard would open it for a text field. A desktop has none.</summary>
public sealed class UIInputHandle : Component
{
    Action<string>? _onclose;

    public bool IsUsing => false;

    /// <summary>Whether a keyboard was opened.</summary>
    public bool Init(Action<string> onClose)
    {
        _onclose = onClose;
        return false;
    }

    /// <summary>Takes what was typed on such a keyboard.</summary>
    internal void Close(string text)
    {
        Log.Info("UIInputHandle: Closing selected handle");
        var call = _onclose;
        _onclose = null;
        try
        {
            call?.Invoke(text);
        }
        catch (Exception exception)
        {
            Log.Error("UIInputHandle.OnClose :: " + exception.Message, this);
        }
    }
}
