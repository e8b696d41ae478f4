using Clipcaster.Engine.Interface;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.DevTools;

/// <summary>A list to choose from, and a button that does something with the choice. With nothing to choose, both are off.</summary>
public sealed class UICheatsPicker : Component
{
    [Authored]
    Dropdown options = null!;

    [Authored]
    UIButtonBase button = null!;

    Action? apply;

    /// <param name="describe">The text of an option, where its own would not do.</param>
    public void Offer<T>(IEnumerable<T> values, Action<T> use, Func<T, string>? describe = null)
        where T : notnull
    {
        List<T> offered = [.. values];
        options.SetOptions(offered.Select(describe ?? (value => value.ToString()!)));
        options.Interactable = button.Interactable = offered.Count > 0;
        apply = offered.Count > 0 ? () => use(offered[options.Index]) : null;
    }

    protected override void WhenCreated() => button.onClick.AddListener(() => apply?.Invoke());
}
