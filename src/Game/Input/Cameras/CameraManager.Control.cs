using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Cameras;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Physics;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Characters;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Input;

/// <summary>The camera in the player's hands, while recording and taking photos: orbit, pan and zoom.</summary>
public sealed partial class CameraManager
{
    const float MiddleZoom = 0.5f;

    /// <summary>Degrees between the closest and the widest view.</summary>
    [Authored]
    float ZoomAmount = 24;

    [Authored]
    float ZoomSpeed = 0.8f;

    /// <summary>How far the view can be moved to each side.</summary>
    [Authored]
    float PanXMaxRange = 1.2f,
        PanYMaxRange = 0.6f;

    [Authored]
    float PanSpeed = 1.2f;

    float zoomLevel = MiddleZoom;
    Vector2 currentPan;
    bool customControlEnabled;
    SceneObject? followObject;
    Vector3 followStart;
    FrameTask? takingControl;
    InputAction? orbitKeys;
    InputAction? panKeys;

    /// <param name="orbit">Turns the camera in place of the usual keys.</param>
    /// <param name="pan">Moves it in place of the usual ones.</param>
    public void EnableCameraControl(bool canLookCamera, bool canSwitchCamera, InputAction? orbit = null, InputAction? pan = null)
    {
        (orbitKeys, panKeys) = (orbit, pan);
        if (currentCamera is CameraType.CaptureCam or CameraType.CapturePortraitCam || takingControl is { IsFinished: false })
            return;
        takingControl = Run(TakeControl(canLookCamera, canSwitchCamera));
    }

    /// <summary>Ends the player's control; the camera stays until another is asked for.</summary>
    public void DisableCameraControl()
    {
        takingControl?.Stop();
        followObject.OrNull()?.Destroy();
        followObject = null;
        DisableCameraAxisCustom();
        if (InputManager.get.OrNull() is not { } manager)
            return;
        manager.RemoveInputAction(InputManager.inputs.UI.AlternateButton1, ToggleSwitchCam);
        manager.RemoveInputAction(InputManager.inputs.UI.AlternateButton2, ToggleLookAtCam);
    }

    public void EnableCameraAxisCustom()
    {
        if (!customControlEnabled)
            CameraInput.Add(GetAxisCustom);
        customControlEnabled = true;
    }

    public void DisableCameraAxisCustom()
    {
        if (customControlEnabled)
            CameraInput.Remove(GetAxisCustom);
        customControlEnabled = false;
    }

    /// <summary>Whether the camera is set up for a picture of the player.</summary>
    public bool IsFilming => currentCamera is CameraType.CaptureCam or CameraType.CapturePortraitCam or CameraType.CaptureBackCam && currentVCamera.Exists();

    /// <summary>Whether that picture leaves out what is at this place.</summary>
    /// <param name="breadth">Metres by which it reaches farther than its middle.</param>
    public bool LeavesOut(Vector3 place, float breadth = 0.6f)
    {
        const float WidthOfPicture = 16f / 9;
        // What is just cut off at the top or the bottom still shows a part.
        const float Rim = 1.1f;
        if (!IsFilming)
            return false;
        var pose = currentVCamera!.Pose;
        var way = place - pose.Position;
        var aside = Vector3.Normalize(Vector3.Cross(pose.Forward, Vector3.UnitY));
        float depth = Vector3.Dot(way, pose.Forward);
        float halfHeight = depth * MathF.Tan(float.DegreesToRadians(pose.FieldOfView / 2));
        // Behind the camera, beside the picture, or above or below it, as a bed right at the camera's feet.
        return depth < 0
            || MathF.Abs(Vector3.Dot(way, aside)) > halfHeight * WidthOfPicture + breadth
            || MathF.Abs(Vector3.Dot(way, Vector3.Cross(aside, pose.Forward))) > halfHeight * Rim;
    }

