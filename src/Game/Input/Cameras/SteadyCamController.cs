using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Rendering;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Game.Input.Cameras;

/// <summary>Films a character or a drone far from the scene, for a picture in the interface.</summary>
public sealed class SteadyCamController : Component
{
    /// <summary>One place to film from for each kind of picture.</summary>
    [Authored]
    SceneObject cameraFullBody = null!,
        cameraFullBodyCreation = null!,
        cameraCloseUp = null!,
        cameraPortrait = null!,
        cameraDrone = null!;

    /// <summary>Where the character stands.</summary>
    [Authored]
    public SceneObject Anchor { get; private set; } = null!;

    [Authored]
    public SceneObject DroneAnchor { get; private set; } = null!;

    /// <summary>Give it to the <see cref="WorldView"/> that shows the picture.</summary>
    [Authored]
    public Camera cam { get; private set; } = null!;

    [Authored]
    LayerMask _characterMask = LayerMask.Everything,
        _dronMask = LayerMask.Everything;

    public void EnableFullBody() => Film(cameraFullBody, _characterMask);

    public void EnableCloseUp() => Film(cameraCloseUp, _characterMask);

    public void EnablePortrait() => Film(cameraPortrait, _characterMask);

    public void EnableFullBodyCreation() => Film(cameraFullBodyCreation, _characterMask);

    public void EnableDrone() => Film(cameraDrone, _dronMask);

    public void DisableSteadyCam() => Object.SetActive(false);

    void Film(SceneObject place, LayerMask layers)
    {
        Object.SetActive(true);
        cam.Layers = layers;
        (cam.Object.Position, cam.Object.Rotation) = (place.Position, place.Rotation);
    }
}
