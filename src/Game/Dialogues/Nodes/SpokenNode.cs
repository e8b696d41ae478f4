using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Logic;

namespace Clipcaster.Game.Dialogues;

/// <summary>
/// A line or an answer. It names a shared text, or carries its own words in an attribute for each language, so that a
/// conversation reads as a script. The inputs p0, p1 and so on fill the numbered places.
/// </summary>
public abstract class SpokenNode : DialogueNode, IChecked
{
    private protected readonly SentencePort next = new();

    /// <summary>A key, or what a node tells.</summary>
    readonly InPort<string> text = new();

    public string Words
    {
        get
        {
            string[] labels = TextParameters.Read(DynamicInput);
            return text.IsWritten
                ? LocaleManager.getLiteral(text.Value, labels)
                : LocaleManager.Fill(WordsIn(LocaleManager.currentLanguage) ?? WordsIn(LocaleManager.default_locale)!, labels);
        }
    }

    protected override IEnumerable<(string Name, Type Type)> PossibleInputs => Languages.Select(code => (code, typeof(string))).Concat(TextParameters.Ports);

    static IEnumerable<string> Languages => LocaleManager.available_languages.Select(language => language.Code.ToLowerInvariant());

    protected override string? FindProblem()
    {
        if (text.IsWritten)
            return Languages.Any(code => WordsIn(code) != null) ? "Write either a text or the words themselves." : null;
        if (Languages.FirstOrDefault(code => string.IsNullOrWhiteSpace(WordsIn(code))) is { } missing)
            return $"The words in '{missing}' are missing.";
        var places = LocaleSources.Placeholders(WordsIn(LocaleManager.default_locale)!);
        if (Languages.FirstOrDefault(code => !LocaleSources.Placeholders(WordsIn(code)!).SetEquals(places)) is { } other)
            return $"The words in '{other}' have other placeholders than those in '{LocaleManager.default_locale}'.";
        return places.FirstOrDefault(place => char.IsDigit(place[1]) && DynamicInput("p" + place[1..^1]) == null) is { } empty
            ? $"Nothing fills {empty}."
            : null;
    }

    string? IChecked.FindProblem() =>
        Languages
            .Skip(1)
            .Select(code => LocaleSources.FindEnglish(WordsIn(code) ?? "", WordsIn(LocaleManager.default_locale) ?? ""))
            .FirstOrDefault(word => word != null)
            is { } english
            ? $"These words are still English: they say \"{english}\"."
            : null;

    string? WordsIn(string language) => DynamicInput(language)?.Read() as string;
}
