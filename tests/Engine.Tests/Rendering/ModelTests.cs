/*
 * Checks drawing without a graphics card, through values that can be read back: the vertices of
 * meshes, positions in a camera's picture, single pixels and the night value of the surroundings.
 * Each test starts a TestHost of its own, with small XML assets written into its content folder
 * where it needs them, then loads or builds the objects and compares numbers. The test of the
 * light must also step the host, because the hour takes effect in a frame.
 */
using System.Numerics;
using Clipcaster.Engine.Rendering;
using Clipcaster.Engine.Scenes;
using SkiaSharp;

namespace Clipcaster.Engine.Tests.Rendering;

public class ModelTests
{
    /// <summary>
    /// The tests rely on these numbers: the seat is centred at height 0.45 and 0.1 thick, so its
    /// top lies at 0.45 + 0.05 = 0.5. It is also the first shape, so vertex 0 belongs to it.
    /// </summary>
    const string Stool = """
        <Model>
          <ModelPart name="Seat" colour="#FF0000" />
          <Box at="0 0.45 0" size="0.4 0.1 0.4" paint="Seat" />
          <Repeat count="4" ring="0.15"><Cylinder radius="0.02" height="0.4" paint="Wood" /></Repeat>
        </Model>
        """;

    [Fact]
    public void A_model_is_built_from_text_and_recoloured_by_part()
    {
        using var host = TestHost.Start(("Props/Stool.xml", Stool));
        var model = host.Assets.Load<Model>("Stool")!;
        var mesh = model.Mesh();
        Assert.Equal(0.5f, mesh.Bounds.Max.Y, 3);
        Assert.Equal(255, mesh.Vertices[0].Red);
        // Every face looks outwards: the seat's top is seen from above.
        Assert.Contains(mesh.Vertices, vertex => vertex.Normal.Y > 0.99f && vertex.Position.Y > 0.49f);

        var blue = model.Mesh([new PartColour("Seat", new SKColor(0, 0, 255))]);
        Assert.Equal((0, 255), (blue.Vertices[0].Red, blue.Vertices[0].Blue));
        // The plain mesh is kept and must not be touched by recolouring: asking again without
        // colours gives the very same object as before the blue one was made.
        Assert.Same(mesh, model.Mesh());
    }

    [Fact]
    public void Nothing_is_scattered_where_a_path_leads()
    {
        using var host = TestHost.Start(
            (
                "Props/Lawn.xml",
                "<Model><Scatter columns='9' rows='5' across='1 0 0' back='0 0 -1' astray='0 0 0' gaps='-1.2 -9 2.4 9'><Box size='0.1 0.1 0.1' /></Scatter></Model>"
            )
        );
        var mesh = host.Assets.Load<Model>("Lawn")!.Mesh();
        // Something must stand fairly near the middle, or an empty mesh would pass the next check
        // as well.
        Assert.Contains(mesh.Vertices, vertex => MathF.Abs(vertex.Position.X) < 1.7f);
        Assert.DoesNotContain(mesh.Vertices, vertex => MathF.Abs(vertex.Position.X) < 1);
    }

    [Fact]
    public void A_camera_finds_points_of_the_world_in_its_picture()
    {
        using var host = TestHost.Start();
        var camera = new SceneObject("Eye").Add<Camera>();
        camera.Object.Position = new(0, 1, 5);
        camera.Object.LookAt(new(0, 1, 0));
        Assert.Same(camera, Camera.Main);
        var middle = camera.WorldToViewport(new(0, 1, 0));
        // The third number is the distance in front of the camera: from z = 5 to z = 0 is 5.
        Assert.Equal(new Vector3(0.5f, 0.5f, 5), Round(middle));
        // The viewer's right is the world's +X when looking along -Z.
        var right = camera.WorldToViewport(new(1, 2, 0));
        // The point is higher than the camera looks, yet its Y is below 0.5, so the picture's Y
        // grows downwards.
        Assert.True(right is { X: > 0.5f, Y: < 0.5f });
        var (origin, direction) = camera.ViewportRay(new(right.X, right.Y));
        // Follows the ray to the plane z = 0 by solving origin.Z + t * direction.Z = 0 for t,
        // which works whatever the length of direction. It must return to the point that was
        // projected.
        Assert.Equal(new Vector3(1, 2, 0), Round(origin + direction * ((0 - origin.Z) / direction.Z)));

        static Vector3 Round(Vector3 value) => new(MathF.Round(value.X, 3), MathF.Round(value.Y, 3), MathF.Round(value.Z, 3));
    }

    [Fact]
    public void Without_a_graphics_card_a_picture_of_the_world_is_one_colour()
    {
        using var host = TestHost.Start();
        var camera = new SceneObject("Eye").Add<Camera>();
        camera.Background = SKColors.Coral;
        using var picture = host.Get<RenderWorld>().TakePicture(8, 4);
        // Pixel (7, 3) is the last corner of an 8 by 4 picture.
        Assert.Equal((8, 4, SKColors.Coral), (picture.Width, picture.Height, picture.GetPixel(7, 3)));
    }

    [Fact]
    public void The_light_follows_the_hours()
    {
        using var host = TestHost.Start(
            (
                "Looks.xml",
                """
                <Assets>
                  <EnvironmentLook name="Day" /><EnvironmentLook name="Dark" night="1" />
                  <DayCycle name="Hours"><DayMoment hour="8" look="Day" /><DayMoment hour="18" look="Day" /><DayMoment hour="20" look="Dark" /></DayCycle>
                </Assets>
                """
            )
        );
        new SceneObject("Place").Add(new SceneLight { Cycle = host.Assets.Load<DayCycle>("Hours") });
        var surroundings = host.Get<RenderWorld>().Surroundings;
        // Between two moments the night is blended by the share of time passed: 19 is halfway from
        // 18 to 20, so 0.5. The cycle wraps over midnight: from 20 to 8 are 12 hours, and 2
        // o'clock is 6 of them in, so again 0.5.
        foreach (var (hour, night) in new[] { (12f, 0f), (19f, 0.5f), (20f, 1f), (2f, 0.5f), (8f, 0f) })
        {
            surroundings.Hour = hour;
            host.Step(0.1f);
            Assert.Equal(night, surroundings.Night, 3);
        }
    }
}
