namespace Clipcaster.Engine.Assets;

/// <summary>A slip in a content file, with the place to mend it.</summary>
public sealed record ContentError(string File, int Line, string Message)
{
    public override string ToString() => $"{File}({Line}): error: {Message}";

    /// <summary>" Did you mean 'x'?" when one of the words is close enough, else nothing.</summary>
    public static string Suggest(string word, IEnumerable<string> known) => FindClose(word, known) is { } close ? $" Did you mean '{close}'?" : "";

    /// <summary>The word that was probably meant, if any is close enough. None if the word itself is known, and only out of place.</summary>
    public static string? FindClose(string word, IEnumerable<string> known)
    {
        var best = known.Select(candidate => (candidate, distance: Distance(word, candidate))).OrderBy(pair => pair.distance).FirstOrDefault();
        return best.candidate != null && best.candidate != word && best.distance <= Math.Max(2, word.Length / 3) ? best.candidate : null;
    }

    /// <summary>The same, or else all of them when they are few enough to choose from.</summary>
    public static string SuggestOrList(string word, IReadOnlyCollection<string> known)
    {
        const int Few = 12;
        string close = Suggest(word, known);
        return close == "" && known.Count is > 1 and <= Few ? $" There are {string.Join(", ", known)}." : close;
    }

    static int Distance(string a, string b)
    {
        // A name that stands in several folders needs its folder.
        if (b.EndsWith("/" + a, StringComparison.OrdinalIgnoreCase))
            return 0;
        var row = Enumerable.Range(0, b.Length + 1).ToArray();
        for (int i = 1; i <= a.Length; i++)
        {
            int diagonal = row[0];
            row[0] = i;
            for (int j = 1; j <= b.Length; j++)
            {
                int cost = char.ToLowerInvariant(a[i - 1]) == char.ToLowerInvariant(b[j - 1]) ? 0 : 1;
                (diagonal, row[j]) = (row[j], Math.Min(Math.Min(row[j], row[j - 1]) + 1, diagonal + cost));
            }
        }
        return row[b.Length];
    }
}
