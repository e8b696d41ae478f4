using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Tests.WholeGame;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using SkiaSharp;

namespace Clipcaster.Game.Tests.Ui;

/// <summary>Whether every screen can be read on a small display and by weak eyes, and names the buttons of the pad in the player's hands.</summary>
[Collection(LongestFirst.Long)]
public partial class ReadableScreensTests
{
    /// <summary>Between letters and their ground, as the accessibility guidelines of the web reckon it.</summary>
    const double LeastContrast = 4.5;

    /// <summary>What each make prints on its pads.</summary>
    internal static readonly (string Name, string Buttons)[] Makes =
    [
        ("Xbox Wireless Controller", "Y B A X LB LT RB RT View Menu LS RS"),
        ("Wireless Controller", "△ ○ ✕ □ L1 L2 R1 R2 Create Options L3 R3"),
        ("Nintendo Switch Pro Controller", "X A B Y L ZL R ZR − + LS RS"),
    ];

    static readonly string[] statesOfPlay =
    [
        "GameStateCaptureVideoPrepare",
        "GameStateCaptureVideoPoses",
        "GameStateCaptureVideoResults",
        "GameStateChannelStream",
        "GameStatePlayDarts",
        "GameStateGraffitiPaint",
        "GameStateHouseEdit",
        "GameStateDayEnds",
    ];

