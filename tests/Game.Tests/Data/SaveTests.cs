using System.Text.RegularExpressions;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Items;
using Clipcaster.Game.Ui;
using SkiaSharp;

namespace Clipcaster.Game.Tests.Data;

public sealed class SaveTests : IDisposable
{
    /// <summary>The system's error number.</summary>
    const int NoRoom = 28;

    readonly string saves = Directory.CreateTempSubdirectory("clipcaster-saves").FullName;

    string SlotFile => Path.Combine(saves, SavedGame.Id, SavedGame.Id + ".zr2");

    public void Dispose() => Directory.Delete(saves, recursive: true);

    [Fact]
    public void A_saved_game_goes_on_where_it_was()
    {
        using (TestGame.Empty(saves))
        {
            Assert.True(SavedGame.Load());
            var game = DataManager.get;
            Assert.Equal(250, game.money.GetMoney());
            Assert.True(game.vidoraChannel.ranking > 50, "A new channel stands at the end of the ranking");
            Assert.Equal(7, game.inventory.GetInventory(InventorySpace.CurrentDressing).Count());
            game.money.AddMoney(12_345_428);
            game.clipcaster.name = "Nora";
            game.db.Variable.SetVariable("met_the_mayor", 3);
            // Pasted texts may end with half an emoji.
            game.db.VariableString.SetVariable("motto", "Go \ud83d");
            TimeManager.get.CheatForceSetTime(5.5f);
            Assert.True(SavedGame.Save());
        }
        using (TestGame.Empty(saves))
        {
            Assert.True(SavedGame.Load());
            var game = DataManager.get;
            Assert.Equal((12_345_678, "Nora", 3), (game.money.GetMoney(), game.clipcaster.name, game.db.Variable.GetVariable("met_the_mayor")));
            var slot = Assert.Single(SaveGamedataManager.get.GetAllSavegamesMeta());
            Assert.Equal(("Nora", 12_345_678, 5.5f), (slot.Title, slot.Money, slot.GameTime));
        }
    }

    /// <summary>A disk that is full, or a process that dies, at any step of a save.</summary>
    [Fact]
    public void An_interrupted_save_leaves_the_last_one_whole()
    {
        int steps = 0;
        using (var host = TestGame.Empty(saves))
        {
            SavedGame.Load();
            KeepPicture("old");
            host.Get<Disk>().BeforeStep = _ => steps++;
            Assert.True(SavedGame.Save());
        }
        Assert.True(steps > 10);

        float last = 250;
        for (int failing = 1; failing <= steps; failing++)
        {
            bool saved;
            using (var host = TestGame.Empty(saves))
            {
                Assert.True(SavedGame.Load());
                DataManager.get.money.SetMoney(failing);
                KeepPicture($"new{failing}");
                int step = 0;
                host.Get<Disk>().BeforeStep = _ =>
                {
                    if (++step >= failing)
                        throw new IOException("No space left on device");
                };
                saved = SavedGame.Save();
                host.TakeErrors();
            }
            using (var host = TestGame.Empty(saves))
            {
                Assert.True(SavedGame.Load(), $"The game is lost when step {failing} of a save fails");
                float money = DataManager.get.money.GetMoney();
                Assert.True(money == failing || (money == last && !saved), $"{money} after step {failing}");
                Assert.True(HasPicture("old"));
                last = money;
            }
        }
    }

