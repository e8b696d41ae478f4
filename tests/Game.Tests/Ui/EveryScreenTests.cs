using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;
using SkiaSharp;

namespace Clipcaster.Game.Tests.Ui;

/// <summary>
/// What holds for the screen of every state in the content. One that needs something to show is opened by the method
/// of its name in <see cref="ScreenOpeners"/>; one that goes on by itself carries the label "passing".
/// </summary>
[Collection(LongestFirst.Long)]
public class EveryScreenTests
{
    internal static IEnumerable<string> Open(TestGame game)
    {
        var passing = game.Assets.KeysLabelled("passing");
        foreach (string state in game.Assets.LoadAll<GameStateUIGeneric>("GameStates").Where(state => !passing.Contains(state.Key)).Select(state => state.Name))
        {
            if (typeof(Tests.ScreenOpeners).GetMethod(state) is { } opener)
                opener.Invoke(null, [game]);
            else
                GameStateManager.get.ChangeGameState(state);
            game.Play(0.5f);
            Assert.True(UIManager.get.currentScreen.Exists(), state);
            yield return state;
            GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
            game.Play(0.2f);
        }
    }

    [Theory]
    [InlineData("en")]
    [InlineData("es")]
    public void Texts_fit_and_can_be_read_in_a_window_of_any_shape(string language)
    {
        using var game = TestGame.Start("Scenes/Home_Basic", language: language);
        var cut = new List<string>();
        foreach (string state in Open(game))
        foreach (var (width, height) in new[] { (1280, 720), (1024, 768), (2560, 1080) })
        {
            if (width == 1280)
                game.KeepPicture($"{state}-{language}");
            (game.Device.Width, game.Device.Height) = (width, height);
            game.Frames(2);
            cut.AddRange(
                UIManager
                    .get.currentScreen!.Object.GetAllInChildren<Label>()
                    .Where(label => !Fits(label) || !IsReadable(label))
                    .Select(label => $"{state} {width}x{height}: {label.Object.Parent?.Name}/{label.Name} {label.Text}")
            );
        }
        Assert.True(cut.Count == 0, string.Join("\n", cut));

        static bool IsReadable(Label label) => label.DrawnSize >= Theme.ReadableSize;

        static bool Fits(Label label)
        {
            var (bounds, window) = (label.Area.Bounds, label.Area.Canvas!.Size);
            bool isInWindow = bounds.Left >= -1 && bounds.Top >= -1 && bounds.Right <= window.X + 1 && bounds.Bottom <= window.Y + 1;
            return !label.IsCut && (isInWindow || label.Object.GetInParents<ScrollView>() != null);
        }
    }

