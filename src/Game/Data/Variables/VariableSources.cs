/*
 * Collects the declared variable names from the content folder and reports the faulty ones. Names
 * and Check both draw on Declarations, which runs lazily and walks the folder anew each time it is
 * enumerated.
 */
namespace Clipcaster.Game.Data;

/// <summary>The game variables that exist: the files of "variables/" name each one once, with its meaning after a tab.</summary>
public static class VariableSources
{
    public static IEnumerable<string> Names() => Declarations().Select(declared => declared.Name);

    internal static IEnumerable<ContentError> Check(ContentReach reach) =>
        Declarations()
            .Where(declared => reach.FindVariableProblem(declared.Name) != null)
            .Select(declared => new ContentError(declared.File, declared.Line, reach.FindVariableProblem(declared.Name)!))
            .Concat(Repeated());

    /// <summary>
    /// The first declaration stands and each later one is an error, so a name declared three times
    /// gives two errors.
    /// </summary>
    static IEnumerable<ContentError> Repeated() =>
        Declarations()
            .GroupBy(declared => declared.Name)
            .SelectMany(same =>
                same.Skip(1).Select(again => new ContentError(again.File, again.Line, $"'{same.Key}' is declared already, in {same.First().File}."))
            );

    static IEnumerable<(string Name, string File, int Line)> Declarations()
    {
        string content = GameHost.Current.Folders.Content;
        string folder = Path.Combine(content, "variables");
        // Without the folder there are no names and no errors.
        if (!Directory.Exists(folder))
            yield break;
        // The ordinal order settles which of two files counts as first. The first line of each
        // file is skipped, and a line without a tab is a name as a whole.
        foreach (string file in Directory.EnumerateFiles(folder, "*.tsv").Order(StringComparer.Ordinal))
        foreach (var (number, line) in TableSources.Lines(file).Skip(1))
            yield return (line.Split('\t')[0], Path.GetRelativePath(content, file), number);
    }
}
