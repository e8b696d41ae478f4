using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Rendering;
using SkiaSharp;

namespace Clipcaster.Game.Input;

/// <summary>Films a character far from the scene, for a picture in the interface.</summary>
public sealed class SteadyCamController : Component
{
    /// <summary>One place to film from for each kind of picture.</summary>
    [Authored]
    SceneObject cameraFullBody = null!,
        cameraFullBodyCreation = null!,
        cameraCloseUp = null!,
        cameraPortrait = null!;

    /// <summary>Where the character stands.</summary>
    [Authored]
    public SceneObject Anchor { get; private set; } = null!;

    /// <summary>The camera, for the <see cref="WorldView"/> that shows the picture.</summary>
    [Authored]
    public Camera cam { get; private set; } = null!;

    /// <summary>Whether the place has this studio itself. A screen there uses it and makes none of its own.</summary>
    [Authored]
    public bool IsPartOfPlace { get; private set; }

    /// <summary>Seconds in which the camera glides to another place; 0 to be there at once.</summary>
    [Authored]
    float glideTime;

    [Authored]
    LayerMask _characterMask = LayerMask.Everything;

    SceneObject? filmed;

    public void EnableFullBody() => Film(cameraFullBody);

    public void EnableCloseUp() => Film(cameraCloseUp);

    public void EnablePortrait() => Film(cameraPortrait);

    public void EnableFullBodyCreation() => Film(cameraFullBodyCreation);

    /// <summary>A portrait of who stands there, whatever the camera films.</summary>
    public SKBitmap TakePortrait(int size)
    {
        var view = new SceneObject("Portrait camera") { Position = cameraPortrait.Position, Rotation = cameraPortrait.Rotation };
        var camera = view.Add<Camera>();
        (camera.Enabled, camera.FieldOfView, camera.Layers, camera.Background) = (false, cam.FieldOfView, _characterMask, cam.Background);
        var picture = Host.Get<RenderWorld>().TakePicture(size, size, camera);
        view.DestroyNow();
        return picture;
    }

    void Film(SceneObject place)
    {
        bool isFilming = filmed != null && Object.ActiveInHierarchy;
        Object.SetActive(true);
        cam.Layers = _characterMask;
        if (place == filmed)
            return;
        filmed = place;
        Tween.KillAll(cam.Object);
        if (isFilming && glideTime > 0)
        {
            cam.Object.MoveTo(place.Position, glideTime).Eased(Ease.InOutCubic);
            cam.Object.TurnTo(place.Rotation, glideTime).Eased(Ease.InOutCubic);
        }
        else
            (cam.Object.Position, cam.Object.Rotation) = (place.Position, place.Rotation);
    }
}