    [Theory]
    [InlineData("cut")]
    [InlineData("random")]
    [InlineData("another file")]
    [InlineData("one byte changed")]
    [InlineData("gone")]
    [InlineData("empty")]
    [InlineData("no sum and a table short")]
    [InlineData("no Channel")]
    [InlineData("no Inventory")]
    [InlineData("no Variable")]
    [InlineData("too new", "newer version")]
    public void A_damaged_game_is_left_alone_and_the_player_told(string damage, string told = "damaged")
    {
        using (TestGame.Empty(saves))
        {
            SavedGame.Load();
            SavedGame.Save();
        }
        byte[] data = File.ReadAllBytes(SlotFile);
        byte[]? damaged = damage switch
        {
            "cut" => data[..(data.Length / 2 - 3)],
            "random" => [.. Enumerable.Range(0, 4096).Select(i => (byte)(i * 7919 >> 3))],
            "another file" => File.ReadAllBytes(Directory.GetFiles(saves, "*.zrm").Single()),
            "too new" => SaveAs("99.0.0.0"),
            "empty" => [],
            "no sum and a table short" => Rewritten(text => WithoutSum(text).Replace("###VideoTrend\n", "")),
            ['n', 'o', ' ', .. var table] => Rewritten(text => Regex.Replace(WithoutSum(text), $"(###{table}\n.*\n)(.+\n)+", "$1")),
            "one byte changed" => [.. data[..999], (byte)~data[999], .. data[1000..]],
            _ => null,
        };
        if (damaged == null)
            File.Delete(SlotFile);
        else
            File.WriteAllBytes(SlotFile, damaged);

        using var host = TestGame.Empty(saves);
        Assert.False(SavedGame.Load());
        Assert.False(SavedGame.Save());
        Assert.Equal(damaged, File.Exists(SlotFile) ? File.ReadAllBytes(SlotFile) : null);
        Assert.Contains(told, DataManager.TakeLoadFailure()?.locale);
        Assert.Null(DataManager.TakeLoadFailure());
        Assert.NotEmpty(host.TakeErrors());
    }

    [Fact]
    public void The_menu_tells_that_a_game_cannot_be_loaded()
    {
        using (TestGame.Empty(saves))
        {
            SavedGame.Load();
            SavedGame.Save();
        }
        File.WriteAllText(SlotFile, "nonsense");

        using var game = TestGame.Start(saves: saves);
        game.Click("Continue");
        game.PlayUntil(() => UIManager.get?.popups.IsPopupActive(PopupType.UIAlert) == true, what: "The alert");
        Assert.Equal("MainMenu", game.Scenes.Active.Name);
        Assert.Equal("nonsense", File.ReadAllText(SlotFile));
        game.TakeErrors();
        game.Play(1);
        game.Click("OK");
        game.Play(1);
        Assert.True(game.CanClick("New game"));
    }

    [Fact]
    public void Without_the_shipped_tables_nothing_is_loaded_or_lost()
    {
        string content = Path.Combine(saves, "content");
        using (TestGame.Empty(saves))
        {
            SavedGame.Load();
            SavedGame.Save();
            Assert.Null(ContentPack.Write(content));
        }
        byte[] data = File.ReadAllBytes(SlotFile);
        using (new GameHost(new GameFolders(saves, content)))
            Assert.True(SavedGame.Load());

        string tables = Path.Combine(content, "data", "static_data.tsv");
        byte[] cipher = Convert.FromBase64String(File.ReadAllText(tables));
        cipher[cipher.Length / 2] ^= 1;
        foreach (string damaged in (string[])["nonsense", Convert.ToBase64String(cipher)])
        {
            File.WriteAllText(tables, damaged);
            using (new GameHost(new GameFolders(saves, content)))
            {
                Assert.False(SavedGame.Load());
                Assert.False(SavedGame.Save());
            }
            Assert.Equal(data, File.ReadAllBytes(SlotFile));
        }
    }

    [Fact]
    public void A_slot_without_a_sum_is_loaded_when_it_has_all_tables()
    {
        SaveGameOf(SavedGame.Id, "Nora");
        File.WriteAllBytes(SlotFile, Rewritten(WithoutSum));
        using var host = TestGame.Empty(saves);
        Assert.True(SavedGame.Load());
        Assert.Equal("Nora", DataManager.get.clipcaster.name);
    }

    [Fact]
    public void A_picture_that_finds_no_room_is_a_failed_save()
    {
        using var host = TestGame.Empty(saves);
        SavedGame.Load();
        KeepPicture("photo");
        int files = 0;
        host.Get<Disk>().BeforeStep = step => files += step == "create" && files++ == 0 ? throw new IOException("No space left on device") : 0;
        Assert.False(SavedGame.Save());
        Assert.False(File.Exists(SlotFile));
        host.TakeErrors();
        Assert.True(SavedGame.Save());
        Assert.Single(Directory.GetFiles(saves, "photo.jpg", SearchOption.AllDirectories));
    }

    [Fact]
    public void A_save_takes_the_room_of_the_sounds()
    {
        using var host = TestGame.Empty(saves);
        SavedGame.Load();
        string sound = Path.Combine(Directory.CreateDirectory(Path.Combine(host.Folders.Cache, "Sounds")).FullName, "rain.qoa");
        File.WriteAllText(sound, "");
        host.Get<Disk>().BeforeStep = _ =>
        {
            if (File.Exists(sound))
                throw new IOException("No space left on device", NoRoom);
        };
        Assert.True(SavedGame.Save());
        Assert.False(File.Exists(sound));
    }

