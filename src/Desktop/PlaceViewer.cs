/*
 * Puts a single place, template or model before a camera and either lets the window run with it or
 * saves one picture and ends. Show first has Place find the name, then sets hour, veil, hidden
 * objects, quality and camera, and last decides by the picture option. Place also sets the scene
 * for MotionViewer; it answers null when done and otherwise the text to print.
 */
using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Rendering;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Desktop;

/// <summary>
/// Shows one place, template or model without the game around it, and saves pictures of it:
/// <c>./play --look HomeRoom hour=21 veil=RoomDark from=2,2.5,5 at=0,1,0 fov=40 picture=/tmp/home.png</c>. With a quality from 0
/// to 3 it is the window's own picture, otherwise the finest.
/// </summary>
static class PlaceViewer
{
    public const string Options = "hour veil with quality fov from at picture width";

    public static int Show(WindowHost host, string name, ViewerOptions options)
    {
        if (Place(host, name) is { } problem)
        {
            Console.Error.WriteLine(problem);
            return 1;
        }
        var surroundings = host.Get<RenderWorld>().Surroundings;
        surroundings.Hour = options.Number("hour", 10.5f);
        // A veil whose name is not known is passed over without a word.
        if (options.Text("veil") is { } veil && host.Assets.Load<EnvironmentLook>(veil) is { } look)
            surroundings.Add(new LightVeil(look) { Share = 0.8f });
        // Switches on an object of that name under each root that has one, for things that start
        // out hidden.
        if (options.Text("with") is { } hidden)
            foreach (var root in host.Scenes.Active.Roots.ToArray())
                root.Find(hidden)?.SetActive(true);
        host.Device.Quality = (int)options.Number("quality", host.Device.Quality);
        var camera = new SceneObject("Viewer").Add<Camera>();
        camera.Order = 1000;
        camera.FieldOfView = options.Number("fov", 40);
        camera.Object.Position = options.Value<Vector3>("from", new(2.35f, 2.55f, 5.15f));
        camera.Object.LookAt(options.Value<Vector3>("at", new(-0.22f, 1.12f, -0.62f)));
        if (options.Text("picture") is not { } file)
        {
            host.Run();
            return 0;
        }
        for (int frame = 0; frame < 3; frame++)
            host.PlayFrame(1f / 30);
        if (options.Text("quality") != null)
        {
            host.TakePicture().Save(file);
            return 0;
        }
        // Read only on this path; 1280 makes a picture of 1280 by 720.
        int width = (int)options.Number("width", 1280);
        using var picture = host.Get<RenderWorld>().TakePicture(width, width * 9 / 16, camera);
        picture.Save(file);
        return 0;
    }

    /// <summary>Puts the place into the host, or answers why not.</summary>
    public static string? Place(GameHost host, string name)
    {
        // Tried in this order, so a name that a scene shares with a template or model means the
        // scene.
        if (host.Assets.Load<SceneAsset>(name) != null)
        {
            host.Scenes.Load(name);
            host.Step(0);
            return null;
        }
        if (host.Assets.Load<Template>(name) is { } template)
            template.Instantiate();
        else if (host.Assets.Load<Model>(name) is { } model)
            new SceneObject(name).Add(new ModelRenderer { Model = model });
        else
            return $"There is no place, template or model '{name}'.{ContentError.Suggest(name, host.Assets.Names)}";
        return null;
    }
}
