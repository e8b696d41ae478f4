namespace Clipcaster.Game.Core;

/// <summary>One text, as content refers to it. Parameters are keys too; their texts fill {0}, {1} and so on.</summary>
public sealed class LocaleKey : IChecked
{
    [Authored]
    public string key = "";

    [Authored]
    public List<string>? parameters;

    public string locale => LocaleManager.getLiteral(key, [.. (parameters ?? []).Select(parameter => LocaleManager.getLiteral(parameter))]);

    public static LocaleKey Parse(string text) => new() { key = text };

    public string? FindProblem() => KnownNames.Missing("text", key, KnownNames.Current.Texts);

    public override string ToString() => locale;
}
