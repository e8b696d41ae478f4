using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Scenes;
using SkiaSharp;

namespace Clipcaster.Engine.Tests.Interface;

public class InterfaceTests
{
    const string Button = """
        <Object>
          <Area size="144 48" /><Panel radius="17" /><Button look="Primary" />
          <Object name="Text"><Area anchor="Fill" /><Label style="Value" align="Centre" text="Publish" /></Object>
        </Object>
        """;

    static (TestHost Host, SceneObject Screen) Start(string content)
    {
        var host = TestHost.Start(("Ui/Button.xml", Button), ("Ui/Screen.xml", $"<Object><Canvas /><Area anchor='Fill' />{content}</Object>"));
        var screen = host.Assets.Load<Template>("Screen")!.Instantiate();
        host.Frames(1);
        return (host, screen);
    }

    static string Place(SceneObject screen, string name)
    {
        var bounds = screen.Find(name)!.Get<Area>()!.Bounds;
        return $"{bounds.Left:0.#} {bounds.Top:0.#} {bounds.Width:0.#} {bounds.Height:0.#}";
    }

    [Fact]
    public void The_focus_brackets_stand_out_on_every_paper()
    {
        Assert.All([Theme.Paper, Theme.Paper2], paper => Assert.True((Luminance(paper) + 0.05) / (Luminance(Theme.Amber) + 0.05) >= 3));

        static double Luminance(SKColor colour) => 0.2126 * Linear(colour.Red) + 0.7152 * Linear(colour.Green) + 0.0722 * Linear(colour.Blue);
        static double Linear(byte channel) => channel <= 10 ? channel / 3294.6 : Math.Pow((channel / 255.0 + 0.055) / 1.055, 2.4);
    }

    [Fact]
    public void The_focus_brackets_go_with_a_control_that_is_faded_out()
    {
        var (host, screen) = Start("""<Object name="Hand"><CanvasGroup /><Object template="Button" name="Card"><Area position="40 40" /></Object></Object>""");
        using var _ = host;
        host.Press(Key.Down);
        Assert.True(ShowsSomething());
        screen.Find("Hand")!.Get<CanvasGroup>()!.Alpha = 0;
        Assert.False(ShowsSomething());

        bool ShowsSomething()
        {
            host.Frames(1);
            using var picture = host.TakePicture();
            return picture.Pixels.Distinct().Count() > 1;
        }
    }

    [Fact]
    public void A_click_reaches_the_button_and_keys_do_the_same()
    {
        var (host, screen) = Start(
            """
            <Object template="Button" name="First"><Area position="40 40" /></Object>
            <Object template="Button" name="Second"><Area position="40 140" /><Object name="Text"><Label text="Rename" /></Object></Object>
            <Object template="Button" name="Third"><Area position="40 240" /><CanvasGroup interactable="false" /></Object>
            """
        );
        using var _ = host;
        var clicks = new List<string>();
        foreach (var found in host.Scenes.FindAll<Button>())
            found.OnClick.AddListener(() => clicks.Add(found.Name));
        host.Click("Rename");
        host.Click("Third");
        Assert.Equal(ControlState.Disabled, screen.Find("Third")!.Get<Button>()!.State);
        host.Press(Key.Down);
        Assert.Equal("First", EventSystem.Current.Selected!.Name);
        host.Press(Key.Enter);
        host.Press(Key.Down);
        // Down again stays: what is switched off cannot be reached.
        host.Press(Key.Down);
        host.Press(Key.Enter);
        Assert.Equal(["Second", "First", "Second"], clicks);
        // It goes down while pressed, but not away from the pointer.
        host.Input.MoveMouse(new(80, 41));
        host.Input.MouseDown();
        host.Frames(1);
        host.Input.MouseUp();
        host.Frames(1);
        Assert.Equal(["Second", "First", "Second", "First"], clicks);
    }

    [Fact]
    public void From_a_button_at_their_end_wide_rows_are_reached_one_by_one()
    {
        var (host, screen) = Start(
            """
            <Object template="Button" name="Dice"><Area position="640 40" size="60 60" /></Object>
            <Object template="Button" name="First"><Area position="40 120" size="660 40" /></Object>
            <Object template="Button" name="Second"><Area position="40 180" size="660 40" /></Object>
            <Object template="Button" name="Third"><Area position="40 240" size="660 40" /></Object>
            """
        );
        using var _ = host;
        screen.Find("Dice")!.Get<Button>()!.Select();
        foreach (string row in (string[])["First", "Second", "Third"])
        {
            host.Press(Key.Down);
            Assert.Equal(row, EventSystem.Current.Selected!.Name);
        }
    }

