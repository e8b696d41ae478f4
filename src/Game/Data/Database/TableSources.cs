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
            var keys = new HashSet<string>();
            foreach (string file in Files(table.GetName()))
                Check(table, file, keys, texts, items, reach, errors);
        }
        foreach (var table in KnownNames.Current.Tables.tables)
            if (Files(table.GetName()).FirstOrDefault() is { } file && (table as IChecked)?.FindProblem() is { } problem)
                errors.Add(new ContentError(Path.GetRelativePath(GameHost.Current.Folders.Content, file), 1, problem));
        return errors;
    }

    public static string? FindItemProblem(string id, ItemDataDAO items) =>
        id == "" || items.GetByID(id) != null ? null : $"There is no item '{id}'.{ContentError.Suggest(id, items.GetIdsList())}";

    /// <summary>Texts that begin with an underscore are keys, or the beginning of one: a number completes it, or a name if it ends with an underscore too.</summary>
    public static string? FindTextProblem(string text, List<string> texts) =>
        !text.StartsWith('_')
        || texts.Exists(key =>
            key.StartsWith(text, StringComparison.Ordinal)
            && (text[^1] == '_' || key.Skip(text.Length).All(letter => letter == '_' || char.IsAsciiDigit(letter)))
        )
            ? null
            : $"There is no text '{text}'.{ContentError.Suggest(text, texts)}";

    static void Check(IDAOTable table, string file, HashSet<string> keys, List<string> texts, ItemDataDAO items, ContentReach reach, List<ContentError> errors)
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
            if (!keys.Add(id))
                Report(number, $"The key '{id}' is there already.");
            if (table is VariableDAO && new GlobalVars(id).FindProblem() is { } undeclared)
                Report(number, undeclared);
            // The name of an item is the text whose key is its id.
            if (table is ItemDataDAO && !texts.Contains("_" + id))
                Report(number, $"There is no text '_{id}'.{ContentError.Suggest("_" + id, texts)}");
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
