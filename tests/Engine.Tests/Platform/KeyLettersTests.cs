using System.Diagnostics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Tests.Platform;

public class KeyLettersTests
{
    [Fact]
    public void Hints_and_shortcuts_go_by_the_letters_of_this_keyboard()
    {
        using var window = TestWindow.Open();
        var host = window.Host;
        var keyboard = host.Get<InputSystem>().Keyboard;
        int changes = 0;
        host.Get<InputSystem>().DeviceChanged += (_, _) => changes++;
        // Greek keyboards bear the usual letters, too, and those of a Russian in Germany the German ones.
        Assert.Equal("W S Y M", LettersOf("gr"));
        Assert.Equal("W S Z M", LettersOf("ru,de"));
        Assert.Equal("Ž S Y M", LettersOf("lt", "std"));
        Assert.Equal("Ē S Ā M", LettersOf("lv", "adapted"));
        Assert.Equal("G İ D S", LettersOf("tr", "f"));
        Assert.Equal("É U ^ Q", LettersOf("fr", "bepo"));
        changes = 0;
        Assert.Equal("Z S Y ,", LettersOf("fr"));
        Assert.Equal(1, changes);

        var field = new SceneObject("Name", new SceneObject("Ui").Add<Canvas>().Object).Add<TextField>();
        (field.Text, field.SelectsAll) = ("Zoé", false);
        field.StartEdit();
        // Control and A select all; in France that A is here.
        host.Input.KeyDown(Key.LeftControl);
        host.Input.KeyDown(Key.Q);
        host.PlayFrame(0.1f);
        Assert.Equal((0, 3), field.Selection);

        string LettersOf(string layout, string variant = "")
        {
            using var change = Process.Start("setxkbmap", ["-layout", layout, "-variant", variant]);
            change.WaitForExit();
            // The game looks now and then.
            for (int frame = 0; frame <= 60; frame++)
                host.PlayFrame(0.1f);
            return string.Join(' ', new[] { Key.W, Key.S, Key.Y, Key.M }.Select(key => keyboard[key].Label));
        }
    }
}