    [Fact]
    public void The_arrows_lead_on_from_what_only_the_mouse_reaches()
    {
        var (host, screen) = Start(
            """
            <Object template="Button" name="Hours"><Area position="40 40" size="300 40" />
              <Object name="More"><Area position="260 0" size="40 40" /><Panel /><Selectable><navigation mode="None" /></Selectable></Object>
            </Object>
            <Object template="Button" name="Quality"><Area position="40 100" size="300 40" /></Object>
            <Object name="Zoom"><Area position="500 40" size="100 40" /><Panel /><Selectable><navigation mode="None" /></Selectable></Object>
            """
        );
        using var _ = host;
        host.Click("More");
        Assert.Equal("Hours", EventSystem.Current.Selected!.Name);
        host.Press(Key.Down);
        host.Click("Zoom");
        host.Press(Key.Up);
        Assert.Equal("Hours", EventSystem.Current.Selected!.Name);
        host.Press(Key.Down);
        host.Point("More");
        host.Press(Key.Right);
        Assert.Equal("Hours", EventSystem.Current.Selected!.Name);
    }

    [Fact]
    public void A_tap_is_one_step_also_on_slow_frames_and_holding_goes_on()
    {
        var (host, screen) = Start(
            string.Concat(
                Enumerable.Range(1, 4).Select(row => $"<Object template='Button' name='{row}'><Area position='40 {row * 60}' size='300 40' /></Object>")
            )
        );
        using var _ = host;
        screen.Find("1")!.Get<Button>()!.Select();
        host.Input.KeyDown(Key.Down);
        host.Steps(2, GameClock.LongestFrame);
        Assert.Equal("2", EventSystem.Current.Selected!.Name);
        host.Steps(1, GameClock.LongestFrame);
        Assert.Equal("3", EventSystem.Current.Selected!.Name);
    }

    [Theory]
    [InlineData(1280, 720, "Corner", "1156 636 100 60")]
    [InlineData(1024, 768, "Corner", "1156 876 100 60")]
    [InlineData(2560, 1080, "Corner", "1582.7 636 100 60")]
    [InlineData(2560, 1080, "Wide", "20 10 1666.7 30")]
    [InlineData(1280, 720, "Turned", "570 330 60 140")]
    public void Anchors_hold_at_every_shape_of_window(int width, int height, string name, string place)
    {
        using var host = TestHost.Start();
        (host.Device.Width, host.Device.Height) = (width, height);
        var screen = (
            (Template)
                host.Assets.ReadText(
                    """
                    <Object><Canvas />
                      <Object name="Corner"><Area anchor="BottomRight" position="-24 -24" size="100 60" /></Object>
                      <Object name="Wide"><Area anchor="TopEdge" margin="20 0 20 0" position="0 10" size="-40 30" /></Object>
                      <Object name="Turned" rotation="0 0 90"><Area pivot="0.5 0.5" position="600 400" size="140 60" /></Object>
                    </Object>
                    """
                )!
        ).Instantiate();
        if (name == "Wide")
            Assert.Equal(1706.7f, screen.Get<Canvas>()!.Size.X, 0.1f);
        Assert.Equal(place, Place(screen, name));
    }

    [Fact]
    public void A_template_without_a_rectangle_takes_the_one_it_is_given()
    {
        using var host = TestHost.Start(
            ("Ui/Plain.xml", "<Object><Panel radius='20' /></Object>"),
            ("Ui/Screen.xml", "<Object><Canvas /><Object template='Plain' name='Placed'><Area position='10 20' size='30 40' /></Object></Object>")
        );
        var screen = host.Assets.Load<Template>("Screen")!.Instantiate();
        host.Frames(1);
        Assert.Equal("10 20 30 40", Place(screen, "Placed"));
    }

