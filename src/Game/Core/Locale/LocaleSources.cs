using System.Text.RegularExpressions;
using Clipcaster.Game.Input;
using Clipcaster.Game.Trends;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Core;

/// <summary>Looks for slips in the text files.</summary>
public static partial class LocaleSources
{
    /// <summary>Small words that no other language of the game has.</summary>
    static readonly string[] englishWords = [.. "and are for from have it my not of that the they this to was we what with you your".Split(' ')];

    /// <summary>Missing translations, repeated keys, and numbered placeholders that one language has and another lacks.</summary>
    public static List<ContentError> Check()
    {
        var errors = new List<ContentError>();
        var keys = new HashSet<string>();
        string folder = LocaleTable.Folder;
        foreach (string file in Directory.EnumerateFiles(folder, "*.tsv").Order(StringComparer.Ordinal))
        {
            string[]? names = null;
            foreach (var (number, line) in TableSources.Lines(file))
            {
                string[] cells = line.Split('	');
                string? problem = names == null ? FindHeadProblem(cells) : FindProblem(cells, names, keys);
                if (problem != null)
                    errors.Add(new ContentError(Path.GetRelativePath(GameHost.Current.Folders.Content, file), number, problem));
                // A file with wrong column names is not checked any further.
                if (names == null && problem != null)
                    break;
                names ??= cells;
            }
        }
        return errors;
    }

    /// <summary>All keys that have an English text.</summary>
    public static List<string> Keys() => [.. LocaleTable.Read(LocaleManager.default_locale).Select(entry => entry.Key)];

    static string? FindHeadProblem(string[] cells) =>
        cells is ["key", "EN", "ES", ..] ? null : "The first line names the columns, with tabs between them: key, EN, ES.";

    static string? FindProblem(string[] cells, string[] names, HashSet<string> keys)
    {
        if (cells.Length != names.Length)
            return $"There are {cells.Length} cells for {names.Length} columns. Cells have tabs between them.";
        if (!keys.Add(cells[0]))
            return $"The key '{cells[0]}' is there already.";
        int empty = Array.FindIndex(cells, string.IsNullOrWhiteSpace);
        if (empty >= 0)
            return $"'{cells[0]}' has no text in {names[empty]}.";
        for (int i = 2; i < cells.Length; i++)
            if (!Placeholders(cells[i]).SetEquals(Placeholders(cells[1])))
                return $"'{cells[0]}' has other placeholders in {names[i]} than in {names[1]}.";
            else if (ShownHours.ToldIn(cells[1]) is { Count: > 0 } told && !ShownHours.ToldIn(cells[i]).SequenceEqual(told))
                return $"'{cells[0]}' tells other hours in {names[i]} than in {names[1]}.";
            else if (FindEnglish(cells[i], cells[1]) is { } word)
                return $"'{cells[0]}' is still English in {names[i]}: it says \"{word}\".";
        return FindPlaceholderProblem(cells[1]) ?? FindShutShop(cells[0], cells[1]);
    }

    /// <summary>Tells of a hint that names a shop with other hours than it has. What a mission's step says is compared with the step's own door.</summary>
    static string? FindShutShop(string key, string english)
    {
        var known = KnownNames.Current;
        if (ShownHours.ToldIn(english) is not [var told, ..] || known.StepTexts.Contains(key))
            return null;
        var shop = known.Tables.WorldMapSpot.First(spot =>
            key == $"_about_{spot.id}" || (spot.icon == "store" && english.Contains(known.English[spot.locale_name]))
        );
        var open = shop?.OpenHours ?? known.Tables.Scene.GetByID(shop?.scene ?? SceneType.None)?.OpenHours;
        return open == null || open == told ? null : $"'{key}' says {told}, but the hours of {shop!.id} are {open}.";
    }

    /// <summary>Tells of a placeholder that names something that is not there, such as {key:Walking.Fly}.</summary>
    public static string? FindPlaceholderProblem(string text) =>
        Placeholders(text)
            .Select(place =>
                place[1..^1].Split(':') switch
                {
                    ["name", var who] => KnownNames.Missing("name", who, LocaleManager.GameVars),
                    ["key", var action] => action.Split('.').Length == 2 ? InputActionKey.Parse(action).FindProblem() : $"Write {place} as {{key:Map.Action}}.",
                    ["trend", var trend] => KnownNames.Missing("trend", trend, Enum.GetNames<TrendName>()),
                    ["var", var row, ..] => KnownNames.Missing("balance number", row, KnownNames.Current.Tables.GameBalance.GetIdsList()),
                    [_] or ["number", ..] => null,
                    _ => $"There is no placeholder like {place}.",
                }
            )
            .FirstOrDefault(problem => problem != null);

    /// <summary>
    /// A word by which one tells that a text of another language was left in English; null if it has none. A single word or a name
    /// may be the same in both.
    /// </summary>
    public static string? FindEnglish(string text, string english)
    {
        var words = Words().Matches(Placeholder().Replace(text, "")).Select(match => match.Value).ToList();
        return words.Find(word => englishWords.Contains(word, StringComparer.OrdinalIgnoreCase))
            ?? (text == english && words.Count > 1 ? words.Find(word => char.IsLower(word[0])) : null);
    }

    public static HashSet<string> Placeholders(string text) => [.. Placeholder().Matches(text).Select(match => match.Value)];

    [GeneratedRegex(@"\{(\d+|[a-z]+:[^}]*)\}")]
    private static partial Regex Placeholder();

    [GeneratedRegex(@"\p{L}+")]
    private static partial Regex Words();
}
