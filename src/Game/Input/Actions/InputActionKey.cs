using Clipcaster.Engine.Input;

namespace Clipcaster.Game.Input;

/// <summary>Names an action in content, written as "UI.Cancel".</summary>
public sealed class InputActionKey : IChecked
{
    public InputActionKey() { }

    public InputActionKey(InputAction? action)
    {
        Map = action?.Map.Name ?? "";
        Action = action?.Name ?? "";
    }

    [Authored]
    public string Map { get; set; } = "";

    [Authored]
    public string Action { get; set; } = "";

    public static InputActionKey Parse(string text) =>
        text.Split('.') is [var map, var action] ? new InputActionKey { Map = map, Action = action } : throw new FormatException();

    public string? FindProblem()
    {
        var actions = GameHost.Current.Assets.Load<InputActionAsset>("Settings/Inputs")?.Actions ?? [];
        return Action == "" ? null : KnownNames.Missing("input action", $"{Map}.{Action}", actions.Select(action => $"{action.Map.Name}.{action.Name}"));
    }
}