    [Fact]
    public void A_closed_screen_is_called_by_nothing_more()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        foreach (string _ in Open(game)) { }
        Assert.Empty(Listeners.OfDestroyed(game).Distinct());
    }

    [Fact]
    public void Arrow_keys_reach_every_control()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var missed = new List<string>();
        foreach (string state in Open(game))
            missed.AddRange(MissedByArrows(game).Select(control => $"{state}: {control.Name}"));
        Assert.Empty(missed);
    }

    /// <summary>The controls of the open screen to which no arrow key leads.</summary>
    internal static IEnumerable<Selectable> MissedByArrows(TestGame game)
    {
        game.Press(Key.Down);
        var reached = new List<SceneObject> { EventSystem.Current.Selected! };
        for (int i = 0; i < reached.Count; i++)
            foreach (var way in Enum.GetValues<MoveDirection>())
            {
                EventSystem.Current.Select(reached[i]);
                EventSystem.Current.Move(way);
                if (EventSystem.Current.Selected is { } next && !reached.Contains(next))
                    reached.Add(next);
            }
        return UIManager
            .get.currentScreen!.Object.GetAllInChildren<Selectable>()
            .Where(control => control.IsInteractable && control.Navigation.Mode != NavigationMode.None && !reached.Contains(control.Object));
    }

    [Fact]
    public void What_the_pointer_only_crosses_on_its_way_to_a_hint_is_not_what_the_hint_is_about()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        foreach (string item in new[] { "item_food_sandwich", "item_ingredient_fish", "item_gift_poetry" })
            game.Give(item);
        var keys = InputManager.inputs.UI;
        var taken = new List<string>();
        foreach (string state in Open(game))
        {
            var screen = UIManager.get.currentScreen!.Object;
            if (!screen.GetAllInChildren<UICommonShortcutsButton>().Exists(hint => hint.inputAction != keys.Cancel && hint.inputAction != keys.CancelClick))
                continue;
            foreach (var (chosen, crossed) in TwoOfEachList(game))
            {
                game.Point(chosen.Area);
                game.Play(0.5f);
                string before = Words(screen);
                game.Point(crossed.Area);
                game.Input.MoveMouse(new(1, 1));
                game.Play(0.5f);
                if (Words(screen) != before)
                    taken.Add($"{state}: {crossed.Object.Parent!.Name}/{crossed.Name}");
            }
        }
        Assert.Empty(taken);
    }

    [Fact]
    public void Whoever_goes_from_the_mouse_to_the_keys_reads_about_what_the_keys_are_at()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var others = new List<string>();
        foreach (string state in Open(game))
        {
            var screen = UIManager.get.currentScreen!.Object;
            foreach (var (first, second) in TwoOfEachList(game))
            {
                first.Select();
                game.Point(second.Area);
                game.Play(0.2f);
                game.Press(Key.LeftShift);
                string told = Words(screen);
                var focus = EventSystem.Current.Selected;
                second.Select();
                EventSystem.Current.Select(focus);
                game.Play(0.1f);
                if (Words(screen) != told)
                    others.Add($"{state}: {second.Object.Parent!.Name}/{second.Name}");
            }
        }
        Assert.Empty(others);
    }

    [Fact]
    public void Every_control_answers_the_pointer()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var mute = new List<string>();
        foreach (string state in Open(game))
        foreach (var control in UIManager.get.currentScreen!.Object.GetAllInChildren<Selectable>())
        {
            var place = control.Area.Centre;
            // What is chosen already has nothing more to offer.
            if (
                !control.IsInteractable
                || control is Toggle { IsOn: true, Group: not null }
                || game.Get<InterfaceStage>().Hit(place)?.Object.IsWithin(control.Object) != true
            )
                continue;
            game.Input.MoveMouse(new(1, 1));
            game.Play(0.3f);
            using var before = game.TakePicture();
            game.Input.MoveMouse(place);
            game.Play(0.3f);
            using var after = game.TakePicture();
            if (!Differ(before, after, control.Area.Bounds))
                mute.Add($"{state}: {control.Object.Parent?.Name}/{control.Name}");
        }
        Assert.Empty(mute);

        static bool Differ(SKBitmap a, SKBitmap b, SKRect place)
        {
            for (int x = (int)place.Left + 1; x < place.Right - 1; x += 2)
            for (int y = (int)place.Top + 1; y < place.Bottom - 1; y += 2)
                if (a.GetPixel(x, y) != b.GetPixel(x, y))
                    return true;
            return false;
        }
    }

    /// <summary>The first two entries of each list on the open screen that mouse and arrows can reach.</summary>
    static IEnumerable<(UIButtonBase First, UIButtonBase Second)> TwoOfEachList(TestGame game) =>
        UIManager
            .get.currentScreen!.Object.GetAllInChildren<UIButtonBase>()
            .Where(entry => entry.IsInteractable && entry.Navigation.Mode != NavigationMode.None)
            .Where(entry => game.Get<InterfaceStage>().Hit(entry.Area.Centre)?.Object.IsWithin(entry.Object) == true)
            .GroupBy(entry => entry.Object.Parent)
            .Select(list => list.ToArray())
            .Where(list => list.Length > 1)
            .Select(list => (list[0], list[1]));

    static string Words(SceneObject screen) => string.Join('\n', screen.GetAllInChildren<Label>().Select(label => label.Text));
}
