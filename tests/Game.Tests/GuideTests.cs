using System.Text.RegularExpressions;

namespace Clipcaster.Game.Tests;

/// <summary>Keeps the guides true while the files that they quote and link change.</summary>
public partial class GuideTests
{
    [Theory]
    [InlineData("README.md")]
    [InlineData("src/README.md")]
    [InlineData("src/RULES.md")]
    [InlineData("content/README.md")]
    public void What_a_guide_links_is_there(string guide)
    {
        string file = Path.Combine(GameFolders.FindContent(), "..", guide);
        string folder = Path.GetDirectoryName(file)!;
        var links = Link().Matches(File.ReadAllText(file));
        Assert.NotEmpty(links);
        Assert.All(links, link => Assert.True(Path.Exists(Path.Combine(folder, link.Groups["file"].Value)), link.Value));
    }

    [Fact]
    public void The_files_that_decide_have_the_names_that_the_guide_gives()
    {
        string guide = Path.Combine(GameFolders.FindContent(), "..", "src", "RULES.md");
        var names = NameInFile().Matches(File.ReadAllText(guide));
        Assert.NotEmpty(names);
        Assert.All(
            names,
            name =>
                Assert.Contains(
                    name.Groups["name"].Value,
                    File.ReadAllText(Path.Combine(Path.GetDirectoryName(guide)!, name.Groups["file"].Value)),
                    StringComparison.Ordinal
                )
        );
    }

    [Fact]
    public void What_the_guide_to_the_code_quotes_is_there()
    {
        string folder = Path.GetFullPath(Path.Combine(GameFolders.FindContent(), "..", "src"));
        string guide = File.ReadAllText(Path.Combine(folder, "README.md"));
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

    /// <summary>A newer package may ask for a newer system than before.</summary>
    [Fact]
    public void The_oldest_system_that_the_readme_names_has_what_the_libraries_ask_for()
    {
        var needed = Directory.EnumerateFiles(AppContext.BaseDirectory, "*.so").Max(SystemLibraries.NeededGlibc);
        Assert.Contains($"glibc {needed} ", File.ReadAllText(Path.Combine(GameFolders.FindContent(), "..", "README.md")));
    }

    [GeneratedRegex(@"\]\((?<file>[^)#]*)[^)]*\)")]
    private static partial Regex Link();

    [GeneratedRegex(@"\]\((?<file>[^)]+)\) `(?<name>[^`]+)`")]
    private static partial Regex NameInFile();

    [GeneratedRegex(@"\]\((?<file>[^)]+)\):\n\n```\w*\n(?<text>.*?)^```$", RegexOptions.Singleline | RegexOptions.Multiline)]
    private static partial Regex Quote();
}
