/*
 * Pins down the order in which scenes and components receive their callbacks, and what destroying,
 * deactivating and moving objects does to them. Diary writes a line for each callback into a list
 * held by the current host, and TakeLines returns and empties that list, so an expected text
 * covers just what happened since the last call. Restless and Thrower are components that
 * misbehave on purpose. The tests drive the host frame by frame, since some callbacks come at once
 * and others wait for a step.
 */
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Tests.Scenes;

public class SceneTests
{
    /// <summary>
    /// A type of its own, by which the host can hand out the list.
    /// </summary>
    sealed class DiaryLines : List<string>;

    /// <summary>Writes down its callbacks.</summary>
    sealed class Diary : Component
    {
        [Authored]
        public string Letter { get; set; } = "?";

        [Authored]
        public Diary? Friend { get; set; }

        /// <summary>Puts its friend to sleep as soon as it is created.</summary>
        [Authored]
        public bool Hushes { get; set; }

        public static List<string> Lines => GameHost.Current.Get<DiaryLines>();

        protected override void WhenCreated()
        {
            Write("created");
            // Runs while the friend still waits for its own creation, if the friend comes later in
            // the tree.
            if (Hushes)
                Friend!.Object.SetActive(false);
        }

        protected override void WhenEnabled() => Write("enabled");

        protected override void WhenStarted() => Write("started");

        protected override void EachFrame() => Write("frame");

        protected override void EachFrameLate() => Write("late");

        protected override void WhenDisabled() => Write("disabled");

        protected override void WhenDestroyed() => Write("destroyed");

        void Write(string what) => Lines.Add($"{Letter} {what}");
    }

    /// <summary>
    /// The friend is written as the name of an object and resolved to the Diary on that object,
    /// even though it stands further down in the text.
    /// </summary>
    const string TwoDiaries = """
        <Scene>
          <Object name="Parent"><Diary letter="a" friend="Child" />
            <Object name="Child"><Diary letter="b" /></Object>
          </Object>
        </Scene>
        """;

    static string TakeLines()
    {
        string text = string.Join(", ", Diary.Lines);
        Diary.Lines.Clear();
        return text;
    }

    [Fact]
    public void What_is_destroyed_before_its_first_frame_never_starts()
    {
        using var host = TestHost.Start();
        new SceneObject("Mayfly").Add<Diary>().Object.Destroy();
        host.Step(0.1f);
        Assert.DoesNotContain("started", TakeLines());
    }

    [Fact]
    public void A_scene_wakes_as_a_whole_and_is_gone_before_the_next_one()
    {
        using var host = TestHost.Start(
            ("Scenes/One.xml", TwoDiaries),
            ("Scenes/Two.xml", "<Scene><Object name='Other'><Diary letter='c' /></Object></Scene>")
        );
        TakeLines();
        host.Scenes.Load("Scenes/One");
        host.Step(0.1f);
        // Everything is created before anything is enabled, so WhenEnabled may rely on the other
        // objects of the scene. Starting waits for the next frame.
        Assert.Equal("a created, b created, a enabled, b enabled", TakeLines());
        Assert.Equal("b", host.Scenes.FindObject("Parent")!.Get<Diary>()!.Friend!.Letter);
        host.Step(0.1f);
        Assert.Equal("a started, b started, a frame, b frame, a late, b late", TakeLines());

        host.Scenes.Load("Two", _ => Diary.Lines.Add("loaded"));
        host.Step(0.1f);
        // The old scene still gets its whole frame before it goes. Disabling runs from parent to
        // child and destroying from child to parent; only then is the new scene created, and the
        // callback comes after it is enabled.
        Assert.Equal("a frame, b frame, a late, b late, a disabled, b disabled, b destroyed, a destroyed, c created, c enabled, loaded", TakeLines());
    }

    [Fact]
    public void What_is_destroyed_counts_as_absent_at_once_and_leaves_at_the_end_of_the_frame()
    {
        using var host = TestHost.Start(("Scenes/One.xml", TwoDiaries));
        host.Scenes.Load("One");
        // The first step brings the scene in, the second starts its components.
        host.Steps(2);
        var parent = host.Scenes.FindObject("Parent")!;
        var diary = parent.Get<Diary>();
        TakeLines();
        parent.Destroy();
        Assert.False(parent.Exists() || diary.Exists());
        Assert.Null(host.Scenes.Find<Diary>());
        // No callback has run yet. They come with the next step, which gives the destroyed objects
        // no further frame.
        Assert.Equal("", TakeLines());
        host.Step(0.1f);
        Assert.Equal("a disabled, b disabled, b destroyed, a destroyed", TakeLines());
    }