    [Fact]
    public void Two_windows_on_one_game_do_not_replace_each_others_saves_unasked()
    {
        SaveGameOf(SavedGame.Id, "Nora");
        using var game = TestGame.Start("Scenes/Home_Basic", saves);
        using (TestGame.Empty(saves))
        {
            SavedGame.Load();
            DataManager.get.money.SetMoney(77);
            Assert.True(SavedGame.Save());
        }
        byte[] others = File.ReadAllBytes(SlotFile);
        game.Step(game.FrameTime);
        Assert.False(SavedGame.Save());
        game.Play(0.5f);
        game.Click("Play on unsaved");
        game.Play(0.5f);
        Assert.Equal(others, File.ReadAllBytes(SlotFile));

        Assert.False(SavedGame.Save());
        game.TakeErrors();
        game.Play(0.5f);
        game.Click("Replace it");
        game.Play(0.5f);
        Assert.NotEqual(others, File.ReadAllBytes(SlotFile));
        Assert.True(SavedGame.Save());
    }

    [Fact]
    public void The_menu_names_a_folder_that_cannot_be_written()
    {
        string file = Path.Combine(saves, "file");
        File.WriteAllText(file, "");
        using var game = TestGame.Start(saves: Path.Combine(file, "mine"));
        game.PlayUntil(() => UIManager.get.popups.IsPopupActive(PopupType.UIAlert), what: "The alert");
        game.TakeErrors();
        Assert.Contains(game.Scenes.FindAll<Label>(), label => label.Text.Contains($"isn't allowed to write to the folder {Path.Combine(file, "mine")}."));
        game.Play(1);
        game.Click("OK");
        game.Play(1);
        Assert.True(game.CanClick("New game"));
    }

    [Fact]
    public void A_night_whose_save_fails_is_saved_at_another_try()
    {
        using var game = TestGame.Start("Scenes/Home_Basic", saves);
        game.Get<Disk>().BeforeStep = _ => throw new IOException("No space left on device", NoRoom);
        game.GoToBed();
        game.ReadSummary(until: () => UIManager.get.popups.IsAsking);
        // Whoever presses on through the summary does not leave by it.
        game.Press(Key.Enter);
        game.Play(0.5f);
        Assert.True(UIManager.get.popups.IsAsking);
        Assert.Contains(game.Scenes.FindAll<Label>(), label => label.Text.StartsWith("The disk is full."));
        game.TakeErrors();

        game.Get<Disk>().BeforeStep = null;
        game.Click("Try again");
        game.Play(0.5f);
        game.ReadSummary();
        game.PlayUntilLoaded();
        Assert.Equal(("Home_Basic", 1), (game.Scenes.Active.Name, SaveGamedataManager.get.GetMostRecentMeta()?.GameTime));

        // Whoever plays on unsaved loses nothing by it.
        DataManager.get.money.SetMoney(4321);
        game.Get<Disk>().BeforeStep = _ => throw new IOException("Input/output error");
        // Whoever closes the window as they fall asleep is told that this night is not saved, and so is who then would rather stay.
        TimeManager.get.TimeLeap(0.5f);
        game.Use("Go to bed");
        game.PlayUntil(() => GameStateManager.get.currentState is GameStateSleepProgress);
        Assert.False(ClosingQuestion.MayClose());
        game.PlayUntil(() => UIManager.get.popups.IsAsking);
        game.TakeErrors();
        game.Play(0.5f);
        Assert.False(game.Shows(LocaleManager.getLiteral("_ui_popup_close_question_earlier")) || ClosingQuestion.MayClose());
        game.Play(0.5f);
        Assert.True(game.Shows(LocaleManager.getLiteral("_ui_popup_close_question_earlier")));
        game.Press(Key.Enter);
        game.Play(0.5f);
        Assert.False(game.Device.QuitRequested);
        Assert.True(UIManager.get.popups.IsAsking);
        game.Click("Play on");
        game.Play(0.5f);
        Assert.False(game.Shows(LocaleManager.getLiteral("_ui_daily_summary_saving")));
        game.ReadSummary();
        game.PlayUntilLoaded();
        game.Get<Disk>().BeforeStep = null;
        Assert.Equal((2, 4321), ((int)TimeManager.get.Time.Value, DataManager.get.money.GetMoney()));
        Assert.Equal(1, SaveGamedataManager.get.GetMostRecentMeta()?.GameTime);
    }

