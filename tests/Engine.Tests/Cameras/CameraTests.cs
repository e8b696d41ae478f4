using System.Numerics;
using Clipcaster.Engine.Cameras;
using Clipcaster.Engine.Physics;
using Clipcaster.Engine.Rendering;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Tests.Cameras;

public class CameraTests
{
    readonly TestHost host = TestHost.Start();
    readonly SceneObject hero;
    readonly Camera camera;
    readonly CameraBrain brain;

    public CameraTests()
    {
        hero = new SceneObject("Hero");
        var real = new SceneObject("Main Camera");
        camera = real.Add<Camera>();
        brain = real.Add<CameraBrain>();
    }

    VirtualCamera Follower(string name, Vector3 offset, float fieldOfView = 40)
    {
        var item = new SceneObject(name);
        item.SetActive(false);
        item.Add(new FollowStage { Offset = offset });
        item.Add<LookAtStage>();
        var made = (VirtualCamera)item.Add(new VirtualCamera { FieldOfView = fieldOfView });
        made.SetTargets(hero, hero);
        return made;
    }

    [Fact]
    public void What_follows_the_camera_does_so_whatever_happens_to_others()
    {
        using var game = host;
        int followed = 0;
        host.Get<CameraDirectory>().Moved += () => throw new InvalidOperationException("lost");
        host.Get<CameraDirectory>().Moved += () => followed++;
        host.Steps(2);
        Assert.Equal((2, 2), (followed, host.TakeErrors().Length));
    }

    [Fact]
    public void The_camera_activated_last_takes_over_in_a_glide()
    {
        using var game = host;
        var near = Follower("Near", new(0, 2, -4));
        var far = Follower("Far", new(0, 4, 8), fieldOfView: 60);
        near.Object.SetActive(true);
        host.Step(0.1f);
        Assert.Equal((new Vector3(0, 2, -4), 40f, false), (camera.Object.Position, camera.FieldOfView, brain.IsBlending));
        var middle = camera.WorldToViewport(new(0, 1.1f, 0));
        Assert.Equal((0.5f, 0.5f), (MathF.Round(middle.X, 3), MathF.Round(middle.Y, 3)));

        near.Object.SetActive(false);
        far.Object.SetActive(true);
        host.Steps(4, 0.1f);
        Assert.True(brain.IsBlending);
        Assert.Equal(50, camera.FieldOfView, 2);
        host.Steps(5, 0.1f);
        Assert.False(brain.IsBlending);
        Assert.Equal(new Vector3(0, 4, 8), camera.Object.Position);
        far.Object.SetActive(false);
        host.Steps(2, 0.1f);
        Assert.Equal(new Vector3(0, 4, 8), camera.Object.Position);
    }

    [Fact]
    public void A_following_camera_catches_up_and_goes_along_with_a_warp()
    {
        using var game = host;
        Follower("Near", new(0, 2, -4)).Object.SetActive(true);
        host.Step(0.02f);
        hero.Position = new(1, 0, 0);
        host.Step(0.02f);
        Assert.InRange(camera.Object.Position.X, 0.01f, 0.5f);
        host.Steps(100, 0.02f);
        Assert.Equal(1, camera.Object.Position.X, 2);
        hero.Position = new(100, 0, 0);
        host.Step(0.02f);
        Assert.Equal(100, camera.Object.Position.X, 1);
    }

    [Fact]
    public void A_camera_steps_round_whoever_must_stay_in_the_picture()
    {
        using var game = host;
        var follower = Follower("Near", new(0, 2, -4));
        follower.Object.Add<MakeWayStage>();
        follower.Object.SetActive(true);
        var friend = new SceneObject("Friend") { Position = new(0.2f, 0, -2) };
        var body = friend.Add<Clipcaster.Engine.Animation.Skeleton>();
        host.Steps(100, 0.02f);
        Assert.Equal(0, camera.Object.Position.X, 2);
        body.StaysSolid = true;
        host.Steps(200, 0.02f);
        // At the friend's distance, the line of sight passes well beside them.
        Assert.True(MathF.Abs(camera.Object.Position.X / 2 - 0.2f) > 0.5f);
        Assert.Equal(4, new Vector2(camera.Object.Position.X, camera.Object.Position.Z).Length(), 0.1f);
        friend.SetActive(false);
        host.Steps(200, 0.02f);
        Assert.Equal(0, camera.Object.Position.X, 2);
    }

    [Fact]
    public void What_a_picture_is_about_outlasts_the_mark_that_the_camera_followed()
    {
        using var game = host;
        Follower("Near", new(0, 2, -4)).Object.SetActive(true);
        host.Steps(2, 0.02f);
        var focus = camera.Focus;
        Assert.NotNull(focus);
        hero.Destroy();
        host.Steps(2, 0.02f);
        Assert.Equal(focus, camera.Focus);
        new SceneObject("Elsewhere").Add<VirtualCamera>();
        host.Steps(2, 0.02f);
        Assert.Null(camera.Focus);
    }

