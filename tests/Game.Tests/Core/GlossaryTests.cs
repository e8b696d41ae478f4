using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Clipcaster.Game.Tests.Core;

/// <summary>One thing has one word. Whoever writes a text finds here the words that we chose, and those we chose against.</summary>
public class GlossaryTests
{
    const int English = 1;
    const int Spanish = 2;

    static readonly (int Language, string Chosen, string Avoided)[] glossary =
    [
        (English, "corner", "workbench"),
        (English, "the Depot", "creators' house"),
        (English, "crew", "collaborator"),
        (English, "crew pass", "crew badge"),
        (English, "town hall", "city hall"),
        (English, "parcel", "package"),
        (English, "bag", "backpack"),
        (English, "follower", "subscriber"),
        (English, "skill point", "talent point"),
        (English, "loyalty", "engagement"),
        (English, "town centre", "city centre"),
        (English, "arcade machine", "fighting cabinet"),
        (English, "noon", "12pm"),
        (English, "10am to 8pm", @"\d to 2\d"),
        (Spanish, "rincón", "mesa de trabajo"),
        (Spanish, "la Cochera", "casa de creadores"),
        (Spanish, "equipo", "colaborador"),
        (Spanish, "seguidor", "suscriptor"),
        (Spanish, "talento", "habilidad"),
        (Spanish, "pueblo", @"ciudad\b"),
        (Spanish, "vídeo", @"\bvideos?\b"),
        (Spanish, "app", "aplicación"),
        (Spanish, "lápiz USB", "memoria USB"),
        (Spanish, "5%", @"[\d}] %"),
    ];

    [Fact]
    public void The_texts_keep_to_the_glossary()
    {
        string content = GameFolders.FindContent();
        var texts =
            from file in Directory.EnumerateFiles(Path.Combine(content, "locales"), "*.tsv")
            where Path.GetFileName(file) != "devtools.tsv"
            from cells in File.ReadLines(file).Select(line => line.Split('\t'))
            where cells.Length > Spanish
            select cells;
        var spoken =
            from file in Directory.EnumerateFiles(content, "*.xml", SearchOption.AllDirectories)
            from node in XDocument.Load(file).Descendants()
            where node.Attribute("en") != null && node.Attribute("es") != null
            select new[] { $"{Path.GetFileName(file)}: {node.Attribute("en")!.Value}", node.Attribute("en")!.Value, node.Attribute("es")!.Value };
        var strays =
            from cells in texts.Concat(spoken)
            from entry in glossary
            where Regex.IsMatch(cells[entry.Language], entry.Avoided, RegexOptions.IgnoreCase)
            select $"{cells[0]}: say \"{entry.Chosen}\"";
        Assert.Empty(strays.ToList());
    }
}