    [Fact]
    public void Letters_are_high_enough_and_stand_out_and_hints_name_the_pad_in_hand()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        PlugIn(game);
        var faults = new SortedSet<string>();
        foreach (string state in EveryScreenTests.Open(game))
            faults.UnionWith(FindFaults(game, UIManager.get.currentScreen!.Object, state));
        faults.UnionWith(FindFaults(game, UIManager.get.uiHUD!.Object, "HUD"));
        UIManager.get.popups.Confirm("_ui_video_editor_close", () => { });
        game.Play(0.5f);
        faults.UnionWith(FindFaults(game, UIManager.get.popups.GetPopup(PopupType.UIConfirm)!.Object, "Question"));
        foreach (string key in game.Assets.KeysBelow("Ui/DevTools/Gallery"))
        {
            var sheet = game.Assets.Load<Template>(key)!.Instantiate();
            game.Play(0.5f);
            faults.UnionWith(FindFaintLetters(game, sheet).Select(fault => $"{sheet.Name}: {fault}"));
            sheet.DestroyNow();
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    /// <summary>Screens that only show while something goes on.</summary>
    [Fact]
    public void And_so_they_are_while_the_player_records_streams_plays_and_furnishes()
    {
        using var game = TestGame.WithEverything();
        PlugIn(game);
        var faults = new SortedSet<string>();
        foreach (string state in statesOfPlay)
        {
            StateOpeners.Enter(game, state);
            // Until it has faded in.
            game.Play(3);
            faults.UnionWith(FindFaults(game, UIManager.get.currentScreen.OrNull()?.Object ?? UIManager.get.uiHUD!.Object, state));
            game.GetBackToWalking();
        }

        StateOpeners.Enter(game, "GameStateCaptureVideoPoses");
        game.WaitForCards();
        game.Press(Key.Space);
        var take = game.Assets.Load<VideoCreationData>("VideoBeingMade")!;
        game.PlayUntil(() => take.clips.Count == 1);
        var clip = take.clips[0];
        game.WaitForCards();
        foreach (int score in new[] { 0, 4, 7 })
        {
            clip.score = score;
            game.Scenes.Find<UIVideoClipGeneration>()!.AddClip(clip, []);
            game.Play(0.6f);
            faults.UnionWith(FindFaintLetters(game, UIManager.get.currentScreen!.Object).Select(fault => $"Verdict on {score}: {fault}"));
            game.Play(1.5f);
        }
        game.GetBackToWalking();

        DataManager.get.db.Variable.SetVariable("streaming_tutorial_seen", 0);
        StateOpeners.Enter(game, "GameStatePrepareStream");
        game.Play(0.5f);
        game.Click("LiveChat");
        game.WaitForState(StreamingStates.Live);
        game.Play(1.5f);
        Assert.True(game.Shows(LocaleManager.getLiteral("_ui_streaming_tutorial_title")));
        faults.UnionWith(FindFaults(game, UIManager.get.currentScreen!.Object, "First stream"));
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    [Fact]
    public void So_they_are_in_the_main_menu()
    {
        using var game = TestGame.Start();
        PlugIn(game);
        game.Play(1);
        Assert.Empty(FindFaults(game, UIManager.get.currentScreen.OrNull()?.Object ?? game.Scenes.Find<UIMainMenu>()!.Object, "Menu"));
    }

    [Fact]
    public void Buttons_can_be_read_under_the_pointer_too()
    {
        foreach (var look in Enum.GetValues<ControlLook>().Except([ControlLook.None]).Select(Theme.Of).Where(look => look.Normal.Alpha == 255))
            Assert.All([look.Normal, look.Hover, look.Pressed], fill => Assert.InRange(ContrastOf(look.Ground.Ink, fill), LeastContrast, 21));
    }

    static void PlugIn(TestGame game)
    {
        for (int pad = 0; pad < Makes.Length; pad++)
            game.Input.ConnectGamepad(Makes[pad].Name, pad);
        // Drawn at twice the size, even a thin "1" has the full colour somewhere.
        (game.Device.Width, game.Device.Height) = (2560, 1600);
    }

    /// <summary>With the keyboard in hand and with each pad.</summary>
    static IEnumerable<string> FindFaults(TestGame game, SceneObject screen, string name)
    {
        foreach (string fault in FindFaintLetters(game, screen))
            yield return $"{name}: {fault}";
        for (int pad = 0; pad < Makes.Length; pad++)
        {
            // A button that does nothing here.
            game.Input.ButtonDown(GamepadButton.System, pad);
            game.Input.ButtonUp(GamepadButton.System, pad);
            game.Play(0.2f);
            foreach (string fault in FindStrangeButtons(screen, pad))
                yield return $"{name}, {Makes[pad].Name}: {fault}";
        }
        game.Press(Key.LeftShift);
    }

    /// <summary>Takes the picture with and without its letters. Where the two differ there are letters, and the ground behind them.</summary>
    static IEnumerable<string> FindFaintLetters(TestGame game, SceneObject screen)
    {
        var labels = screen.GetAllInChildren<Label>().Where(label => label.Text != "" && label.VisibleCharacters > 0).ToList();
        // A list fades where it goes on; one sees it whole after scrolling.
        var veils = screen
            .GetAllInChildren<Picture>()
            .Where(picture => picture.Sprite?.Name is "PaperAbove" or "PaperBelow")
            .Select(veil => veil.Area.Bounds)
            .ToList();
        using var written = game.TakePicture();
        var shown = labels.ConvertAll(label => label.VisibleCharacters);
        labels.ForEach(label => label.VisibleCharacters = 0);
        using var blank = game.TakePicture();
        for (int i = 0; i < labels.Count; i++)
            labels[i].VisibleCharacters = shown[i];
        float scale = game.Get<InterfaceStage>().Scale;
        using var typeface = SKTypeface.FromFile(Path.Combine(AppContext.BaseDirectory, "fonts", "OpenSans-Medium.ttf"));
        using var font = new SKFont(typeface);
        foreach (var label in labels)
        {
            string name = $"{label.Object.Parent?.Name}/{label.Name} \"{label.Text}\"";
            if (
                Tags().Replace(label.Text, "").EnumerateRunes().FirstOrDefault(letter => !Rune.IsWhiteSpace(letter) && !font.ContainsGlyph(letter.Value)) is
                { Value: > 0 } odd
            )
                yield return $"{name} has a letter that the font lacks: {odd}";
            if (label.DrawnSize < Theme.ReadableSize)
                yield return $"{name} has letters of {label.DrawnSize}";
            // What can't be used now may stand back.
            if (label.Object.GetInParents<Selectable>() is { IsInteractable: false } || veils.Exists(veil => veil.IntersectsWith(label.Area.Bounds)))
                continue;
            var (left, top) = (label.Area.Bounds.Left * scale, label.Area.Bounds.Top * scale);
            var place = SKRectI.Create((int)left, (int)top, (int)(label.Area.Bounds.Width * scale) + 1, (int)(label.Area.Bounds.Height * scale) + 1);
            foreach (var (ink, contrast) in FindInks(written, blank, place))
                if (contrast < LeastContrast)
                    yield return string.Create(CultureInfo.InvariantCulture, $"{name} in {ink} has a contrast of {contrast:0.00}");
        }
    }

    /// <summary>
    /// The colours of the letters here, and how each stands out. Their edges are mixed with the ground, so a colour counts as one
    /// of theirs when it fills a fair part of them.
    /// </summary>
    static IEnumerable<(SKColor Ink, double Contrast)> FindInks(SKBitmap written, SKBitmap blank, SKRectI place)
    {
        place.Intersect(new SKRectI(0, 0, written.Width, written.Height));
        var found = new Dictionary<SKColor, (int Count, double Contrast)>();
        int total = 0;
        for (int x = place.Left; x < place.Right; x++)
        for (int y = place.Top; y < place.Bottom; y++)
        {
            var (ink, ground) = (written.GetPixel(x, y), blank.GetPixel(x, y));
            if (ink == ground)
                continue;
            total++;
            var (count, contrast) = found.GetValueOrDefault(ink);
            found[ink] = (count + 1, contrast + ContrastOf(ink, ground));
        }
        return found
            .Where(entry => entry.Value.Count > 12 && entry.Value.Count > total / 5)
            .Select(entry => (entry.Key, entry.Value.Contrast / entry.Value.Count));
    }

    static double ContrastOf(SKColor one, SKColor other)
    {
        double a = LuminanceOf(one),
            b = LuminanceOf(other);
        return (Math.Max(a, b) + 0.05) / (Math.Min(a, b) + 0.05);

        static double LuminanceOf(SKColor colour) => 0.2126 * Linear(colour.Red) + 0.7152 * Linear(colour.Green) + 0.0722 * Linear(colour.Blue);
        static double Linear(byte channel) => channel <= 10 ? channel / 3294.6 : Math.Pow((channel / 255.0 + 0.055) / 1.055, 2.4);
    }

    static IEnumerable<string> FindStrangeButtons(SceneObject screen, int pad) =>
        FindStrangeButtons(screen.GetAllInChildren<KeyCap>(), screen.GetAllInChildren<Label>(), pad);

    internal static IEnumerable<string> FindStrangeButtons(List<KeyCap> caps, List<Label> labels, int pad)
    {
        string[] printed = Makes[pad].Buttons.Split(' ');
        foreach (var cap in caps)
            if (
                cap.Control is { } key
                && (key.Device is not Gamepad || (!key.Path.Contains("dpad") && !key.Path.Contains("Stick") && !printed.Contains(key.Label)))
            )
                yield return $"a hint shows {key.Label} of {key.Device}";
        for (int i = 0; i < caps.Count; i++)
        for (int j = 0; j < i; j++)
            if (caps[i].Control != null && caps[j].Control != null && caps[i].Area.Bounds.IntersectsWith(caps[j].Area.Bounds))
                yield return $"the signs {caps[j].Control!.Label} and {caps[i].Control!.Label} overlap";
        foreach (var label in labels)
            if (KeyboardWords().IsMatch(label.Text))
                yield return $"\"{label.Text}\"";
    }

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Tags();

    [GeneratedRegex(@"\b(click|drag|mouse|WASD|Escape)\b", RegexOptions.IgnoreCase)]
    private static partial Regex KeyboardWords();
}
