/*
 * Checks that names used in content and code lead to something that exists. Three tests run
 * against the real content: one expects no slips from ContentCheck, one reads static fields of the
 * game's assembly by reflection, and one searches the game's source text for literals. The last
 * writes a small faulty content folder and compares the reported slips word for word. Each test
 * opens a game or host before it looks anything up.
 */
using System.Reflection;
using System.Text.RegularExpressions;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests;

public sealed class ContentTests
{
    [Fact]
    public void The_content_has_no_slips()
    {
        using var game = TestGame.Empty();
        Assert.Empty(ContentCheck.Run());
    }

    [Fact]
    public void What_the_code_names_is_there()
    {
        using var game = TestGame.Empty();
        // Collects IChecked values from static fields, whether a field holds one or an array of
        // them. Types with open generic parameters are left out because reflection cannot read
        // their static fields. OfType drops nulls, so an unset field is not reported.
        var names = typeof(ContentCheck)
            .Assembly.GetTypes()
            .Where(type => !type.ContainsGenericParameters)
            .SelectMany(type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
            .Where(field => field.FieldType.IsAssignableTo(typeof(IChecked)) || field.FieldType.GetElementType()?.IsAssignableTo(typeof(IChecked)) == true)
            .SelectMany(field => (field.GetValue(null) as Array ?? new[] { field.GetValue(null) }).OfType<IChecked>().Select(name => (field, name)))
            .ToList();
        // Assert.All passes on an empty list, so this keeps the test from succeeding when the
        // search finds nothing.
        Assert.NotEmpty(names);
        Assert.All(
            names,
            found => Assert.True(found.name.FindProblem() == null, $"{found.field.DeclaringType}.{found.field.Name}: {found.name.FindProblem()}")
        );
    }

    /// <summary>Texts and sounds are too many for constants, and a wrong one would only show as its key, or stay silent.</summary>
    [Fact]
    public void The_texts_and_sounds_that_the_code_spells_out_are_there()
    {
        using var game = TestGame.Empty();
        string[] notTexts = ["_skin", "_pp_key_", "_language_name"];
        var texts = LocaleSources.Keys();
        var lines = Directory
            .EnumerateFiles(Path.Combine(GameFolders.FindContent(), "../src/Game"), "*.cs", SearchOption.AllDirectories)
            .SelectMany(File.ReadLines)
            .ToList();
        // A literal counts as a key if it has the form _word_more. One that follows a plus sign
        // and a space is taken for the tail of a longer key and passed over.
        var keys = lines
            .SelectMany(line => Regex.Matches(line, "(?<![+] )\"(_[a-z]+_\\w+)\""))
            .Select(match => match.Groups[1].Value)
            .Where(key => !notTexts.Any(key.StartsWith))
            .ToHashSet();
        // Takes quoted words that follow PlaySound( on the same line with no semicolon between, so
        // PlaySound(on ? "a" : "b") yields both a and b. Interpolated strings are skipped, as
        // their names are only known at run time.
        var sounds = lines
            .SelectMany(line => Regex.Matches(line, "(?<=[pP]laySound\\([^;]*)(?<![$])\"(\\w+)\""))
            .Select(match => match.Groups[1].Value)
            .ToHashSet();
        // One known name for each pattern shows that the patterns still match the source.
        Assert.Contains("_ui_shortcuts_stand_up", keys);
        Assert.Contains("money_spend", sounds);
        var problems = keys.Select(key => TableSources.FindTextProblem(key, texts)).Concat(sounds.Select(sound => new SoundName(sound).FindProblem()));
        Assert.All(problems, problem => Assert.True(problem == null, problem));
    }

    [Fact]
    public void Names_of_nothing_are_slips()
    {
        string folder = Directory.CreateTempSubdirectory("clipcaster-content").FullName;
        Write(
            "locales/items.tsv",
            "key\tEN\tES\n_item_sofa\tSofa\tSofá\n_item_lamp\tLamp\tLámpara\n_item_sofa_desc\tSoft.\tBlando.\n_item_lamp_desc\tBright.\tClara."
        );
        Write("tables/ItemData.tsv", "id\ttype\tid_item_required\tasset_key\nitem_sofa\tFurnitur\titem_lamp\tSign\nitem_lamp\tDecoration\titem_soffa\tSigh");
        Write("tables/Scene.tsv", "id\tlocale_name\nHome_Basic\t_item_sofas");
        Write(
            "Home.xml",
            "<StartupSet><pieces>\n<StartupFurniture item='item_sofa' /><StartupFurniture item='item_lamp' />\n<StartupFurniture item='item_lump' />\n</pieces></StartupSet>"
        );
        Write("Sign.xml", "<Object><Label text='_item_lampe' /><Label text='_skin' /></Object>");
        using (new GameHost(new GameFolders(folder, folder)))
            Assert.Equal(
                [
                    "Home.xml(3): error: There is no item 'item_lump'. Did you mean 'item_lamp'?",
                    "Sign.xml(1): error: There is no text '_item_lampe'. Did you mean '_item_lamp'?",
                    "tables/ItemData.tsv(2): error: type: InventoryItemType has no value 'Furnitur'. Did you mean 'Furniture'?",
                    "tables/ItemData.tsv(3): error: There is no item 'item_soffa'. Did you mean 'item_sofa'?",
                    "tables/ItemData.tsv(3): error: There is no template 'Sigh'. Did you mean 'Sign'?",
                    "tables/Scene.tsv(2): error: There is no text '_item_sofas'. Did you mean '_item_sofa'?",
                    "tables/Scene.tsv(1): error: Scenes/Home_Basic.xml needs an object with a Loader.",
                ],
                ContentCheck.Run().Select(slip => slip.ToString())
            );
        Directory.Delete(folder, recursive: true);

        void Write(string file, string text)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(folder, file))!);
            File.WriteAllText(Path.Combine(folder, file), text);
        }
    }
}
