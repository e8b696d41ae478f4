/*
 * Draws a sheet of pictures in which a dressed body goes through one or more clips, with a row for
 * each clip and a column for each moment or outfit. Show sets up the light, a place or bare floor,
 * and a camera of its own; then for each cell it steps the host, takes a picture and copies it
 * onto the sheet. Dress builds the body that Show puts on its spot and sets moving. A problem with
 * the place, body or clothes goes to the error output and ends with 1, before anything is saved.
 */
using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Animation.Faces;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Rendering;
using Clipcaster.Engine.Scenes;
using SkiaSharp;

namespace Clipcaster.Desktop;

/// <summary>
/// Saves a sheet of moments of one clip or state, to judge motion at a glance:
/// <c>./play --motion Walk body=Woman wear=Hoodie,Jeans,Sneakers,HairBob frames=10 yaw=60 face=happy picture=/tmp/walk.png</c>.
/// With <c>place=Home_Basic stand=0,0,1 from=2,2,5</c> it happens there. Several clips, divided by commas, fill a row each; several outfits, divided by semicolons, stand side by side.
/// </summary>
static class MotionViewer
{
    /// <summary>
    /// Program hands this list to ViewerOptions, so a name that Show or Dress begins to read
    /// belongs here too.
    /// </summary>
    public const string Options = "wear frames width height hour quality place stand fov yaw seconds from high away at picture body face";

    const string Clothes = "Characters/";

    public static int Show(WindowHost host, string clips, ViewerOptions options)
    {
        string[] outfits = (options.Text("wear") ?? "Hoodie,Jeans,Sneakers,HairBob").Split(';');
        // Several outfits set the number of columns themselves, and the frames option is not read:
        // three outfits make three columns.
        int frames = outfits.Length > 1 ? outfits.Length : (int)options.Number("frames", 10),
            width = (int)options.Number("width", 190),
            height = (int)options.Number("height", 280);
        var surroundings = host.Get<RenderWorld>().Surroundings;
        surroundings.Hour = options.Number("hour", 10.5f);
        host.Device.Quality = (int)options.Number("quality", 2);
        string? place = options.Text("place");
        if (place != null && PlaceViewer.Place(host, place) is { } problem)
        {
            Console.Error.WriteLine(problem);
            return 1;
        }
        if (place == null)
        {
            var floor = new MeshBuilder { Finish = SKColor.Parse("#F0D2AE") };
            floor.Box(new(0, -0.05f, 0), new(8, 0.1f, 8));
            host.Get<RenderWorld>().Add(new MeshInstance(floor.Build()));
        }
        var stand = options.Value<Vector3>("stand", Vector3.Zero);
        var camera = new SceneObject("Viewer").Add<Camera>();
        camera.Order = 1000;
        camera.FieldOfView = options.Number("fov", 24);
        camera.Background = place != null ? null : SKColor.Parse("#E9CDAB");
        string[] names = clips.Split(',');
        using var sheet = new SKBitmap(frames * width, names.Length * height);
        using (var canvas = new SKCanvas(sheet))
            for (int row = 0; row < names.Length; row++)
            {
                Animator? body = null;
                for (int frame = 0; frame < frames; frame++)
                {
                    // Moments of one outfit share a body, so that the motion runs on from column
                    // to column; several outfits need a new one in each.
                    if (frame == 0 || outfits.Length > 1)
                    {
                        body?.Object.DestroyNow();
                        if ((body = Dress(outfits[frame % outfits.Length])) == null)
                            return 1;
                        (body.Object.Position, body.Object.Yaw) = (stand, options.Number("yaw", 35));
                        // Held to its spot, since the camera looks at stand and does not follow.
                        body.ApplyRootMotion = false;
                        // A name that is a clip gets a controller with nothing else in it; any
                        // other is played as a state of the body's own controller.
                        var clip = host.Assets.Load<AnimationClip>(names[row]);
                        if (clip != null)
                            body.Controller = new AnimatorController { Name = "Viewer", Clips = [clip] };
                        else
                            body.Play(names[row]);
                    }
                    // With one outfit, a clip of 1.2 seconds in 10 columns moves on 0.12 a column,
                    // as three steps of 1/30 and one of 0.02. The first column takes only a sliver
                    // of time, so the last shows 1.08 and a loop does not show its start twice.
                    float length = options.Number("seconds", body!.LengthOf(names[row]));
                    // In steps of a real game, or springs and long clips would not move as they do in play.
                    for (float left = frame == 0 ? 0.0001f : length / frames; left > 0; left -= 1 / 30f)
                        host.Step(Math.Min(left, 1 / 30f));
                    // Where from is given, high and away have no effect; without it the camera
                    // stands off from the body along Z.
                    camera.Object.Position = options.Value<Vector3>("from", stand + new Vector3(0, options.Number("high", 1.0f), options.Number("away", 4.4f)));
                    camera.Object.LookAt(stand + new Vector3(0, options.Number("at", 0.84f), 0));
                    using var picture = host.Get<RenderWorld>().TakePicture(width, height, camera);
                    canvas.DrawBitmap(picture, frame * width, row * height, SKSamplingOptions.Default);
                }
                body?.Object.DestroyNow();
            }
        sheet.Save(options.Text("picture") ?? "motion.png");
        return 0;

        Animator? Dress(string outfit)
        {
            string name = options.Text("body") ?? "Woman";
            if (host.Assets.Load<Template>(name)?.Instantiate<Animator>() is not { } body)
            {
                Console.Error.WriteLine($"There is no body '{name}'.{ContentError.Suggest(name, host.Assets.Names)}");
                return null;
            }
            foreach (string piece in outfit.Split(',', StringSplitOptions.RemoveEmptyEntries))
            {
                if (host.Assets.Load<Model>(Clothes + piece) is not { } model)
                {
                    // Cut to the form that is typed after wear=, without the folder, so that a
                    // suggestion can be used as it reads.
                    var known = host.Assets.Names.Where(asset => asset.StartsWith(Clothes, StringComparison.Ordinal)).Select(asset => asset[Clothes.Length..]);
                    Console.Error.WriteLine($"There is nothing to wear named '{piece}'.{ContentError.Suggest(piece, known)}");
                    return null;
                }
                new SceneObject(piece, body.Object).Add(new SkinnedRenderer { Model = model });
            }
            if (options.Text("face") is { } mood)
                body.Object.GetInChildren<Face>()?.Show(mood);
            return body;
        }
    }
}