    [Fact]
    public void Two_windows_keep_each_others_records()
    {
        using var first = TestGame.Empty(saves);
        SavedGame.Load("first");
        using (var second = TestGame.Empty(saves))
        {
            SavedGame.Load("second");
            second.Seconds(2);
            SavedGame.Save();
        }
        SavedGame.Save();
        using var third = TestGame.Empty(saves);
        SavedGame.Load("third");
        // The one thing that the slot itself could not tell.
        Assert.True(SaveGamedataManager.get.GetSavegameMeta("second")?.PlayedTime > TimeSpan.TicksPerSecond);
    }

    [Theory]
    [InlineData("GameId", "\"../Documents\"")]
    [InlineData("FileDateTime", "-5")]
    [InlineData("FileDateTime", "9000000000000000000")]
    [InlineData("GameTime", "1e30")]
    [InlineData("Title", "null")]
    public void A_record_that_makes_no_sense_is_made_anew_from_its_slot(string member, string value)
    {
        SaveGameOf(SavedGame.Id, "Nora");
        using var host = TestGame.Empty(saves);
        string list = Directory.GetFiles(saves, "*.zrm").Single();
        File.WriteAllBytes(list, Encryptor.EncryptData(Regex.Replace(Encryptor.DecryptData(File.ReadAllBytes(list)), $"(\"{member}\":)[^,]*", "${1}" + value)));
        SavedGame.Load();
        var record = Assert.Single(SaveGamedataManager.get.GetAllSavegamesMeta());
        Assert.Equal((SavedGame.Id, "Nora", 3, File.GetLastWriteTimeUtc(SlotFile).Ticks), (record.GameId, record.Title, record.GameTime, record.FileDateTime));
    }

    [Fact]
    public void No_name_from_a_file_leads_out_of_the_saves()
    {
        string photo = Path.Combine(Directory.CreateDirectory(Path.Combine(saves, "Documents")).FullName, "photo.jpg");
        File.WriteAllText(photo, "mine");
        string own = Directory.CreateDirectory(Path.Combine(saves, "Clipcaster")).FullName;
        using var host = TestGame.Empty(own);
        SavedGame.Load();
        SavedGame.Save();
        File.WriteAllBytes(Directory.GetFiles(own, "*.zrm").Single(), Encryptor.EncryptData("""{"Items":[{"GameId":"../Documents"}]}"""));
        var slots = SaveGamedataManager.get;
        slots.InitializeSystem(null);

        slots.RemoveGamedata("../Documents", null);
        slots.RemoveTexture(SavedGame.Id, "../../Documents", "photo");
        slots.RemoveTexture(SavedGame.Id, null, "../../Documents/photo");
        SavedGame.Save();
        Assert.True(File.Exists(photo));
    }

    [Fact]
    public void A_lost_list_of_slots_is_made_anew()
    {
        var savedAt = new DateTime(2020, 1, 1);
        foreach (string id in (string[])["beta", "gamma", "alpha"])
        {
            SaveGameOf(id, "Player " + id);
            File.SetLastWriteTimeUtc(Path.Combine(saves, id, id + ".zr2"), savedAt = savedAt.AddDays(1));
        }
        File.WriteAllText(Directory.GetFiles(saves, "*.zrm").Single(), "nonsense");
        using var host = TestGame.Empty(saves);
        Assert.True(SavedGame.Load("gamma"));
        var slots = SaveGamedataManager.get;
        Assert.Equal(["alpha", "gamma", "beta"], slots.GetAllSavegamesMeta().Select(slot => slot.GameId));
        Assert.Equal(("Player alpha", 3, 250), (slots.GetMostRecentMeta()?.Title, slots.GetMostRecentMeta()?.GameTime, slots.GetMostRecentMeta()?.Money));
        slots.RemoveGamedata("alpha", null);
        Assert.Equal("gamma", slots.GetMostRecentMeta()?.GameId);
        Assert.False(Directory.Exists(Path.Combine(saves, "alpha")));
    }