    /// <summary>
    /// From the player's face to a closer one, to the other side where the place has such a camera, and on to the first. Who
    /// stands turns to it; of somebody at a desk, the other side would show only screens and a back.
    /// </summary>
    public void ToggleSwitchCam()
    {
        var next = currentCamera switch
        {
            CameraType.CaptureCam => CameraType.CapturePortraitCam,
            CameraType.CapturePortraitCam when Find(CameraType.CaptureBackCam) != null && PlayerManager.get.CharacterBase is not { IsStanding: false } =>
                CameraType.CaptureBackCam,
            _ => CameraType.CaptureCam,
        };
        EnableCamera(next, followObject, followObject);
        if (PlayerManager.get.CharacterBase is { IsStanding: true } body)
            Run(FaceCamera(body.Object));
    }

    public void ToggleLookAtCam() => PlayerManager.get.ToggleLookAtCam();

    /// <summary>Turns the free camera by degrees around its target, and by a part of the way from its lowest to its highest.</summary>
    public void Orbit(float degrees, float rise)
    {
        if (!customControlEnabled || currentVCamera is not FreeLookCamera free)
            return;
        free.TurnBy(degrees);
        free.Y.Value += rise;
    }

    /// <summary>
    /// Turns and raises the free camera as little as it takes to have a sight in the picture, behind or beside its target.
    /// Answers the degrees turned.
    /// </summary>
    public float TakeIn(Vector3 sight)
    {
        // Degrees between two tries, and how far from the middle the sight may end up.
        const int Step = 10;
        const float Aside = 20;
        // Nearer to the middle, whatever is no higher than a person is behind the player.
        const float BesidePlayer = 8,
            PlayerHeight = 1.8f;
        // The highest angle above the middle of the picture at which a sight counts as in it.
        const float Above = 0.28f;
        // Higher up, the target would leave the picture.
        const float MostLift = 1.3f;
        if (!customControlEnabled || currentVCamera is not FreeLookCamera free || free.Follow.OrNull() is not { } target)
            return 0;
        var (radius, height) = free.Ring;
        for (int turned = 0; Math.Abs(turned) <= 180; turned = turned > 0 ? -turned : Step - turned)
        {
            var place = free.PlaceAround(target, turned);
            var (ahead, way) = ((target.Position - place) with { Y = 0 }, sight - place);
            float distance = (way with { Y = 0 }).Length();
            float aside = ThirdPersonCharacter.Angle(ahead, way with { Y = 0 });
            bool isCovered = aside < BesidePlayer && sight.Y - target.Position.Y < PlayerHeight;
            if (distance < radius || aside > Aside || isCovered || (turned != 0 && IsWalledOff(place)))
                continue;
            free.X.Value += turned;
            LookUpTo(sight.Y - target.Position.Y, distance);
            return turned;
        }
        return 0;

        // From below, a face and a tower fit into one picture.
        void LookUpTo(float top, float distance)
        {
            if (top < distance * MathF.Tan(Above))
                return;
            free.Y.Value = free.Y.Minimum;
            (radius, height) = free.Ring;
            free.Lift = Math.Clamp(height + MathF.Tan(MathF.Atan2(top - height, distance) - Above) * radius - free.AimHeight, 0, MostLift);
        }

        bool IsWalledOff(Vector3 place)
        {
            var chest = target.Position + Vector3.UnitY * free.AimHeight;
            var way = place - chest;
            return PhysicsWorld.RayCast(chest, way, out _, way.Length(), new QueryFilter(Where: IsWall));
        }

        static bool IsWall(Collider collider) => !collider.IsBody && Camera.Main!.Layers.Contains(collider.Object.Layer);
    }

    /// <summary>Moves the view aside and up by metres, as far as it goes.</summary>
    public void Pan(Vector2 by)
    {
        var limit = new Vector2(PanXMaxRange, PanYMaxRange);
        currentPan = Vector2.Clamp(currentPan + by, -limit, limit);
    }

    public void ZoomIn() => SetZoomLevel(MathF.Max(zoomLevel - ZoomSpeed * Host.Clock.Delta, 0));

    public void ZoomOut() => SetZoomLevel(MathF.Min(zoomLevel + ZoomSpeed * Host.Clock.Delta, 1));

    /// <param name="zoom">0 is closest, 0.5 as the camera was made, 1 widest.</param>
    public void SetZoomLevel(float zoom)
    {
        zoomLevel = zoom;
        if (currentVCamera.Exists())
            currentVCamera.FieldOfView = defaultFOV + (zoomLevel - MiddleZoom) * ZoomAmount;
    }