    [Fact]
    public void It_steps_round_them_on_the_side_where_no_wall_is()
    {
        using var game = host;
        var follower = Follower("Near", new(0, 2, -4));
        follower.Object.Add<MakeWayStage>();
        follower.Object.SetActive(true);
        new SceneObject("Friend") { Position = new(0.05f, 0, -2) }
            .Add<Clipcaster.Engine.Animation.Skeleton>()
            .StaysSolid = true;
        host.Steps(200, 0.02f);
        float free = camera.Object.Position.X;
        Assert.True(MathF.Abs(free) > 1);
        new SceneObject("Wall") { Position = new(2 * MathF.Sign(free), 1.5f, -2.5f) }.Add(new BoxCollider { Size = new(2.4f, 3, 5) });
        host.Steps(300, 0.02f);
        Assert.Equal(-MathF.Sign(free), MathF.Sign(camera.Object.Position.X));
    }

    [Fact]
    public void One_sees_over_the_heads_of_those_who_sit_and_through_those_who_stand()
    {
        using var game = host;
        var eye = new SceneObject("Eye") { Position = new(0, 2.3f, 5.7f) }.Add<Camera>();
        eye.Focus = new(0, VirtualCamera.ChestHeight, 0);
        foreach (float distance in new[] { 1, 2, 4 })
            Assert.Equal((true, false), (eye.SeesThrough(new(0, 1.6f, distance)), eye.SeesThrough(new(0, 1.3f, distance))));
    }

    [Fact]
    public void No_lone_head_or_chest_rises_from_the_lower_edge_unless_the_picture_is_a_close_one()
    {
        using var game = host;
        var eye = new SceneObject("Eye") { Position = new(0, 2.3f, 5.7f) }.Add<Camera>();
        eye.Focus = new(0, VirtualCamera.ChestHeight, 0);
        eye.Object.LookAt(eye.Focus.Value);
        // Beside the line of sight: seen to the knees or not, standing or on a seat that would stay in the picture.
        foreach (float distance in new[] { 3.7f, 3 })
            Assert.Equal((true, false), (eye.SeesThrough(new(1.2f, 1.6f, distance)), eye.SeesThrough(new(1.2f, 1.6f, 2))));
        Assert.Equal((true, false), (eye.SeesThrough(new(1.2f, 1.3f, 4)), eye.SeesThrough(new(1.2f, 1.3f, 3))));

        eye.FieldOfView = 15;
        Assert.False(eye.SeesThrough(new(1.2f, 1.6f, 3.7f)));
    }

    [Fact]
    public void No_wall_comes_between_camera_and_hero_unless_it_is_hidden()
    {
        using var game = host;
        var wall = new SceneObject("Wall") { Position = new(0, 1.5f, -2.5f), Layer = "CaptureCamOnly" };
        wall.Add(new BoxCollider { Size = new(10, 3, 0.2f) });
        Follower("Near", new(0, 2, -4)).Object.SetActive(true);
        host.Step(0.02f);
        Assert.InRange(camera.Object.Position.Z, -2.3f, -1.5f);
        camera.Layers = camera.Layers.Without("CaptureCamOnly");
        host.Step(0.02f);
        // It is let out gently.
        Assert.InRange(camera.Object.Position.Z, -2.5f, -1.5f);
        host.Steps(60, 0.02f);
        Assert.Equal(-4, camera.Object.Position.Z, 2);
    }

    [Fact]
    public void A_free_look_camera_orbits_by_named_input_within_its_rings()
    {
        using var game = host;
        var item = new SceneObject("Orbit");
        var orbit = item.Add<FreeLookCamera>();
        orbit.SetTargets(hero, hero);
        host.Step(0.02f);
        Assert.Equal(new Vector3(0, 1.5f, -3), camera.Object.Position);
        float Turn(string axis) => axis == "Mouse X" ? 1.5f : 1;
        CameraInput.Add(Turn);
        host.Steps(50, 0.02f);
        Assert.Equal(-180, orbit.X.Value, 0.1f);
        Assert.Equal(1, orbit.Y.Value);
        Assert.Equal((2.6f, 1.6f), (MathF.Round(camera.Object.Position.Y, 3), MathF.Round(camera.Object.Position.Z, 3)));
        CameraInput.Remove(Turn);
        host.Steps(5, 0.02f);
        Assert.Equal(-180, orbit.X.Value, 0.1f);
    }

    [Fact]
    public void A_free_look_camera_does_not_squeeze_between_hero_and_wall()
    {
        using var game = host;
        new SceneObject("Wall") { Position = new(0, 1.5f, 0.8f) }.Add(new BoxCollider { Size = new(10, 3, 0.2f) });
        var orbit = new SceneObject("Orbit").Add<FreeLookCamera>();
        orbit.SetTargets(hero, hero);
        host.Step(0.02f);
        for (int i = 0; i < 36; i++)
        {
            orbit.TurnBy(10);
            host.Step(0.02f);
            Assert.True(Vector3.Distance(camera.Object.Position, new(0, 1.1f, 0)) > 0.9f);
        }
        Assert.InRange(orbit.X.Value, 90, 170);
        // The way back is free, also from where it was pressed to the wall.
        orbit.X.Value = 170;
        orbit.TurnBy(-10);
        Assert.Equal(160, orbit.X.Value, 1f);
    }
}