    [Fact]
    public void Layouts_share_out_their_room()
    {
        var (host, screen) = Start(
            """
            <Object name="Row"><Area size="300 60" /><RowLayout padding="10 5 10 5" spacing="10" align="Left" />
              <Object name="Fixed"><Area size="50 20" /></Object>
              <Object name="Rest"><Area size="0 10" flexible="1 1" /></Object>
              <Object name="Twice"><Area size="20 10" flexible="2 0" /></Object>
            </Object>
            <Object name="Card"><Area position="0 100" size="200 0" /><ColumnLayout padding="8 8 8 8" spacing="4" stretch="true" />
              <Object name="Title"><Area size="0 30" /></Object>
              <Object name="Words"><Label wrap="true" fontSize="10" text="Words that need more than one line in so narrow a card, and then some" /></Object>
            </Object>
            <Object name="Grid"><Area position="0 300" size="230 0" /><GridLayout cellSize="50 40" spacing="10 5" />
              <Object /><Object /><Object /><Object /><Object name="Fifth" />
            </Object>
            """
        );
        using var _ = host;
        Assert.Equal("10 20 50 20", Place(screen, "Fixed"));
        Assert.Equal("70 5 63.3 50", Place(screen, "Rest"));
        Assert.Equal("143.3 25 146.7 10", Place(screen, "Twice"));
        // Two lines of ten units at 1.4.
        Assert.Equal("0 100 200 78", Place(screen, "Card"));
        Assert.Equal("0 345 50 40", Place(screen, "Fifth"));
        screen.Find("Fixed")!.SetActive(false);
        Assert.Equal("10 5 83.3 50", Place(screen, "Rest"));
        Assert.Equal(85, screen.Find("Grid")!.Get<Area>()!.Height);
    }

    [Fact]
    public void The_key_that_led_to_a_text_writes_nothing_there_and_after_Enter_Backspace_goes_on_with_it()
    {
        var (host, screen) = Start("<Object name='Text'><Area size='300 44' /><Panel /><TextField selectsAll='false' /></Object>");
        using var _ = host;
        var field = screen.Find("Text")!.Get<TextField>()!;
        host.Input.KeyDown(Key.Y);
        host.Type("y");
        field.Select();
        host.Type("yy");
        Assert.Equal("", field.Text);
        host.Input.KeyDown(Key.S);
        host.Type("Sunn");
        host.Input.KeyUp(Key.S);
        host.Press(Key.Enter);
        Assert.False(field.IsEditing);
        host.Press(Key.Backspace);
        Assert.Equal(("Sun", true), (field.Text, field.IsEditing));
    }

    [Fact]
    public void Text_is_typed_selected_copied_and_given_up()
    {
        var (host, screen) = Start(
            """
            <Object name="Name"><Area size="300 44" /><Panel /><TextField mostCharacters="12" text="Lina" /><Object name="Line"><Area anchor="Fill" /><TextFieldText /></Object></Object>
            <Object template="Button" name="Other"><Area position="0 100" /></Object>
            <Object name="Hint"><Area position="0 200" size="80 40" /><Panel /><Selectable takesFocus="false" /></Object>
            """
        );
        using var _ = host;
        var field = screen.Find("Name")!.Get<TextField>()!;
        var ends = new List<string>();
        field.OnEndEdit.AddListener(ends.Add);
        host.Click("Name");
        host.Type("Ma\tr\u0007low");
        Assert.Equal("Marlow", field.Text);
        host.Press(Key.Home);
        host.Press(Key.Delete);
        host.Type("BC");
        host.Input.KeyDown(Key.LeftControl);
        host.Press(Key.A);
        host.Press(Key.C);
        host.Press(Key.End);
        host.Press(Key.V);
        host.Input.KeyUp(Key.LeftControl);
        Assert.Equal("BCarlowBCarl", field.Text);
        host.Press(Key.Escape);
        Assert.Equal(("Lina", false), (field.Text, field.IsEditing));

        // While it is edited the keys are its own, but for Up and Down: a single line has no use for them.
        host.Press(Key.Enter);
        host.Press(Key.Right);
        Assert.True(field.IsEditing);
        host.Type("Jo");
        host.Press(Key.Enter);
        Assert.Equal(["Lina", "LinaJo"], ends);
        Assert.False(field.IsEditing);
        host.Press(Key.Enter);
        host.Type("Joy");
        host.Press(Key.Down);
        Assert.Equal(("Other", "Joy", false), (EventSystem.Current.Selected!.Name, field.Text, field.IsEditing));

        // What serves the control in focus ends an edit, and never has the focus itself.
        host.Click("Hint");
        Assert.Equal("Other", EventSystem.Current.Selected!.Name);
        host.Click("Name");
        Assert.True(field.IsEditing);
        host.Click("Hint");
        Assert.Equal((null, false), (EventSystem.Current.Selected, field.IsEditing));

        // Where the room ends within a character, that stays out whole.
        field.Text = "Eleven char🎬";
        Assert.Equal("Eleven char", field.Text);
    }

