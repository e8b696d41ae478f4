using System.Text;
using Clipcaster.Game.Items;

namespace Clipcaster.Game.Data;

/// <summary>
/// The tables as authors write them: "tables/ItemData.tsv", or several files in "tables/ItemData/".
/// The first line names the columns; an empty cell is the default, a line that begins with # a remark.
/// </summary>
public static class TableSources
{
    public const string FolderName = "tables";

    static string Folder => Path.Combine(GameHost.Current.Folders.Content, FolderName);

    public static bool Exist => Directory.Exists(Folder);

    /// <summary>The table text of all static tables, or of the new-game rows of the others.</summary>
    public static string Read(bool isStatic)
    {
        var text = new StringBuilder();
        foreach (var table in new DAO().tables.Where(table => table.IsReadOnly() == isStatic))
        foreach (string file in Files(table.GetName()))
        {
            int columns = 0;
            text.Append("###").Append(table.GetName()).Append('\n');
            foreach (var (_, line) in Lines(file))
            {
                int cells = line.Count(letter => letter == '\t') + 1;
                columns = Math.Max(columns, cells);
                // Editors drop the tabs of empty cells at the end of a line.
                text.Append(line).Append('\t', columns - cells + 1).Append('\n');
            }
            text.Append('\n');
        }
        return text.ToString();
    }

    /// <summary>What is wrong with the files: unknown tables, columns, items, templates and texts, values that make no sense, repeated keys.</summary>
    /// <param name="texts">The keys of all texts.</param>
    internal static List<ContentError> Check(List<string> texts, ItemDataDAO items, ContentReach reach)
    {
        var errors = new List<ContentError>();
        var tables = new DAO().tables.ToDictionary(table => table.GetName());
        foreach (string path in Directory.EnumerateFileSystemEntries(Folder))
        {
            string name = Path.GetFileNameWithoutExtension(path);
            if (!tables.ContainsKey(name))
                errors.Add(
                    new ContentError(
                        Path.GetRelativePath(GameHost.Current.Folders.Content, path),
                        0,
                        $"There is no table '{name}'.{ContentError.Suggest(name, tables.Keys)}"
                    )
                );
        }
        foreach (var table in tables.Values)
        {
            var rows = new Dictionary<string, (string File, int Line)>();
            foreach (string file in Files(table.GetName()))
                Check(table, file, rows, texts, items, reach, errors);
            if (table is IBalanceTable { Numbers: var numbers } && rows.Count > 0)
                errors.AddRange(numbers.Except(rows.Keys).Select(number => Lack(table, number, rows, rows.Keys.Except(numbers))));
        }
        foreach (var table in KnownNames.Current.Tables.tables)
            if (Files(table.GetName()).FirstOrDefault() is { } file && (table as IChecked)?.FindProblem() is { } problem)
                errors.Add(new ContentError(Path.GetRelativePath(GameHost.Current.Folders.Content, file), 1, problem));
        return errors;
    }

    public static string? FindItemProblem(string id, ItemDataDAO items) =>
        id == "" || items.GetByID(id) != null ? null : $"There is no item '{id}'.{ContentError.Suggest(id, items.GetIdsList())}";

    /// <summary>Its name and what is told of it. Nobody asks what wearing nothing is like.</summary>
    static string[] TextsOfItem(string id) => id.EndsWith("_none", StringComparison.Ordinal) ? [$"_{id}"] : [$"_{id}", $"_{id}_desc"];

    /// <summary>Texts that begin with an underscore are keys, or the beginning of one: a number completes it, or a name if it ends with an underscore too.</summary>
    public static string? FindTextProblem(string text, List<string> texts) =>
        !text.StartsWith('_')
        || texts.Exists(key =>
            key.StartsWith(text, StringComparison.Ordinal)
            && (text[^1] == '_' || key.Skip(text.Length).All(letter => letter == '_' || char.IsAsciiDigit(letter)))
        )
            ? null
            : $"There is no text '{text}'.{ContentError.Suggest(text, texts)}";