    public float GetZoomLevel() => zoomLevel;

    /// <summary>Glides to a view that the player may then change. False while no camera is in their hands.</summary>
    /// <param name="degrees">Around the player, from straight ahead.</param>
    /// <param name="distance">Metres farther from the player than usual, to take in what is around.</param>
    public bool Reframe(float degrees, float zoom, float distance = 0)
    {
        const float Seconds = 0.6f;
        if (!customControlEnabled || currentVCamera.OrNull() is not FreeLookCamera free)
            return false;
        Tween.KillAll(free);
        Tween.Value(free, () => free.X.Value, value => free.X.Value = value, degrees, Seconds).Eased(Ease.InOutSine);
        Tween.Value(free, GetZoomLevel, SetZoomLevel, zoom, Seconds).Eased(Ease.InOutSine);
        Tween.Value(free, () => free.Distance, value => free.Distance = value, distance, Seconds).Eased(Ease.InOutSine);
        return true;
    }

    void ToggleSwitchCam(InputContext context) => ToggleSwitchCam();

    void ToggleLookAtCam(InputContext context) => ToggleLookAtCam();

    IEnumerator<Wait?> FaceCamera(SceneObject body)
    {
        const float TurnTakes = 0.4f;
        // The camera has not looked yet.
        yield return null;
        if (currentVCamera.Exists() && SceneObject.TurnAlong((currentVCamera.Pose.Position - body.Position) with { Y = 0 }) is { } turn)
            body.TurnTo(turn, TurnTakes);
    }

    IEnumerator<Wait?> TakeControl(bool canLookCamera, bool canSwitchCamera)
    {
        yield return null;
        followObject.OrNull()?.Destroy();
        followObject = new SceneObject("Cam  Follow Object") { Position = SpawnerManager.get.Player.OrNull()?.Position ?? Vector3.Zero };
        EnableCamera(CameraType.CaptureCam, followObject, followObject);
        if (!currentVCamera.Exists())
            yield break;
        followObject.SetParent(currentVCamera.Object.Parent, keepWorldPose: true);
        followObject.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI);
        followStart = followObject.Position;
        currentPan = Vector2.Zero;
        if (currentVCamera is FreeLookCamera free)
        {
            bool isOwn = free.Object.Parent == Object;
            free.Y.Value = isOwn ? 0.7f : 0.5f;
            free.X.Value = isOwn ? 0 : free.X.Middle;
            (free.Lift, free.Distance) = (0, 0);
        }
        EnableCameraAxisCustom();
        var manager = InputManager.get;
        if (canLookCamera)
            manager.RegisterInputAction(InputManager.inputs.UI.AlternateButton2, ToggleLookAtCam);
        if (canSwitchCamera)
            manager.RegisterInputAction(InputManager.inputs.UI.AlternateButton1, ToggleSwitchCam);
    }

    void MoveFreeCamera()
    {
        if (!customControlEnabled || InputManager.inputs?.UI is not { } ui)
            return;
        if (ui.RightTrigger.Amount > 0.5f)
            ZoomIn();
        if (ui.LeftTrigger.Amount > 0)
            ZoomOut();
        Pan(Either(ui.CameraPanTouch, panKeys ?? ui.CameraPan) * Host.Clock.Delta * PanSpeed);
        if (followObject.Exists() && Camera.Main is { } camera)
            followObject.Position = followStart + camera.Object.Up * currentPan.Y + camera.Object.Right * currentPan.X;
    }

    float GetAxisCustom(string axisName)
    {
        var lean = Either(InputManager.inputs.UI.CameraRotationTouch, orbitKeys ?? InputManager.inputs.UI.Orbit);
        return axisName switch
        {
            "Mouse X" => lean.X,
            "Mouse Y" => lean.Y,
            _ => 0,
        };
    }

    /// <summary>The joystick on the screen, or else the keys and sticks.</summary>
    static Vector2 Either(InputAction touch, InputAction other) => touch.Vector != Vector2.Zero ? touch.Vector : other.Vector;
}
