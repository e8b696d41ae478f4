namespace Clipcaster.Game.Ui;

/// <summary>
/// The settings of an open panel: what each was when it opened and what the player has made of it since. So a panel
/// can apply only what changed, or put everything back.
/// </summary>
public sealed class UIRevisable
{
    readonly Dictionary<string, object?> initial = [];
    readonly Dictionary<string, object?> current = [];

    public UIRevisable() { }

    public UIRevisable(KeyValuePair<string, object?> value) => AddValue(value);

    public UIRevisable(IEnumerable<KeyValuePair<string, object?>> values)
    {
        foreach (var value in values)
            AddValue(value);
    }

    public void AddValue(KeyValuePair<string, object?> value) => AddValue(value.Key, value.Value);

    public void AddValue(string key, object? value) => initial[key] = current[key] = value;

    /// <summary>Keeps what the player chose. The first value of a key is also what it was.</summary>
    public void SetValue(string key, object? value)
    {
        initial.TryAdd(key, value);
        current[key] = value;
    }

    public T? GetInitialValue<T>(string key, T? defaultValue) => initial.TryGetValue(key, out var value) ? (T?)value : defaultValue;

    public T? GetCurrentValue<T>(string key, T? defaultValue) => current.TryGetValue(key, out var value) ? (T?)value : defaultValue;

    /// <summary>Every key with its present value, changed or not.</summary>
    public List<KeyValuePair<string, object?>> GetRevisableValues() =>
        [.. initial.Keys.Select(key => KeyValuePair.Create(key, current.GetValueOrDefault(key)))];

    /// <summary>Puts every value back, or forgets them all.</summary>
    public void ResetValues(bool removeValues)
    {
        current.Clear();
        if (removeValues)
            initial.Clear();
        foreach (var (key, value) in initial)
            current[key] = value;
    }
}