    [Fact]
    public void A_slot_put_back_from_a_backup_shows_its_own_day_and_purse()
    {
        SaveGameOf(SavedGame.Id, "Nora");
        File.Copy(SlotFile, SlotFile + ".backup");
        File.SetLastWriteTimeUtc(SlotFile + ".backup", new DateTime(2020, 1, 1));
        using (var later = TestGame.Empty(saves))
        {
            SavedGame.Load();
            later.Seconds(2);
            DataManager.get.money.SetMoney(9999);
            TimeManager.get.CheatForceSetTime(40);
            Assert.True(SavedGame.Save());
        }
        File.Move(SlotFile + ".backup", SlotFile, overwrite: true);
        using var host = TestGame.Empty(saves);
        SavedGame.Load("another");
        var record = Assert.Single(SaveGamedataManager.get.GetAllSavegamesMeta());
        Assert.Equal(("Nora", 3, 250, 2020), (record.Title, record.GameTime, record.Money, new DateTime(record.FileDateTime).Year));
        Assert.True(record.PlayedTime > TimeSpan.TicksPerSecond);
    }

    [Fact]
    public void A_slot_may_be_a_link_to_another_folder_and_links_in_a_circle_hold_up_nobody()
    {
        string slot = Path.Combine(saves, SavedGame.Id),
            elsewhere = Path.Combine(saves, "else", "where");
        SaveGameOf(SavedGame.Id, "Nora");
        Directory.CreateDirectory(Path.GetDirectoryName(elsewhere)!);
        Directory.Move(slot, elsewhere);
        Directory.CreateSymbolicLink(slot, elsewhere);
        Directory.CreateSymbolicLink(Path.Combine(saves, "round"), saves);
        SaveGameOf(SavedGame.Id, "Vera");
        using var host = TestGame.Empty(saves);
        Assert.True(SavedGame.Load());
        Assert.Equal("Vera", DataManager.get.clipcaster.name);
        // Each further link of this kind would double the ways.
        Assert.Single(FileManager.get.GetFiles(saves, "*.zr2"));

        SaveGamedataManager.get.RemoveGamedata(SavedGame.Id, null);
        Assert.False(Directory.Exists(slot));
        Assert.True(File.Exists(Path.Combine(elsewhere, Path.GetFileName(SlotFile))));
    }

    [Theory]
    [InlineData("sociva/photo.jpg", "photo.jpg")]
    [InlineData("sociva/photo.jpg.new", "photo.jpg")]
    [InlineData("sociva", "")]
    [InlineData(SavedGame.Id + ".zr2.new", "photo.jpg")]
    public void Links_in_a_strangers_save_cost_no_file_elsewhere(string link, string target)
    {
        SaveGameOf(SavedGame.Id, "Nora");
        string documents = Directory.CreateDirectory(Path.Combine(saves, "Documents")).FullName;
        foreach (string name in (string[])["photo.jpg", "old.jpg"])
            File.WriteAllText(Path.Combine(documents, name), "mine");
        link = Path.Combine(saves, SavedGame.Id, link);
        Directory.CreateDirectory(Path.GetDirectoryName(link)!);
        File.CreateSymbolicLink(link, Path.Combine(documents, target));
        using var host = TestGame.Empty(saves);
        SavedGame.Load();
        KeepPicture("photo");
        SaveGamedataManager.get.RemoveTexture(SavedGame.Id, "sociva", "old");
        Assert.True(SavedGame.Save());
        host.TakeErrors();
        Assert.Equal(["mine", "mine"], Directory.GetFiles(documents).Select(File.ReadAllText));
    }

    [Fact]
    public void Without_a_folder_to_write_to_one_can_play_and_is_told()
    {
        string file = Path.Combine(saves, "file");
        File.WriteAllText(file, "");
        using var host = TestGame.Empty(Path.Combine(file, "saves"));
        Assert.True(SavedGame.Load());
        Assert.False(SavedGame.Save());
        Assert.Contains(host.TakeErrors(), error => error.Contains("NoFolderPermission"));
    }

    [Fact]
    public void Tables_without_a_save_row_stay_below_the_new_game()
    {
        byte[] strange;
        using (TestGame.Empty(saves))
        {
            var db = new DAO();
            db.VariableString.Save(new() { id = "motto", value = "Go" });
            strange = DAOLoader.SaveDB(db);
        }
        Directory.CreateDirectory(Path.GetDirectoryName(SlotFile)!);
        File.WriteAllBytes(SlotFile, strange);
        using var host = TestGame.Empty(saves);
        Assert.True(SavedGame.Load());
        Assert.Equal(("Go", 250), (DataManager.get.db.VariableString.GetVariable("motto"), DataManager.get.money.GetMoney()));
        Assert.True(SavedGame.Save());
        Assert.Equal(strange, File.ReadAllBytes(SlotFile + ".old"));
    }