    [Fact]
    public void A_list_scrolls_by_wheel_drag_and_on_demand()
    {
        string rows = string.Concat(Enumerable.Range(0, 40).Select(i => $"<Object template='Button' name='Row {i}' />"));
        var (host, screen) = Start(
            $"""
            <Object name="View"><Area size="200 300" /><Mask /><Picture colour="White" /><ScrollView veilAbove="Above" veilBelow="Below" />
              <Object name="Rows"><Area anchor="TopEdge" /><ColumnLayout spacing="2" />{rows}</Object>
              <Object name="Above"><Picture hitTarget="false" /></Object><Object name="Below"><Picture hitTarget="false" /></Object>
            </Object>
            """
        );
        using var _ = host;
        var view = screen.Find("View")!.Get<ScrollView>()!;
        int clicks = 0;
        foreach (var found in host.Scenes.FindAll<Button>())
            found.OnClick.AddListener(() => clicks++);
        Assert.Equal(40 * 50 - 2 - 300, view.Range.Y);
        Assert.Equal((0, 255), Veils());
        host.Point("View");
        host.Input.Wheel(-2);
        host.Seconds(1);
        Assert.Equal(180, view.Offset.Y, 1f);
        host.Drag("View", new Vector2(0, -100));
        host.Seconds(2);
        Assert.True(view.Offset.Y > 270);
        // Held still, it stays where it is let go.
        host.Point("View");
        host.Input.MouseDown();
        host.Frames(1);
        host.Input.MoveMouse(host.Input.Pointer - new Vector2(0, 50));
        host.Seconds(0.2f);
        float held = view.Offset.Y;
        host.Input.MouseUp();
        host.Seconds(1);
        Assert.Equal(held, view.Offset.Y);
        // Let go in the frame of its last move, it flies on, however long that frame lasts.
        host.Point("View");
        host.Input.MouseDown();
        host.Frames(1);
        host.Input.MoveMouse(host.Input.Pointer - new Vector2(0, 50));
        host.Step(0.1f);
        host.Input.MoveMouse(host.Input.Pointer - new Vector2(0, 50));
        host.Input.MouseUp();
        host.Step(0.1f);
        float released = view.Offset.Y;
        host.Seconds(1);
        Assert.True(view.Offset.Y > released + 20);
        view.Reveal(screen.Find("Row 39")!.Get<Area>()!, margin: 0, glide: false);
        Assert.Equal(view.Range.Y, view.Offset.Y);
        host.Frames(1);
        Assert.Equal((255, 0), Veils());
        // Rows scrolled out of sight take no clicks, and a drag is none.
        Assert.Null(host.Get<InterfaceStage>().Hit(new Vector2(50, 310)));
        Assert.Equal(0, clicks);
        // A click is no drag, even if the mouse goes on and a key follows within the same long frame.
        host.Point("Row 39");
        host.Input.MouseDown();
        host.Frames(1);
        host.Input.MouseUp();
        host.Input.MoveMouse(host.Input.Pointer - new Vector2(0, 60));
        host.Input.KeyDown(Key.LeftShift);
        host.Frames(1);
        Assert.Equal(1, clicks);

        (int Above, int Below) Veils() => (view.VeilAbove!.Colour!.Value.Alpha, view.VeilBelow!.Colour!.Value.Alpha);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(3, 152)]
    [InlineData(20, 300)]
    public void A_list_without_a_size_is_as_high_as_its_rows_up_to_its_maximum(int rows, float height)
    {
        string items = string.Concat(Enumerable.Repeat("<Object><Area size='100 48' /></Object>", rows));
        var (host, screen) = Start(
            $"""
            <Object name="Card"><Area size="200 0" /><ColumnLayout padding="0 10 0 10" stretch="true" />
              <Object name="List"><Area maximum="0 300" /><ScrollView content="Rows" />
                <Object name="View"><Area anchor="Fill" margin="-8 -8 -8 -8" /><Object name="Rows"><Area anchor="TopEdge" /><ColumnLayout padding="8 8 8 8" spacing="4" />{items}</Object></Object>
              </Object>
            </Object>
            """
        );
        using var _ = host;
        Assert.Equal((height, height + 20), (screen.Find("List")!.Get<Area>()!.Height, screen.Find("Card")!.Get<Area>()!.Height));
    }

