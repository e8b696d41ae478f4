using System.Text.RegularExpressions;

namespace Clipcaster.Game.Tests;

/// <summary>Keeps the page for engineers true while the code it quotes changes.</summary>
public partial class GuideTests
{
    [Fact]
    public void What_the_guide_quotes_and_links_is_there()
    {
        string folder = Path.GetFullPath(Path.Combine(GameFolders.FindContent(), "..", "src"));
        string guide = File.ReadAllText(Path.Combine(folder, "README.md"));
        Assert.All(Link().Matches(guide), link => Assert.True(Path.Exists(Path.Combine(folder, link.Groups["file"].Value)), link.Value));
        var quotes = Quote().Matches(guide);
        Assert.Equal(Regex.Count(guide, "^```", RegexOptions.Multiline), quotes.Count * 2);
        Assert.All(
            quotes,
            quote =>
            {
                // A quote may leave lines out, but not change their order.
                string rest = File.ReadAllText(Path.Combine(folder, quote.Groups["file"].Value));
                foreach (string line in quote.Groups["text"].Value.Split('\n', StringSplitOptions.RemoveEmptyEntries))
                {
                    int at = rest.IndexOf(line, StringComparison.Ordinal);
                    Assert.True(at >= 0, $"{quote.Groups["file"]} no longer says: {line}");
                    rest = rest[(at + line.Length)..];
                }
            }
        );
    }

    [GeneratedRegex(@"\]\((?<file>[^)]+)\)")]
    private static partial Regex Link();

    [GeneratedRegex(@"\]\((?<file>[^)]+)\):\n\n```\w*\n(?<text>.*?)^```$", RegexOptions.Singleline | RegexOptions.Multiline)]
    private static partial Regex Quote();
}
