using System.Reflection;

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
        var names = typeof(ContentCheck)
            .Assembly.GetTypes()
            .Where(type => !type.ContainsGenericParameters)
            .SelectMany(type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
            .Where(field => field.FieldType.IsAssignableTo(typeof(IChecked)) || field.FieldType.GetElementType()?.IsAssignableTo(typeof(IChecked)) == true)
            .SelectMany(field => (field.GetValue(null) as Array ?? new[] { field.GetValue(null) }).OfType<IChecked>().Select(name => (field, name)))
            .ToList();
        Assert.NotEmpty(names);
        Assert.All(
            names,
            found => Assert.True(found.name.FindProblem() == null, $"{found.field.DeclaringType}.{found.field.Name}: {found.name.FindProblem()}")
        );
    }

    [Fact]
    public void A_misspelt_name_is_a_slip()
    {
        (string File, string Right, string Wrong, string Slip)[] planted =
        [
            ("GameStates/Settings.xml", "Cancel=\"GameStateUISettings", "Cancel=\"GameStateUISetings", "There is no GameStateBase 'GameStateUISetings'"),
            ("Scenes/Home_Basic.xml", "home_exit_enabled", "home_exit_enable", "There is no variable 'intro_interactives_home_exit_enable'"),
            ("Scenes/Home_Basic.xml", "StreetPort_Enter", "StreetPort_Entre", "There is no walk point 'Home_StreetPort_Entre'"),
            ("Scenes/Home_Basic.xml", "sceneArt=\"Home_Basic", "sceneArt=\"Home_Basik", "There is no place 'Home_Basik'"),
            ("Scenes/Home_Basic.xml", "Walking.InteractionSouth", "Walking.InteractSouth", "There is no input action 'Walking.InteractSouth'"),
            ("Scenes/Home_Basic.xml", "_ui_shortcuts_lights", "_ui_shortcuts_ligh", "There is no text '_ui_shortcuts_ligh'"),
            ("Scenes/Home_Basic.xml", "model=\"LightSwitch\"", "model=\"LightSwitch\" colours=\"Lever #FFFFFF\"", "has no part 'Lever'"),
            ("GameStates/Night.xml", "animation=\"Faint", "animation=\"Feint", "There is no animation 'Feint'"),
            ("tables/GameBalance/player.tsv", "StartupMoneyDefault", "StartupMoney", "GameBalance has no row 'StartupMoneyDefault'"),
        ];
        string content = GameFolders.FindContent();
        string folder = Directory.CreateTempSubdirectory("clipcaster-content").FullName;
        foreach (string file in Directory.EnumerateFiles(content, "*", SearchOption.AllDirectories))
        {
            string copy = Path.Combine(folder, Path.GetRelativePath(content, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        foreach (var (file, right, wrong, _) in planted)
            File.WriteAllText(Path.Combine(folder, file), File.ReadAllText(Path.Combine(folder, file)).Replace(right, wrong));

        using (new GameHost(new GameFolders(folder, folder)))
        {
            var found = ContentCheck.Run();
            Assert.All(planted, slip => Assert.Contains(found, error => error.Message.Contains(slip.Slip) && error.Line > 0));
        }
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Names_of_nothing_are_slips()
    {
        string folder = Directory.CreateTempSubdirectory("clipcaster-content").FullName;
        Write("locales/items.tsv", "key\tEN\tES\n_item_sofa\tSofa\tSofá\n_item_lamp\tLamp\tLámpara");
        Write("tables/ItemData.tsv", "id\ttype\tid_item_required\tasset_key\nitem_sofa\tFurnitur\titem_lamp\tSign\nitem_lamp\tDecoration\titem_soffa\tSigh");
        Write("tables/Scene.tsv", "id\tlocale_name\nHome_Basic\t_item_sofas");
        Write("Home.xml", "<StartupSet><pieces>\n<StartupFurniture item='item_sofa' />\n<StartupFurniture item='item_lump' />\n</pieces></StartupSet>");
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