    [Fact]
    public void What_is_dragged_stays_where_it_is_when_the_pointer_gets_lost()
    {
        var (host, screen) = Start("<Object name='Volume'><Area position='100 40' size='200 10' /><Bar /><Slider /></Object>");
        using var _ = host;
        host.Point("Volume");
        host.Input.MouseDown();
        host.Frames(1);
        var slider = screen.Find("Volume")!.Get<Slider>()!;
        Assert.Equal(0.5f, slider.Value, 2);
        EventSystem.Current.LosePointer();
        Assert.Equal((0.5f, false), (MathF.Round(slider.Value, 2), slider.IsHovered));
        host.Input.MoveMouse(new(120, 45));
        host.Frames(1);
        Assert.Equal(0.5f, slider.Value, 2);
    }

    [Fact]
    public void One_of_a_group_is_on_and_each_real_change_is_told()
    {
        var (host, screen) = Start(
            """
            <Object name="Tabs"><ToggleGroup /><RowLayout />
              <Object name="A"><Area size="80 40" /><Panel /><Toggle look="Tab" isOn="true" group="Tabs" /></Object>
              <Object name="B"><Area size="80 40" /><Panel /><Toggle look="Tab" group="Tabs" /></Object>
            </Object>
            """
        );
        using var _ = host;
        var told = new List<string>();
        foreach (var found in host.Scenes.FindAll<Toggle>())
            found.OnChanged.AddListener(on => told.Add($"{found.Name} {on}"));
        host.Click("B");
        host.Click("B");
        screen.Find("A")!.Get<Toggle>()!.SetSilently(true);
        Assert.Equal(["A False", "B True"], told);
        Assert.False(screen.Find("B")!.Get<Toggle>()!.IsOn);
    }

    [Fact]
    public void What_a_popup_covers_is_out_of_reach()
    {
        var (host, screen) = Start(
            """
            <Object template="Button" name="Behind"><Area position="100 100" /></Object>
            <Object name="Popup"><Area anchor="Fill" /><Canvas order="5" /><Panel style="Dim" />
              <Object template="Button" name="Front"><Area position="100 300" /></Object>
            </Object>
            <Object template="Button" name="Later"><Area position="100 400" /></Object>
            """
        );
        using var _ = host;
        var clicks = new List<string>();
        foreach (var found in host.Scenes.FindAll<Button>())
            found.OnClick.AddListener(() => clicks.Add(found.Name));
        host.Click("Behind");
        host.Click("Later");
        host.Press(Key.Down);
        host.Press(Key.Up);
        host.Press(Key.Enter);
        Assert.Equal(["Front"], clicks);
        screen.Find("Popup")!.SetActive(false);
        host.Click("Later");
        Assert.Equal(["Front", "Later"], clicks);
    }

    [Fact]
    public void Parts_drawn_anew_look_as_if_all_had_been()
    {
        var (host, screen) = Start(
            """
            <Object name="Card"><Area position="60 60" size="400 300" /><Panel />
              <Object template="Button" name="One"><Area position="40 40" /></Object>
              <Object template="Button" name="Two"><Area position="150 60" /></Object>
              <Object name="Faded"><Area position="60 150" size="200 100" /><CanvasGroup alpha="0.5" /><Panel style="Glass" /><Object name="Note"><Area anchor="Fill" /><Label text="Half there" /></Object></Object>
            </Object>
            """
        );
        using var _ = host;
        var stage = host.Get<InterfaceStage>();
        host.TakePicture().Dispose();
        // Moved, recoloured, retold, reordered, removed and added.
        screen.Find("Card")!.Get<Area>()!.Position += new Vector2(30, 10);
        host.TakePicture().Dispose();
        host.Point("One");
        host.Seconds(0.3f);
        screen.Find("Note")!.Get<Label>()!.Text = "Still <color=Coral>here</color>";
        host.TakePicture().Dispose();
        screen.Find("One")!.SiblingIndex = 2;
        screen.Find("Faded")!.Get<CanvasGroup>()!.Alpha = 0.7f;
        host.TakePicture().Dispose();
        screen.Find("Two")!.Destroy();
        host.Assets.Load<Template>("Button")!.Instantiate(screen).Get<Area>()!.Position = new Vector2(500, 100);
        host.Frames(2);
        using var parts = host.TakePicture();
        stage.ForgetPictures();
        using var whole = host.TakePicture();
        int different = 0;
        var a = parts.GetPixelSpan();
        var b = whole.GetPixelSpan();
        for (int i = 0; i < a.Length; i++)
            // The soft edge of a round corner may come out a shade apart.
            different += Math.Abs(a[i] - b[i]) > 12 ? 1 : 0;
        Assert.Equal(0, different);
    }