    [Fact]
    public void An_inactive_object_sleeps_until_its_first_activation()
    {
        using var host = TestHost.Start(("Box.xml", "<Object active='false'><Diary letter='x' /></Object>"));
        TakeLines();
        var box = host.Assets.Load<Template>("Box")!.Instantiate();
        host.Step(0.1f);
        Assert.Equal("", TakeLines());
        box.SetActive(true);
        host.Step(0.1f);
        box.SetActive(false);
        box.SetActive(true);
        host.Step(0.1f);
        // Creation and start happen once, at the first activation and the frame after it.
        // Switching off and on between two frames is reported at once, but brings no second
        // "created" or "started".
        Assert.Equal("x created, x enabled, x started, x frame, x late, x disabled, x enabled, x frame, x late", TakeLines());
    }

    [Fact]
    public void Who_is_put_to_sleep_before_being_created_wakes_with_the_first_activation()
    {
        using var host = TestHost.Start(
            ("Pair.xml", "<Object><Diary letter='a' hushes='true' friend='Child' /><Object name='Child'><Diary letter='b' /></Object></Object>")
        );
        TakeLines();
        var pair = host.Assets.Load<Template>("Pair")!.Instantiate();
        // Instantiate runs the callbacks itself, without a step. Diary a is created first and
        // switches Child off, so b is skipped entirely until it is activated below.
        Assert.Equal("a created, a enabled", TakeLines());
        pair.Find("Child")!.SetActive(true);
        Assert.Equal("b created, b enabled", TakeLines());
    }

    sealed class Restless : Component
    {
        public int Frames { get; private set; }
        bool turned;

        protected override void WhenEnabled()
        {
            if (turned)
                return;
            // Set before the switch, so that a nested WhenEnabled returns at the guard instead of
            // switching again without end.
            turned = true;
            (Enabled, Enabled) = (false, true);
        }

        protected override void EachFrame() => Frames++;
    }

    [Fact]
    public void Who_goes_off_and_on_while_being_enabled_still_runs_once_a_frame()
    {
        using var host = TestHost.Start();
        var restless = new SceneObject("Switch").Add<Restless>();
        host.Steps(3);
        // If going off and on entered the component twice among those that run, this would be 6.
        Assert.Equal(3, restless.Frames);
    }

    sealed class Thrower : Component
    {
        protected override void EachFrame() => throw new InvalidOperationException("ouch");
    }

    [Fact]
    public void A_component_that_throws_is_logged_with_its_path_and_the_frame_goes_on()
    {
        using var host = TestHost.Start();
        var item = new SceneObject("Bad", new SceneObject("Room"));
        // Added before the diary, so the diary's frame comes after the exception and shows that
        // the others still run.
        item.Add<Thrower>();
        var diary = item.Add<Diary>();
        diary.Letter = "d";
        host.Step(0.1f);
        Assert.Contains("d frame", TakeLines());
        // Taking the errors is needed as well: any left in the host fail the test when it is
        // disposed.
        Assert.Contains("Room/Bad", Assert.Single(host.TakeErrors()));
    }

    [Fact]
    public void Moving_a_parent_moves_its_children()
    {
        using var host = TestHost.Start();
        var parent = new SceneObject("Parent");
        var child = new SceneObject("Child", parent) { LocalPosition = new(0, 0, 1) };
        parent.Position = new(5, 0, 0);
        parent.Yaw = 90;
        // A yaw of 90 turns +Z to +X, so the child's (0, 0, 1) lands at 5 + 1 = 6 on X.
        Assert.True((child.Position - new System.Numerics.Vector3(6, 0, 0)).Length() < 1e-5);
        child.Parent = null;
        // Letting go of the parent keeps the place and direction in the world, so the local
        // position now equals the world position.
        Assert.True((child.LocalPosition - new System.Numerics.Vector3(6, 0, 0)).Length() < 1e-5);
        Assert.Equal(90, child.Yaw, 3);
    }
}