    [Fact]
    public void A_picture_goes_with_the_save_that_no_longer_shows_it()
    {
        using var host = TestGame.Empty(saves);
        SavedGame.Load();
        KeepPicture("old");
        Assert.True(SavedGame.Save());
        string file = Assert.Single(Directory.GetFiles(saves, "old.jpg", SearchOption.AllDirectories));
        File.WriteAllBytes(file.Replace("old.jpg", "empty.jpg"), []);
        Assert.False(HasPicture("empty"));

        SaveGamedataManager.get.RemoveTexture(SavedGame.Id, "sociva", "old");
        host.Get<Disk>().BeforeStep = _ => throw new IOException("No space left on device");
        Assert.False(SavedGame.Save());
        host.TakeErrors();
        Assert.True(File.Exists(file));
        host.Get<Disk>().BeforeStep = null;
        Assert.True(SavedGame.Save());
        Assert.False(File.Exists(file));
    }

    [Fact]
    public void Removing_one_thing_never_takes_all_games_along()
    {
        using var host = TestGame.Empty(saves);
        SavedGame.Load();
        SavedGame.Save();
        var files = FileManager.get;
        string dotted = Path.Combine(saves, "v1.4");
        Directory.CreateDirectory(dotted);
        File.WriteAllText(Path.Combine(dotted, "notes.txt"), "mine");
        Assert.False(files.IsEmptyFolder(dotted));
        Assert.True(files.RemoveFolder(dotted));
        Assert.False(Directory.Exists(dotted));

        Assert.False(files.RemoveFolder(saves));
        Assert.False(files.RemoveFolder(Path.Combine(saves, "gone.txt")));
        Assert.True(files.RemoveFile(Path.Combine(saves, "gone.txt")));
        Assert.True(File.Exists(SlotFile));
    }

    [Fact]
    public void A_damaged_list_of_slots_still_leads_to_the_games()
    {
        using (TestGame.Empty(saves))
        {
            SavedGame.Load();
            SavedGame.Save();
            string list = Directory.GetFiles(saves, "*.zrm").Single();
            string text = Encryptor.DecryptData(File.ReadAllBytes(list));
            File.WriteAllBytes(list, Encryptor.EncryptData(text.Replace($"\"GameId\":\"{SavedGame.Id}", "\"GameId\":\"damaged")));
        }
        using var host = TestGame.Empty(saves);
        SavedGame.Load();
        Assert.Equal(SavedGame.Id, Assert.Single(SaveGamedataManager.get.GetAllSavegamesMeta()).GameId);
    }

    void SaveGameOf(string id, string player)
    {
        using var host = TestGame.Empty(saves);
        SavedGame.Load(id);
        DataManager.get.clipcaster.name = player;
        TimeManager.get.TimeLeap(3);
        Assert.True(SavedGame.Save());
    }

    byte[] Rewritten(Func<string, string> change)
    {
        using var host = TestGame.Empty(saves);
        string phrase = host.Get<CipherSettings>().DataPassPhrase;
        Assert.True(EncDec.TryDecrypt(File.ReadAllBytes(SlotFile), phrase, out string text));
        return EncDec.Encrypt(change(text), phrase);
    }

    static string WithoutSum(string text) => text[..text.IndexOf("###Seal", StringComparison.Ordinal)];

    byte[] SaveAs(string version)
    {
        using var host = TestGame.Empty(saves);
        Assert.True(SavedGame.Load());
        host.Device.Version = version;
        Assert.True(SavedGame.Save());
        return File.ReadAllBytes(SlotFile);
    }

    static void KeepPicture(string name)
    {
        using var surface = SKSurface.Create(new SKImageInfo(64, 64));
        surface.Canvas.Clear(SKColors.Coral);
        SaveGamedataManager.get.SaveTexture(SavedGame.Id, "sociva", name, surface.Snapshot());
    }

    static bool HasPicture(string name)
    {
        SKImage? found = null;
        SaveGamedataManager.get.LoadTexture(SavedGame.Id, "sociva", name, image => found = image);
        return found != null;
    }
}