    [Fact]
    public void An_interface_at_rest_makes_no_garbage()
    {
        var (host, screen) = Start(
            string.Concat(Enumerable.Range(0, 50).Select(i => $"<Object template='Button'><Area position='{i % 8 * 150} {i / 8 * 60}' /></Object>"))
        );
        using var _ = host;
        host.Press(Key.Down);
        using var picture = new SkiaSharp.SKBitmap(1280, 720);
        using var canvas = new SkiaSharp.SKCanvas(picture);
        var stage = host.Get<InterfaceStage>();
        void Play(int frames)
        {
            for (int i = 0; i < frames; i++)
            {
                host.Step(1f / 60);
                stage.Draw(canvas);
            }
        }
        Play(60);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Play(100);
        // The runtime itself may put something aside now and then, but never in every frame.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1000);
    }

    [Fact]
    public void Text_appears_letter_by_letter_and_shrinks_before_it_is_cut()
    {
        var (host, screen) = Start(
            """
            <Object name="Line"><Area size="120 24" /><Label text="&lt;b&gt;Far&lt;/b&gt; too long for this little line" smallestSize="12" /></Object>
            <Object name="Short"><Area size="120 24" /><Label text="A &lt; B" /></Object>
            """
        );
        using var _ = host;
        var line = screen.Find("Line")!.Get<Label>()!;
        Assert.Equal((33, true), (line.CharacterCount, line.IsCut));
        Assert.Equal(5, screen.Find("Short")!.Get<Label>()!.CharacterCount);
        line.Area.Size = new Vector2(220, 24);
        Assert.False(line.IsCut);
        line.VisibleCharacters = 3;
        host.TakePicture().Dispose();
    }

    [Theory]
    [InlineData("Left", 0.3f)]
    [InlineData("Centre", 0.7f)]
    public void A_text_leaves_no_single_word_for_its_last_line(string align, float share)
    {
        var (host, _) = Start($"<Object><Area size='300 60' /><Label wrap='true' align='{align}' text='You can get all of your apps back today' /></Object>");
        using var _1 = host;
        using var picture = host.TakePicture();
        Assert.InRange(Ink(30, 60), Ink(0, 30) * share, 300);

        int Ink(int from, int to)
        {
            var columns = Enumerable.Range(0, 300).Where(x => Enumerable.Range(from, to - from).Any(y => picture.GetPixel(x, y) != picture.GetPixel(0, 0)));
            return columns.Max() - columns.Min();
        }
    }

    [Theory]
    [InlineData("Español")]
    [InlineData("¡Qué día!\nÑoño")]
    public void Text_may_hold_any_letter(string text)
    {
        var (host, _) = Start("<Object name='Text'><Area size='300 60' /><Label /></Object>");
        using var _1 = host;
        var label = host.Scenes.FindAll<Label>()[0];
        label.Text = text;
        Assert.Equal(text.Length, label.CharacterCount);
    }

    [Fact]
    public void A_chart_draws_its_curves_as_far_as_their_points_go()
    {
        var (host, screen) = Start(
            "<Object name='Chart'><Area position='100 100' size='200 100' /><LineChart to='100 10'><ChartLine colour='#FF0000' points='0 0, 50 5, 100 10' /></LineChart></Object>"
        );
        using var _ = host;
        Assert.Equal("True True", Seen());
        var chart = screen.Find("Chart")!.Get<LineChart>()!;
        chart.Lines[0].Points.RemoveAll(point => point.X > 50);
        chart.Redraw();
        Assert.Equal("True False", Seen());

        string Seen()
        {
            using var picture = host.TakePicture();
            return string.Join(' ', new[] { 150, 250 }.Select(x => picture.GetPixel(x, 250 - x / 2) is { Red: > 200, Green: < 60 }));
        }
    }
}
