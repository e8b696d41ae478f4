using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Tests.Interface;

public sealed class TextFieldTests : IDisposable
{
    const string Content = """
        <Object><Canvas /><Area anchor="Fill" />
          <Object name="Name"><Area size="300 44" /><Panel /><TextField selectsAll="false" /><Object name="Line"><Area anchor="Fill" /><TextFieldText /></Object></Object>
          <Object name="Other"><Area position="0 100" size="80 40" /><Panel /><Button /></Object>
        </Object>
        """;

    const string Keys = """
        <InputActionAsset><InputActionMap name="Screen"><InputAction name="Publish"><Controls paths="Keyboard/y, Keyboard/f2" /></InputAction></InputActionMap></InputActionAsset>
        """;

    readonly TestHost host = TestHost.Start(("Screen.xml", Content), ("Keys.xml", Keys));
    readonly SceneObject screen;
    readonly TextField field;

    public TextFieldTests()
    {
        screen = host.Assets.Load<Template>("Screen")!.Instantiate();
        field = screen.Find("Name")!.Get<TextField>()!;
        host.Frames(1);
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_letter_begins_the_edit_of_the_field_in_focus_and_is_no_shortcut()
    {
        var heard = new List<string>();
        var keys = host.Assets.Load<InputActionAsset>("Keys")!;
        keys.Actions.Single().Started += context => heard.Add(context.Control!.Path);
        keys["Screen"].Enable();
        field.Select();
        foreach (char letter in "yes, my")
            Write(letter);
        Assert.Equal(("yes, my", true), (field.Text, field.IsEditing));
        host.Press(Key.NumpadEnter);
        Assert.False(field.IsEditing);
        Write('y');
        Assert.Equal("yes, myy", field.Text);
        Assert.Empty(heard);
        host.Press(Key.F2);
        screen.Find("Other")!.Get<Selectable>()!.Select();
        Write('y');
        Assert.Equal(["f2", "y"], heard);
    }

    [Theory]
    [InlineData("Rafi", 1f, "Rafix")]
    [InlineData("Raffaela", 0f, "xRaffaela")]
    [InlineData("flor🎬", 1f, "flor🎬x")]
    public void A_click_puts_the_caret_between_letters_also_where_two_are_drawn_as_one(string text, float place, string typed)
    {
        field.Text = text;
        host.Click("Name");
        var line = screen.Find("Line")!.Get<Area>()!.Bounds;
        host.Input.MoveMouse(new(line.Left + place * (line.Width - 1), line.MidY));
        host.Input.MouseDown();
        host.Frames(1);
        host.Input.MouseUp();
        host.Frames(1);
        host.Type("x");
        Assert.Equal(typed, field.Text);
    }

    [Fact]
    public void Letters_that_could_only_be_shown_as_blanks_are_not_taken()
    {
        field.StartEdit();
        host.Type("Zoë 花🎬 Ωж!");
        Assert.Equal("Zoë  Ωж!", field.Text);
    }

    [Fact]
    public void Another_mouse_button_does_not_end_a_click()
    {
        int clicks = 0;
        var button = screen.Find("Other")!.Get<Button>()!;
        button.OnClick.AddListener(() => clicks++);
        host.Point("Other");
        host.Input.MouseDown();
        host.Frames(1);
        host.Input.MouseDown(MouseButton.Right);
        host.Frames(1);
        host.Input.MouseUp();
        host.Frames(1);
        host.Input.MouseUp(MouseButton.Right);
        host.Frames(1);
        Assert.Equal(1, clicks);
        Assert.NotEqual(ControlState.Pressed, button.State);
    }

    /// <summary>As a keyboard does: the key, and in the same frame its letter.</summary>
    void Write(char letter)
    {
        var key = (Key)char.ToUpperInvariant(letter);
        host.Input.KeyDown(key);
        host.Type(letter.ToString());
        host.Input.KeyUp(key);
        host.Frames(1);
    }
}
