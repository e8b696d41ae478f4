using Clipcaster.Engine.Cameras;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Input;

/// <summary>
/// The camera director of a scene: decides which of its cameras looks at what. Places of recording put their own
/// cameras in place of the scene's for as long as the player stands there.
/// </summary>
public sealed partial class CameraManager : Component
{
    sealed class Slot
    {
        public CameraManager? Director;
    }

    readonly Dictionary<CameraType, VirtualCamera> camerasTemp = [];

    [Authored]
    public Dictionary<CameraType, VirtualCamera> cameras { get; private set; } = [];

    SceneObject? player;
    float defaultFOV;
    SceneObject actionCam2CharsTarget = null!;
    SceneObject? char1Target;
    SceneObject? char2Target;
    CaptureCamCulling? captureCamCulling;
    LayersCamCulling? layersCamCulling;

    /// <summary>The director of the loaded scene; none in the main menu.</summary>
    public static CameraManager? get => GameHost.Current.Get<Slot>().Director.OrNull();

    public CameraType currentCamera { get; private set; } = CameraType.FollowCam;
    public VirtualCamera? currentVCamera { get; private set; }

    /// <summary>
    /// Looks through another camera. The action cameras frame two characters when given a second one.
    /// </summary>
    public void EnableCamera(CameraType cameraType, SceneObject? targetBody, SceneObject? targetAim, SceneObject? secondaryTarget = null)
    {
        if (currentVCamera.Exists())
            currentVCamera.FieldOfView = defaultFOV;
        StopCulling();
        HideWalls();
        actionCam2CharsTarget.SetActive(false);
        if (FramesTwo(cameraType) && secondaryTarget.Exists() && targetBody.Exists())
        {
            (char1Target, char2Target) = (targetBody, secondaryTarget);
            PlaceBetweenCharacters();
            actionCam2CharsTarget.SetActive(true);
            targetBody = targetAim = actionCam2CharsTarget;
        }
        var chosen = Find(cameraType);
        foreach (var camera in cameras.Values.Concat(camerasTemp.Values))
            if (camera != chosen)
                camera.OrNull()?.Object.SetActive(false);
        if (chosen != null)
        {
            SetupCamera(chosen, targetBody, targetAim);
            chosen.Object.SetActive(true);
            (currentCamera, currentVCamera, defaultFOV, zoomLevel) = (cameraType, chosen, chosen.FieldOfView, MiddleZoom);
        }
        StartCulling();
    }

    /// <summary>Puts another camera in place of the scene's, until all such are cleared.</summary>
    public void SetTempCamera(CameraType cameraType, VirtualCamera tempCam)
    {
        camerasTemp[cameraType] = tempCam;
        if (cameraType == currentCamera)
            EnableCamera(cameraType, player, player);
    }

    public void ClearTempCameras()
    {
        foreach (var camera in camerasTemp.Values)
            camera.OrNull()?.Object.SetActive(false);
        camerasTemp.Clear();
        BackToFollow();
    }

    public void BackToFollow()
    {
        var spawned = SpawnerManager.get.Player;
        EnableCamera(CameraType.FollowCam, spawned, spawned);
    }

    public void SetPlayerObject(SceneObject? _player)
    {
        player = _player;
        EnableCamera(CameraType.FollowCam, player, player);
    }

    /// <summary>Tells a camera what to look at without looking through it.</summary>
    public void SetupCamera(VirtualCamera? cam, SceneObject? targetBody, SceneObject? targetAim) => cam.OrNull()?.SetTargets(targetBody, targetAim);

    public bool ShowLayerMask(LayerMask layer) => Show(layer, true);

    public bool HideLayerMask(LayerMask layer) => Show(layer, false);

    public bool ShowWalls() => EnableCullingLayer(Layers.CaptureCamOnly);

    public bool HideWalls() => DisableCullingLayer(Layers.CaptureCamOnly);

    public bool EnableCullingLayer(string cullingLayer) => ShowLayerMask(LayerMask.Of(cullingLayer));

    public bool DisableCullingLayer(string cullingLayer) => HideLayerMask(LayerMask.Of(cullingLayer));

    internal void ShowOrHide(string layer, bool visible) => Show(LayerMask.Of(layer), visible);

    protected override void WhenCreated()
    {
        Host.Get<Slot>().Director = this;
        actionCam2CharsTarget = new SceneObject(nameof(actionCam2CharsTarget), Object);
        actionCam2CharsTarget.SetActive(false);
    }

    protected override void WhenDestroyed()
    {
        DisableCameraControl();
        StopCulling();
    }

    protected override void EachFrame()
    {
        MoveFreeCamera();
        if (FramesTwo(currentCamera) && actionCam2CharsTarget.ActiveSelf && char1Target.Exists() && char2Target.Exists())
            PlaceBetweenCharacters();
    }

    static bool FramesTwo(CameraType type) => type is CameraType.ActionCam or CameraType.OpenPackage;

    static bool Show(LayerMask layers, bool visible)
    {
        if (Camera.Main is not { } camera)
            return false;
        camera.Layers = new LayerMask(visible ? camera.Layers.Bits | layers.Bits : camera.Layers.Bits & ~layers.Bits);
        return true;
    }

    /// <summary>The camera that a place lends, or else the scene's.</summary>
    VirtualCamera? Find(CameraType type) => camerasTemp.GetValueOrDefault(type).OrNull() ?? cameras.GetValueOrDefault(type).OrNull();

    /// <summary>Puts the target between the two characters, as low as the lower one stands.</summary>
    void PlaceBetweenCharacters()
    {
        var (a, b) = (char1Target!.Position, char2Target!.Position);
        actionCam2CharsTarget.Position = new((a.X + b.X) / 2, MathF.Min(a.Y, b.Y), (a.Z + b.Z) / 2);
    }

    void StartCulling()
    {
        captureCamCulling = currentVCamera.OrNull()?.Get<CaptureCamCulling>();
        captureCamCulling?.Setup();
        layersCamCulling = currentVCamera.OrNull()?.Get<LayersCamCulling>();
        layersCamCulling?.Setup();
    }

    void StopCulling()
    {
        captureCamCulling.OrNull()?.Unsetup();
        layersCamCulling.OrNull()?.Unsetup();
        (captureCamCulling, layersCamCulling) = (null, null);
    }
}
