namespace Clipcaster.Game.Ui;

/// <summary>Asks for a text to be typed.</summary>
public sealed class InputFieldEvent : GameEvent<InputFieldData>;

public sealed class InputFieldData : GameEventData
{
    [Authored]
    public string? CurrentText;

    public Action<string>? Callback;

    public InputFieldData() { }

    public InputFieldData(string? currentText, Action<string>? callback)
    {
        CurrentText = currentText;
        Callback = callback;
    }
}
