using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Animation.Faces;
using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Rendering;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Tests.Platform;

/// <summary>What drawing costs, counted in bytes, pictures and meshes and never in seconds.</summary>
public class DrawingCostTests
{
    const string Body = "<Model><Box paint='#FF0000' size='0.3,2,0.3' at='0,1,0' /></Model>";

    static void AddCrowd(GameHost host, int people)
    {
        var model = (Model)host.Assets.ReadText(Body)!;
        for (int i = 0; i < people; i++)
        {
            var person = new SceneObject("Person") { Position = new(i * 0.2f - 0.5f, 0, 0) };
            person.Add<Skeleton>();
            person.Add<SkinnedRenderer>().Model = model;
        }
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 6)]
    public void A_crowd_comes_one_by_one_unless_a_cover_hides_the_wait(bool covered, int inFirstFrame)
    {
        using var window = TestWindow.Open();
        var world = window.Host.Get<RenderWorld>();
        new SceneObject("Eye") { Position = new(0, 1, 5), Yaw = 180 }.Add<Camera>();
        world.IsCovered = covered;
        if (!covered)
            // Each mesh takes longer than a frame.
            window.Host.Clock.Stopwatch = () => world.Instances.Count * 10;
        window.Host.PlayFrame();
        AddCrowd(window.Host, 6);
        window.Host.PlayFrame();
        Assert.Equal(inFirstFrame, world.Instances.Count(body => body.Visible));
        for (int frame = 0; frame < 12; frame++)
            window.Host.PlayFrame();
        Assert.Equal(6, world.Instances.Count(body => body is { Visible: true, ShadowMesh: not null }));
    }

    [Fact]
    public void Somebody_new_is_made_garment_by_garment()
    {
        using var window = TestWindow.Open();
        var world = window.Host.Get<RenderWorld>();
        new SceneObject("Eye") { Position = new(0, 1, 5), Yaw = 180 }.Add<Camera>();
        window.Host.PlayFrame();
        double now = 0;
        window.Host.Clock.Stopwatch = () => now += 10;
        AddCrowd(window.Host, 1);
        var person = window.Host.Scenes.Find<Skeleton>()!;
        foreach (string colour in new[] { "#00FF00", "#0000FF" })
            person.Object.Add<SkinnedRenderer>().Model = (Model)window.Host.Assets.ReadText(Body.Replace("#FF0000", colour, StringComparison.Ordinal))!;

        int frames = 0;
        for (; !world.Instances.Any(body => body.Visible) && frames < 20; frames++)
            window.Host.PlayFrame();
        Assert.Equal(4, frames);
    }

    [Fact]
    public void Behind_a_cover_a_slow_place_is_built_over_several_frames()
    {
        using var window = TestWindow.Open();
        var world = window.Host.Get<RenderWorld>();
        new SceneObject("Eye").Add<Camera>();
        world.IsCovered = true;
        AddCrowd(window.Host, 6);
        window.Host.Clock.Stopwatch = () => world.Instances.Count(body => body.Visible) * 0.1;

        var built = Enumerable.Range(0, 3).Select(_ => window.Host.PlayFrame() ? world.Instances.Count(body => body.Visible) : 0);

        Assert.Equal([2, 4, 6], built.ToArray());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void A_frame_makes_no_garbage_even_before_a_vast_backdrop(int quality)
    {
        using var window = TestWindow.Open();
        var host = window.Host;
        host.Device.Quality = quality;
        new SceneObject("Eye") { Position = new(0, 1, 5), Yaw = 180 }
            .Add<Camera>()
            .Focus = new(0, 1, 0);
        var backdrop = new MeshBuilder();
        backdrop.Box(default, new(3000, 400, 3000));
        host.Get<RenderWorld>().Add(new MeshInstance(backdrop.Build()));
        AddCrowd(host, 2);
        long before = GC.GetAllocatedBytesForCurrentThread();
        host.PlayFrame();
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 20_000_000);

        // Until all shaders are ready.
        for (int frame = 0; frame < 20; frame++)
            host.PlayFrame();
        before = GC.GetAllocatedBytesForCurrentThread();
        host.PlayFrame();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void A_face_talks_and_blinks_without_garbage_whatever_its_mood()
    {
        using var window = TestWindow.Open();
        var host = window.Host;
        new SceneObject("Eye") { Position = new(0, 1, 5), Yaw = 180 }.Add<Camera>();
        var face = new SceneObject("Person").Add<Face>();
        face.Talk();
        host.On(FramePhase.Update, () => _ = face.Picture);
        var garbage = new long[300];
        for (int frame = 0; frame < garbage.Length; frame++)
        {
            // Drawing sends the faces that changed; most frames can do without.
            host.DrawsFrames = frame % 10 == 0;
            face.Expression = new FaceExpression { Blush = frame / 300f };
            long before = GC.GetAllocatedBytesForCurrentThread();
            host.PlayFrame(0.15f);
            garbage[frame] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Assert.Equal(0, garbage[200..].Sum());
    }

    [Fact]
    public void Each_face_keeps_one_picture_and_leaves_it_to_the_next()
    {
        using var host = TestHost.Start();
        var faces = Enumerable.Range(0, 8).Select(_ => new SceneObject("Person").Add<Face>()).ToList();
        faces.ForEach(face => face.Talk());
        var places = new HashSet<PictureArea>();
        for (int frame = 0; frame < 30; frame++)
        {
            faces[frame % 8].Object.DestroyNow();
            faces[frame % 8] = new SceneObject("Newcomer").Add<Face>();
            faces[frame % 8].Look = new FaceLook { Skin = new((byte)frame, 0, 0) };
            faces[frame % 8].Talk();
            host.Steps(1);
            places.UnionWith(faces.Select(face => face.Picture));
        }
        Assert.Equal(8, places.Count);
    }
}
