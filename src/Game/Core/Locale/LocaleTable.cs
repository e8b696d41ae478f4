using System.Text.RegularExpressions;

namespace Clipcaster.Game.Core;

/// <summary>
/// The texts of the loaded language by key. A feature keeps its texts in one file, with a column for each language;
/// a language may also come as a whole, as "locales_FR.txt".
/// </summary>
sealed partial class LocaleTable
{
    readonly List<string[]> available = [];

    public Dictionary<string, string>? Texts { get; private set; }

    /// <summary>Code of the loaded language, in lower case.</summary>
    public string Language { get; private set; } = "";

    public string ThousandsSeparator { get; set; } = ",";
    public string DecimalSeparator { get; set; } = ".";
    public bool IsChosen { get; set; }
    public Dictionary<string, string> GameVariables { get; } = [];

    /// <summary>Code and display name of each language, in the order of the list.</summary>
    public IReadOnlyList<(string Code, string Name)> Languages
    {
        get
        {
            if (available.Count == 0)
                available.AddRange(ReadLanguages());
            return [.. available.Select(language => (language[0], language[1]))];
        }
    }

    public static string Folder => FileManager.StreamingAssetsPath + LocaleConfigData.GetConfig().LocalesFolder;

    /// <summary>Loads English and lays the language over it. English alone when it has no texts.</summary>
    public void Load(string code)
    {
        Log.Info("Loading locale " + code);
        var texts = new Dictionary<string, string>();
        foreach (var (key, text) in Read(LocaleManager.default_locale))
            texts.TryAdd(key, text);
        Language = LocaleManager.default_locale;
        if (!code.Equals(LocaleManager.default_locale, StringComparison.OrdinalIgnoreCase))
        {
            var own = Read(code).ToList();
            foreach (var (key, text) in own)
                if (text != "")
                    texts[key] = text;
            if (own.Count > 0)
                Language = code.ToLowerInvariant();
            else
                Log.Warning($"There are no texts for the language '{code}'");
        }
        if (texts.Count > 0)
            Texts = texts;
        else
            Log.Error($"There are no texts in {Folder}");
    }

    public static IEnumerable<(string Key, string Text)> Read(string code)
    {
        if (!Directory.Exists(Folder))
            yield break;
        foreach (
            string file in Directory.EnumerateFiles(Folder, "*.tsv").Order(StringComparer.Ordinal).Append($"{Folder}/locales_{code.ToUpperInvariant()}.txt")
        )
        {
            var rows = Rows(file);
            int key = Column(rows, "key");
            int text = Column(rows, code);
            if (key < 0 || text < 0)
                continue;
            foreach (string[] cells in rows.Skip(1))
                if (cells.Length > key && cells[key] != "")
                    yield return (cells[key], cells.Length > text ? SpaceBeforeUnit().Replace(cells[text], "\u00a0").Replace("\\n", "\n") : "");
        }
    }

    static IEnumerable<string[]> ReadLanguages()
    {
        var rows = Rows(Folder + "/locales_LANGS.txt");
        int key = Column(rows, "key");
        var names = rows.FirstOrDefault(cells => key >= 0 && cells.Length > key && cells[key] == LocaleManager.language_name);
        for (int i = key + 1; i < names?.Length; i++)
            if (!string.IsNullOrWhiteSpace(names[i]))
                yield return [rows[0][i], names[i]];
    }

    static int Column(List<string[]> rows, string name) =>
        rows.Count == 0 ? -1 : Array.FindLastIndex(rows[0], cell => cell.Equals(name, StringComparison.OrdinalIgnoreCase));

    static List<string[]> Rows(string file) =>
        File.Exists(file) ? [.. File.ReadLines(file).Where(line => line != "" && line[0] != '#').Select(line => line.Split('\t'))] : [];

    /// <summary>As in "10–20 h" and "{0} min", where no line may break.</summary>
    [GeneratedRegex(@"(?<=[\d}]) (?=(h|min)\b)")]
    private static partial Regex SpaceBeforeUnit();
}
