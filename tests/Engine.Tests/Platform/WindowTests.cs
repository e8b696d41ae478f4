using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Cameras;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Particles;
using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Rendering;
using Clipcaster.Engine.Scenes;
using SkiaSharp;

namespace Clipcaster.Engine.Tests.Platform;

public class WindowTests
{
    [Fact]
    public void The_window_shows_world_and_interface_and_closes_when_asked()
    {
        using var window = TestWindow.Open();
        var host = window.Host;
        var camera = new SceneObject("Eye").Add<Camera>();
        camera.Object.Position = new(0, 0, 3);
        camera.Object.LookAt(default);
        var cube = new MeshBuilder { Finish = new Finish(SKColors.Red, Glow: 1) };
        cube.Box(default, new(1));
        var shown = new MeshInstance(cube.Build());
        host.Get<RenderWorld>().Add(shown);
        var corner = new SceneObject("Corner", new SceneObject("Ui").Add<Canvas>().Object);
        corner.GetOrAdd<Area>().Size = new(200, 100);
        corner.Add<Panel>();
        var second = new SceneObject("Second eye").Add<Camera>();
        second.Object.Position = new(0, 0, -1.6f);
        var view = new SceneObject("View", corner);
        view.GetOrAdd<Area>().Size = new(60, 60);
        view.Add<WorldView>().Camera = second;

        // Several frames, since each library must find the graphics card as it left it.
        for (int frame = 0; frame < 4; frame++)
            Assert.True(host.PlayFrame());
        using var picture = host.TakePicture();
        var middle = picture.GetPixel(picture.Width / 2, picture.Height / 2);
        Assert.True(middle is { Red: > 180, Green: < 90 }, $"The cube is {middle}.");
        // The panel fills the corner, and a second view of the cube fills the panel's.
        Assert.NotEqual(picture.GetPixel(picture.Width - 5, 20), picture.GetPixel(80, 20));
        var small = picture.GetPixel(15, 15);
        Assert.True(small is { Red: > 180, Green: < 90 }, $"The cube in the interface is {small}.");

        // By now the cube is merged with what stands still; it must follow all the same.
        shown.World = Matrix4x4.CreateTranslation(0, 50, 0);
        host.PlayFrame();
        using var empty = host.TakePicture();
        Assert.True(empty.GetPixel(empty.Width / 2, empty.Height / 2).Green > 90, "The cube is still there.");

        // A machine that stood still is no leap for the game, but dates go on.
        host.Clock.SetUtcNow(DateTime.UtcNow.AddHours(-1));
        Thread.Sleep(TimeSpan.FromSeconds(GameClock.LongestFrame * 2));
        host.PlayFrame();
        var woken = DateTime.UtcNow;
        // The window learns of a long frame when it is over.
        host.PlayFrame();
        Assert.Equal(GameClock.LongestFrame, host.Clock.RealDelta);
        Assert.InRange(host.Clock.UtcNow, woken, DateTime.UtcNow.AddSeconds(GameClock.LongestFrame + 0.01));

        host.Device.Quit();
        Assert.False(host.PlayFrame());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_person_stays_in_the_window_while_another_camera_looks_away(bool always)
    {
        using var window = TestWindow.Open();
        var host = window.Host;
        new SceneObject("Eye") { Position = new(0, 1, 3), Yaw = 180 }.Add<Camera>();
        var person = new SceneObject("Person");
        person.Add<Skeleton>();
        person.Add<SkinnedRenderer>().Model = (Model)host.Assets.ReadText("<Model><Box paint='#FF0000' size='1,2,1' at='0,1,0' /></Model>")!;
        var other = new SceneObject("Other eye") { Position = new(0, 1, -3), Yaw = 180 }.Add<Camera>();
        other.Order = -1;
        if (always)
            other.Target = new RenderTexture(64, 64);
        else
            host.On(FramePhase.Update, () => host.Get<RenderWorld>().TakePicture(64, 64, other).Dispose());
        for (int frame = 0; frame < 3; frame++)
            host.PlayFrame();
        using var picture = host.TakePicture();
        var middle = picture.GetPixel(picture.Width / 2, picture.Height / 2);
        Assert.True(middle.Red > middle.Green * 2, $"The person is {middle}.");
    }

    [Fact]
    public void A_thick_jacket_does_not_burst_through_a_thin_coat()
    {
        using var window = TestWindow.Open();
        var host = window.Host;
        var eye = new SceneObject("Eye") { Position = new(0, 0.7f, 2.5f), Yaw = 180 }.Add<Camera>();
        var person = new SceneObject("Person");
        person.Add<Skeleton>();
        Wear("<Trunk paint='#FF0000' off='0.1' /><Limb along='LThigh' paint='#FF0000' radius='0.1' />");
        var coat = Wear("<Trunk covers='true' paint='#0000FF' off='0.01' />");
        Assert.Equal((false, true), SeeRed());
        coat.SetActive(false);
        Assert.Equal((true, true), SeeRed());

        SceneObject Wear(string shapes)
        {
            var garment = new SceneObject("Garment", person);
            garment.Add<SkinnedRenderer>().Model = (Model)host.Assets.ReadText($"<Model>{shapes}</Model>")!;
            return garment;
        }

        (bool Chest, bool Thigh) SeeRed()
        {
            for (int frame = 0; frame < 3; frame++)
                host.PlayFrame();
            using var picture = host.TakePicture();
            return (IsRed(new(0, 1.05f, 0)), IsRed(new(0.09f, 0.6f, 0)));

            bool IsRed(Vector3 place)
            {
                var point = eye.WorldToViewport(place);
                var seen = picture.GetPixel((int)(point.X * picture.Width), (int)(point.Y * picture.Height));
                return seen.Red > seen.Blue;
            }
        }
    }

    [Theory]
    [InlineData(0.5f, false, true)]
    [InlineData(1.8f, false, false)]
    [InlineData(1.8f, true, true)]
    public void A_camera_with_a_clear_foreground_looks_past_a_sofa_that_hides_only_the_ground_but_past_no_wall(float foreground, bool isWall, bool isSeen)
    {
        using var window = TestWindow.Open();
        var host = window.Host;
        var eye = new SceneObject("Eye").Add<Camera>();
        eye.Background = SKColors.Blue;
        eye.Object.Add<CameraBrain>();
        var view = new SceneObject("View") { Position = new(0, 1.25f, 2.7f), Yaw = 180 }.Add<VirtualCamera>();
        (view.LookAt, view.Foreground) = (new SceneObject("Somebody"), foreground);
        var sofa = new SceneObject("Sofa") { Position = new(0, 0.4f, 1.2f) }.Add<ModelRenderer>();
        (sofa.Model, sofa.Cutaway) = ((Model)host.Assets.ReadText("<Model><Box size='2 0.8 0.9' paint='#FF0000' /></Model>")!, isWall);
        for (int frame = 0; frame < 30; frame++)
            host.PlayFrame(0.1f);
        using var picture = host.TakePicture();
        var below = picture.GetPixel(picture.Width / 2, picture.Height - 10);
        Assert.Equal(isSeen, below.Red > below.Blue);
    }

    [Theory]
    [InlineData(0.35f, false)]
    [InlineData(2, true)]
    public void A_petal_that_flies_past_the_lens_does_not_cover_the_picture(float metres, bool isSeen)
    {
        using var window = TestWindow.Open();
        var host = window.Host;
        new SceneObject("Eye") { Position = new(0, 0, metres), Yaw = 180 }
            .Add<Camera>()
            .Background = SKColors.Blue;
        var petals = new SceneObject("Petals").Add<ParticleEmitter>();
        petals.Effect = new ParticleEffect
        {
            Burst = 1,
            Life = new(60),
            Speed = default,
            Size = new(0.3f),
            EndSize = 1,
            Model = (Model)host.Assets.ReadText("<Model><Box paint='#FF0000' /></Model>")!,
        };
        petals.Play();
        for (int frame = 0; frame < 100; frame++)
            host.PlayFrame(0.1f);
        using var picture = host.TakePicture();
        var middle = picture.GetPixel(picture.Width / 2, picture.Height / 2);
        Assert.Equal(isSeen, middle.Red > middle.Blue);
    }

    [Fact]
    public void A_photo_has_the_size_asked_for_and_stands_upright()
    {
        using var window = TestWindow.Open();
        new SceneObject("Eye") { Position = new(0, 0, 3), Yaw = 180 }
            .Add<Camera>()
            .Background = SKColors.Blue;
        var above = (Model)window.Host.Assets.ReadText("<Model><Box paint='#FF0000' size='9,4,1' at='0,2,0' /></Model>")!;
        var world = window.Host.Get<RenderWorld>();
        world.Add(new MeshInstance(above.Mesh()));
        window.Host.PlayFrame();
        using var photo = world.TakePicture(40, 31);
        Assert.Equal((40, 31), (photo.Width, photo.Height));
        Assert.True(photo.GetPixel(20, 2) is var top && top.Red > top.Blue * 2, "The box is not at the top.");
        Assert.True(photo.GetPixel(20, 28) is var bottom && bottom.Blue > bottom.Red * 2, "The sky is not at the bottom.");
    }

    [Fact]
    public void A_monitor_in_the_world_shows_a_canvas_and_a_wall_what_is_painted_on_it()
    {
        using var window = TestWindow.Open();
        var host = window.Host;
        new SceneObject("Eye") { Position = new(0, 0, 2), Yaw = 180 }.Add<Camera>();
        var page = new SceneObject("Page").Add<Canvas>();
        page.PictureSize = new(320, 180);
        var half = new SceneObject("Left half", page.Object);
        half.GetOrAdd<Area>().Size = new(160, 180);
        var left = half.Add<Picture>();
        left.Colour = SKColors.Red;
        var hidden = new SceneObject("Wall");
        hidden.SetActive(false);
        var wall = hidden.Add<WorldPicture>();
        (wall.Glow, wall.Canvas) = (1, page);
        hidden.SetActive(true);
        Assert.Equal("Red White", Seen());
        left.Colour = SKColors.Blue;
        Assert.Equal("Blue White", Seen());
        page.Object.Destroy();
        wall.Paint(canvas => canvas.DrawRect(320, 0, 320, 360, new SKPaint { Color = SKColors.Blue }));
        Assert.Equal("White Blue", Seen());
        wall.Paint(canvas => canvas.DrawRect(0, 0, 320, 360, new SKPaint { Color = SKColors.Red }));
        Assert.Equal("Red Blue", Seen());

        string Seen()
        {
            host.PlayFrame();
            host.PlayFrame();
            using var picture = host.TakePicture();
            return string.Join(' ', new[] { 0.4f, 0.6f }.Select(share => NameOf(picture.GetPixel((int)(picture.Width * share), picture.Height / 2))));
        }

        static string NameOf(SKColor colour) =>
            colour switch
            {
                { Red: > 150, Green: > 150 } => "White",
                { Red: > 150, Blue: < 120 } => "Red",
                { Red: < 120, Blue: > 150 } => "Blue",
                _ => colour.ToString(),
            };
    }

    [Fact]
    public void What_lies_on_a_table_before_the_hero_fades_with_it_and_comes_back()
    {
        using var window = TestWindow.Open();
        var host = window.Host;
        var eye = new SceneObject("Eye") { Position = new(0, 1.5f, 5), Yaw = 180 }.Add<Camera>();
        Add(new(0, 0.5f, 2.5f), new(2, 1, 0.8f), SKColors.Gray);
        Add(new(0.8f, 1.3f, 2.5f), new(0.3f, 0.6f, 0.3f), SKColors.Red);
        // Beside the table, and as high.
        Add(new(1.5f, 1.3f, 2.5f), new(0.3f, 0.6f, 0.3f), SKColors.Blue);

        Assert.Equal((true, true), Seen());
        eye.Focus = new(0, 0.4f, 0);
        Assert.Equal((false, true), Seen());
        eye.Focus = new(0, 2.5f, 0);
        Assert.Equal((true, true), Seen());

        void Add(Vector3 centre, Vector3 size, SKColor colour)
        {
            var builder = new MeshBuilder { Finish = colour };
            builder.Box(default, size);
            host.Get<RenderWorld>().Add(new MeshInstance(builder.Build()) { World = Matrix4x4.CreateTranslation(centre) });
        }

        (bool Red, bool Blue) Seen()
        {
            for (int frame = 0; frame < 30; frame++)
                host.PlayFrame(0.05f);
            using var picture = host.TakePicture();
            var (ware, neighbour) = (At(new(0.8f, 1.3f, 2.65f)), At(new(1.5f, 1.3f, 2.65f)));
            return (ware.Red > ware.Blue + 90, neighbour.Blue > neighbour.Red + 90);

            SKColor At(Vector3 point)
            {
                var place = eye.WorldToViewport(point);
                return picture.GetPixel((int)(place.X * picture.Width), (int)(place.Y * picture.Height));
            }
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_click_on_the_close_button_is_heard_whenever_it_comes(bool minimised)
    {
        using var window = TestWindow.Open();
        var host = window.Host;
        Assert.True(host.PlayFrame());
        bool wasAsked = false;
        host.MayClose = () => !(wasAsked = !wasAsked);
        WindowManager.Close();
        PlayUntil(() => host.PlayFrame() && wasAsked);
        if (minimised)
        {
            WindowManager.Minimise();
            PlayUntil(() =>
            {
                long frame = host.Clock.Frame;
                Assert.True(host.PlayFrame());
                return frame == host.Clock.Frame;
            });
            WindowManager.Close();
        }
        else
        {
            long next = host.Clock.Frame + 1;
            host.On(
                FramePhase.Update,
                () =>
                {
                    if (host.Clock.Frame == next)
                        WindowManager.Close();
                }
            );
        }
        PlayUntil(() => !host.PlayFrame());
    }

    [Fact]
    public void A_window_closed_as_it_appears_ends_with_its_first_frame()
    {
        Thread? closing = null;
        using var window = TestWindow.Open(new OpeningSign("", 200, default), () => closing = WindowManager.CloseWhenItAppears());
        closing!.Join();
        Assert.False(window.Host.PlayFrame());
    }

    [Fact]
    public void While_the_player_is_at_another_window_no_time_passes_unless_they_close_it()
    {
        using var window = TestWindow.Open();
        var host = window.Host;
        host.PlayFrame();
        bool isShownFocused = true;
        host.On(FramePhase.Draw, () => isShownFocused = host.Device.Focused);
        WindowManager.Focus(window: false);
        PlayUntil(() => !PlaysOn());
        // What a game hides from whoever looks away is not in the picture that stays.
        Assert.False(host.Device.Focused || isShownFocused);
        // But whoever closes it from a task bar sees the question, whatever lies over it.
        host.MayClose = () => false;
        WindowManager.Close();
        PlayUntil(() => PlaysOn() && host.Device.Focused);

        bool PlaysOn()
        {
            long frame = host.Clock.Frame;
            Assert.True(host.PlayFrame());
            return host.Clock.Frame > frame;
        }
    }

    /// <summary>On a busy machine the desktop's news may come some frames late.</summary>
    static void PlayUntil(Func<bool> frame) => Assert.True(Enumerable.Range(0, 300).Any(_ => frame()), "The window never heard it.");

    [Fact]
    public void Presses_that_are_over_before_the_window_looks_all_arrive_in_order_and_last_a_frame()
    {
        using var window = TestWindow.Open();
        var host = window.Host;
        var devices = host.Get<InputSystem>();
        var heard = new List<string>();
        host.On(
            FramePhase.Update,
            () =>
            {
                foreach (var input in host.Input.Events)
                    if (input.Kind == InputEventKind.MouseDown && devices.Mouse[(MouseButton)input.Code].IsPressed)
                        heard.Add($"{(MouseButton)input.Code} {input.Position.X} {input.Position.Y}");
                    else if (input.Kind == InputEventKind.KeyDown && devices.Keyboard[(Key)input.Code].IsPressed)
                        heard.Add($"{(Key)input.Code}");
                    else if (input.Kind == InputEventKind.Text)
                        heard.Add($"'{(char)input.Code}'");
            }
        );
        host.PlayFrame();

        WindowManager.Click(1, 100, 200);
        WindowManager.Click(1, 300, 50);
        WindowManager.Click(3, 300, 50);
        WindowManager.Type("a", "Return", "Return");
        for (int frame = 0; frame < 12; frame++)
            host.PlayFrame();

        Assert.Equal(["Left 100 200", "Left 300 50", "Right 300 50", "A", "'a'", "Enter", "Enter"], heard);
        Assert.False(devices.Mouse.AnyButtonPressed || devices.Keyboard.AnyButtonPressed);
    }

    [Fact]
    public void After_an_automatic_clicker_the_game_soon_obeys_the_player_again()
    {
        using var window = TestWindow.Open();
        var host = window.Host;
        var devices = host.Get<InputSystem>();
        bool isHeard = false;
        host.On(FramePhase.Update, () => isHeard |= devices.Keyboard[Key.Enter].IsPressed);
        host.PlayFrame();

        for (int click = 0; click < 200; click++)
            WindowManager.Click(1, 100, 200);
        WindowManager.Type("Return");
        for (int frame = 0; frame < 60; frame++)
            host.PlayFrame();

        Assert.True(isHeard);
        Assert.False(devices.Mouse.AnyButtonPressed || devices.Keyboard.AnyButtonPressed);
    }

    [Fact]
    public void The_tap_that_brings_the_player_back_counts_however_long_the_pointer_moved_over_the_resting_window()
    {
        using var window = TestWindow.Open();
        var host = window.Host;
        bool isHeard = false;
        host.On(FramePhase.Update, () => isHeard |= host.Get<InputSystem>().Mouse[MouseButton.Left].IsPressed);
        host.PlayFrame();
        WindowManager.Focus(window: false);
        PlayUntil(() => host.PlayFrame() && !host.Device.Focused);

        for (int x = 0; x < 80; x++)
        {
            WindowManager.Point(x, 200);
            host.PlayFrame();
        }
        WindowManager.Click(1, 100, 200);
        WindowManager.Focus(window: true);

        PlayUntil(() => host.PlayFrame() && isHeard);
    }

    [Fact]
    public void F12_is_the_game_s_and_leaves_no_picture_in_the_working_folder()
    {
        using var window = TestWindow.Open();
        var host = window.Host;
        bool isHeard = false;
        host.On(FramePhase.Update, () => isHeard |= host.Input.Events.Any(input => input is { Kind: InputEventKind.KeyDown, Code: (int)Key.F12 }));
        host.PlayFrame();
        // The library looks for the key in the short time between the last look at the devices and the next frame.
        host.On(FramePhase.EndOfFrame, () => WindowManager.Hold("F12"));
        host.PlayFrame();
        host.PlayFrame();

        string[] pictures = Directory.GetFiles(Environment.CurrentDirectory, "screenshot*.png");
        Array.ForEach(pictures, File.Delete);
        Assert.True(isHeard);
        Assert.Empty(pictures);
    }

    [Fact]
    public void A_card_that_gives_no_samples_still_shows_the_world()
    {
        string? driver = Environment.GetEnvironmentVariable("GALLIUM_DRIVER");
        // The driver holds for the whole process, and this one takes 0.4 s a frame. Other windows wait while this one is open,
        // so none of them gets it if it is set only now and put back at once.
        using var window = TestWindow.Open(meanwhile: () => VirtualScreen.Tell("GALLIUM_DRIVER", "softpipe"));
        VirtualScreen.Tell("GALLIUM_DRIVER", driver);
        window.Host.Device.Quality = 2;
        new SceneObject("Eye") { Yaw = 180 }
            .Add<Camera>()
            .Background = SKColors.Blue;
        for (int frame = 0; frame < 2; frame++)
            window.Host.PlayFrame();
        using var picture = window.Host.TakePicture();
        Assert.Equal(SKColors.Blue, picture.GetPixel(100, 100));
    }

    [Fact]
    public void The_game_shows_as_many_pictures_as_the_screen_it_is_on()
    {
        using var window = TestWindow.Open();
        var host = window.Host;
        var screen = (Number: 0, Rate: 0);
        host.FindScreen = () => screen;
        // The test itself need not take as long.
        host.WaitFor = _ => { };
        Assert.Equal(60, RateOn(0, 0));
        // One screen may be set to another rate, and the next one have the same.
        foreach (int rate in (int[])[75, 120, 144, 165])
            Assert.Equal(rate, RateOn(0, rate));
        Assert.Equal(60, RateOn(1, 60));
        Assert.Equal(60, RateOn(2, 0));
        // Whoever measures wants no waiting, until the window moves.
        screen = (1, 60);
        host.Device.TargetFrameRate = 0;
        Assert.Equal(0, RateOn(1, 60));
        Assert.Equal(144, RateOn(0, 144));

        int RateOn(int number, int rate)
        {
            screen = (number, rate);
            for (int frame = 0; frame < 60; frame++)
                host.PlayFrame();
            return host.Device.TargetFrameRate;
        }
    }

    [Fact]
    public void A_window_shows_its_sign_until_the_game_has_something_to_show()
    {
        string file = Path.Combine(Path.GetTempPath(), $"sign-{Environment.ProcessId}.png");
        using (var drawn = new SKBitmap(64, 64))
        {
            drawn.Erase(SKColors.Red);
            drawn.Erase(SKColors.Blue, new SKRectI(0, 32, 64, 64));
            drawn.Save(file);
        }
        using var window = TestWindow.Open(new OpeningSign(file, 200, new(100, -60)));
        File.Delete(file);
        window.Host.PlayFrame();
        // The window has half the size of a canvas.
        Assert.Equal((SKColors.Red, SKColors.Blue, Theme.Night), Look());
        // A scene is there from the end of a frame on, and seen in the next one only.
        Camera? eye = null;
        window.Host.On(FramePhase.EndOfFrame, () => eye ??= new SceneObject("Eye").Add<Camera>());
        window.Host.PlayFrame();
        Assert.Equal((SKColors.Red, SKColors.Blue, Theme.Night), Look());
        eye!.Background = SKColors.Lime;
        window.Host.PlayFrame();
        Assert.Equal((SKColors.Lime, SKColors.Lime, SKColors.Lime), Look());

        (SKColor Top, SKColor Bottom, SKColor Ground) Look()
        {
            using var picture = window.Host.TakePicture();
            var middle = new Vector2(picture.Width, picture.Height) / 2 + new Vector2(50, -30);
            return (Pixel(0, -40), Pixel(0, 40), Pixel(-60, 0));

            SKColor Pixel(int x, int y) => picture.GetPixel((int)middle.X + x, (int)middle.Y + y);
        }
    }

    [Fact]
    public void Full_screen_asked_for_just_before_minimising_waits_for_the_window()
    {
        using var window = TestWindow.Open();
        var host = window.Host;
        host.PlayFrame();
        WindowManager.Type("F11");
        WindowManager.Minimise();
        var wishes = new List<bool>();
        for (int look = 0; look < 12; look++)
        {
            host.PlayFrame();
            wishes.Add(host.Device.FullScreen);
        }
        Assert.InRange(wishes.Zip(wishes.Skip(1)).Count(pair => pair.First != pair.Second), 0, 1);
    }

    [Fact]
    public void The_desktop_is_asked_for_full_screen_once_the_player_is_at_the_window()
    {
        using var window = TestWindow.Open();
        var host = window.Host;
        using var desktop = new WindowManager.Desktop();
        WindowManager.Focus(window: false);
        PlayUntil(() => host.PlayFrame() && !host.Device.Focused);
        host.Device.FullScreen = true;
        host.PlayFrame(0.1f);
        Assert.Null(desktop.TakeRequest());
        WindowManager.Focus(window: true);
        PlayUntil(() => host.PlayFrame() && desktop.TakeRequest() == true);
        // News of something else are no answer.
        desktop.SetFullScreen(false);
        for (int frame = 0; frame < 5; frame++)
            host.PlayFrame();
        Assert.True(host.Device.FullScreen);
        host.Device.FullScreen = false;
        PlayUntil(() => host.PlayFrame() && desktop.TakeRequest() == false);
    }

    [Fact]
    public void After_the_desktop_itself_ended_full_screen_one_press_of_the_key_asks_for_it_again()
    {
        using var window = TestWindow.Open();
        var host = window.Host;
        using var desktop = new WindowManager.Desktop();
        host.PlayFrame();
        foreach (bool isFull in (bool[])[true, false])
        {
            desktop.SetFullScreen(isFull);
            PlayUntil(() => host.PlayFrame() && host.Device.FullScreen == isFull);
        }
        Assert.Null(desktop.TakeRequest());
        WindowManager.Type("F11");
        PlayUntil(() => host.PlayFrame() && desktop.TakeRequest() == true);
    }

    [Fact]
    public void Where_no_desktop_offers_full_screen_the_window_takes_the_screen_and_gets_its_size_back()
    {
        using var window = TestWindow.Open();
        var host = window.Host;
        host.PlayFrame();
        foreach (int width in (int[])[640, 1280])
        {
            WindowManager.Type("F11");
            PlayUntil(() => host.PlayFrame() && host.Device.Width == width);
        }
    }

    [Theory]
    [InlineData(192, 2560, 1440)]
    [InlineData(288, 2800, 1575)]
    public void On_a_screen_of_fine_pixels_the_window_is_larger_and_in_the_middle(int dotsPerInch, int width, int height)
    {
        using var screen = VirtualScreen.Start("-screen 0 3200x1800x24");
        using var scale = WindowManager.SetDotsPerInch(dotsPerInch);
        using var host = WindowHost.Open("Test", out _, new GameFolders("", ""), sign: new OpeningSign("", 200, default))!;
        using var opening = host.TakePicture();
        Assert.Equal(Theme.Night, opening.GetPixel(width - 1, height - 1));
        for (int i = 0; i < 3; i++)
            host.PlayFrame();
        Assert.Equal((width, height), (host.Device.Width, host.Device.Height));
        Assert.Equal(new Vector2((3200 - width) / 2, (1800 - height) / 2), Raylib_cs.Raylib.GetWindowPosition());
    }

    [Fact]
    public void Without_a_screen_there_is_one_clear_sentence()
    {
        using var screen = VirtualScreen.Start();
        foreach (string? display in new[] { null, ":7654" })
        {
            VirtualScreen.Use(display);
            Assert.Null(WindowHost.Open("Test", out string problem));
            Assert.EndsWith(".", problem);
            Assert.Contains("screen", problem);
        }
    }

    [Fact]
    public void A_screen_without_a_graphics_driver_is_told_apart()
    {
        using var screen = VirtualScreen.Start("-extension GLX");
        Assert.Null(WindowHost.Open("Test", out string problem));
        Assert.Contains("OpenGL 3.3", problem);
    }
}