    /// <summary>Tells of a number without a row: where it is misspelt, or else by the table, since a row that is gone has no place.</summary>
    static ContentError Lack(IDAOTable table, string number, Dictionary<string, (string File, int Line)> rows, IEnumerable<string> unread)
    {
        string problem = $"{table.GetName()} has no row '{number}'.";
        return ContentError.FindClose(number, unread) is { } misspelt
            ? new ContentError(rows[misspelt].File, rows[misspelt].Line, $"{problem} Is '{misspelt}' meant to be it?")
            : new ContentError(Path.Combine(FolderName, table.GetName()), 0, problem);
    }

    static void Check(
        IDAOTable table,
        string file,
        Dictionary<string, (string File, int Line)> rows,
        List<string> texts,
        ItemDataDAO items,
        ContentReach reach,
        List<ContentError> errors
    )
    {
        var assets = GameHost.Current.Assets;
        string[]? names = null;
        foreach (var (number, line) in Lines(file))
        {
            string[] cells = line.Split('\t');
            if (names == null)
            {
                names = cells;
                foreach (string name in names.Except(table.ColumnNames))
                    Report(number, $"{table.GetName()} has no column '{name}'.{ContentError.Suggest(name, table.ColumnNames)}");
                if (!names.Contains("id"))
                    Report(number, "The column 'id' is missing.");
                continue;
            }
            if (cells.Length > names.Length)
                Report(number, $"There are {cells.Length} cells for {names.Length} columns.");
            for (int i = 0; i < Math.Min(cells.Length, names.Length); i++)
            {
                if (table.FindProblem(names[i], cells[i]) is { } problem)
                    Report(number, $"{names[i]}: {problem}");
                if (FindTextProblem(cells[i], texts) is { } noText)
                    Report(number, noText);
                if (names[i] == "asset_key" && cells[i] != "" && !assets.Has(cells[i]))
                    Report(number, $"There is no template '{cells[i]}'.{ContentError.Suggest(cells[i], assets.Names)}");
                if (names[i].StartsWith("id_item", StringComparison.Ordinal) && FindItemProblem(cells[i], items) is { } noItem)
                    Report(number, noItem);
            }
            int key = Array.IndexOf(names, "id");
            if (key < 0)
                continue;
            string id = cells.ElementAtOrDefault(key) ?? "";
            if (!rows.TryAdd(id, (Path.GetRelativePath(GameHost.Current.Folders.Content, file), number)))
                Report(number, $"The key '{id}' is there already.");
            if (table is IBalanceTable && cells.ElementAtOrDefault(Array.IndexOf(names, "value")) is null or "")
                Report(number, $"'{id}' has no value.");
            if (table is VariableDAO && new GlobalVars(id).FindProblem() is { } undeclared)
                Report(number, undeclared);
            if (table is ItemDataDAO)
                foreach (string text in TextsOfItem(id).Except(texts))
                    Report(number, $"There is no text '{text}'.{ContentError.Suggest(text, texts)}");
            if (reach.FindRowProblem(table, id) is { } outOfReach)
                Report(number, outOfReach);
        }

        void Report(int line, string message) => errors.Add(new ContentError(Path.GetRelativePath(GameHost.Current.Folders.Content, file), line, message));
    }

    static IEnumerable<string> Files(string table)
    {
        string path = Path.Combine(Folder, table);
        if (File.Exists(path + ".tsv"))
            yield return path + ".tsv";
        if (Directory.Exists(path))
            foreach (string file in Directory.EnumerateFiles(path, "*.tsv").Order(StringComparer.Ordinal))
                yield return file;
    }

    /// <summary>The lines of a tab-separated file that are neither empty nor remarks.</summary>
    public static IEnumerable<(int Number, string Line)> Lines(string file) =>
        File.ReadLines(file).Select((line, index) => (index + 1, line)).Where(item => item.line.Trim() != "" && !item.line.StartsWith('#'));
}
