using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Cameras;
using Clipcaster.Engine.Navigation;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Input;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Trends;

/// <summary>
/// Photo mode: the drone becomes the camera, the player walks about before it, poses and dances, and whoever stands near
/// joins in.
/// </summary>
public sealed class GameStateTakePhoto : GameStateUIGeneric
{
    const float TurnTakes = 0.4f;

    /// <summary>Metres: who stands this much nearer to the camera than the player is in its way, or out of its sight.</summary>
    const float InFront = 0.6f;

    /// <summary>Metres between two who stand side by side.</summary>
    const float Elbowroom = 0.8f;

    readonly List<INPCPhoto> photoNpcs = [];
    UIPhotoData _data = new(PhotoMode.ControlledCapture);
    DialogueEmotion[] posesAvailable = [];
    DialogueEmotion? posePlayer;
    Dances? dancePlayer;

    [Authored]
    PhotoActionsEvent photoActionsEvent = null!;

    /// <summary>Real seconds to smile before a quick capture.</summary>
    [Authored]
    float captureDelay = 2;

    /// <summary>Metres that the player may walk from where they began.</summary>
    [Authored]
    float movementLimit = 2;

    public bool IsLookingAtCamera => Player.IK is { lookAtCam: true };

    static PlayerManager Player => PlayerManager.get;

    /// <summary>Enters photo mode for one picture of this kind.</summary>
    public static void Open(PhotoMode mode, params ClipcasterID[] clipcasters)
    {
        GameStateManager.get.GetGameState<GameStateTakePhoto>(SocivaStates.Photo)!.Initialize(mode, clipcasters);
        GameStateManager.get.ChangeGameState(SocivaStates.Photo);
    }

    /// <summary>Holds for the next visit; without it the player takes the picture.</summary>
    public void Initialize(PhotoMode mode, params ClipcasterID[]? clipcasters) => _data = new(mode, clipcasters ?? []);

    public override void OnEnterImpl()
    {
        (posePlayer, dancePlayer) = (null, null);
        Player.SetLookAtCam(false);
        Player.OnLookingAtCamera += OnLookingAtCamera;
        DataManager.get.drone.GetDrone().OrNull()?.MoveOutScreen();
        CameraManager.get?.DisableCullingLayer(Layers.Marks);
        base.OnEnterImpl();
    }

    /// <summary>A rider gets off for a pose or a dance, and on again after it.</summary>
    public override void OnUpdateImpl() => GameStateVehicleBase.lastVehicle?.MountWhenStanding(speedMultiplier: 1);

    public override void OnExitImpl()
    {
        Player.OnLookingAtCamera -= OnLookingAtCamera;
        if (posePlayer != null)
            AnimationDefinition.SetOldLookAtToNull(Player.animator);
        base.OnExitImpl();
        CameraManager.get?.EnableCullingLayer(Layers.Marks);
        CameraManager.get?.DisableCameraControl();
        CameraManager.get?.BackToFollow();
        Player.CustomThirdPersonUserControl.OrNull()?.Tether = null;
        Player.DisableWalking();
        DataManager.get.drone.GetDrone().OrNull()?.MoveInScreen();
        photoNpcs.ForEach(npc => npc.OnExitPhoto());
        photoNpcs.Clear();
        _data = new(PhotoMode.ControlledCapture);
    }

    protected override void OnScreenShown(UIScreen screen)
    {
        var ui = (UIPhoto)screen;
        posesAvailable = ui.Poses;
        ui.OnPosing += OnPosing;
        ui.OnDancing += OnDancing;
        ui.OnTrendsUpdated += UpdateNpcsInPhoto;
        if (_data.Mode == PhotoMode.ControlledCapture)
            Run(HandOverCamera(ui));
        else
            Run(CaptureByItself(ui));
        ui.UpdateTrends();
        CallPeopleIn();
    }

    /// <summary>Those between the player and the camera come to the player's side, as far as there is room.</summary>
    void CallPeopleIn()
    {
        if (Player.CharacterBase is not { isAnchored: false, Object.Position: var centre })
            return;
        var people = TrendingPerson.All().Where(person => person.IsHere).Select(person => person.Body).ToList();
        var places = new[] { 1, -1, 2, -2 }
            .Select(step => centre + Vector3.UnitX * step * Elbowroom)
            .Where(place => NavigationWorld.IsClear(centre, place) && !people.Exists(body => Vector3.Distance(body.Position, place) < Elbowroom / 2))
            .ToList();
        foreach (var body in people.Where(body => body.Position.Z - centre.Z > InFront))
            if (places.Count > 0 && body.Get<INPCPhoto>() is { } npc && photoNpcs.Contains(npc))
            {
                var place = places.Take(2).MinBy(place => Vector3.Distance(body.Position, place));
                places.Remove(place);
                npc.StepIntoPhoto(place);
            }
    }

    IEnumerator<Wait?> HandOverCamera(UIPhoto ui)
    {
        if (Player.CharacterBase is { isAnchored: false })
        {
            Player.EnableWalking();
            Player.CustomThirdPersonUserControl!.Tether = (Player.Player!.Position, movementLimit);
        }
        FaceCamera();
        var keys = InputManager.inputs.UI;
        // The screen's hints switch the camera and turn the head; the keys that usually orbit walk here.
        CameraManager.get?.EnableCameraControl(canLookCamera: false, canSwitchCamera: false, keys.PhotoOrbit, keys.PhotoPan);
        ui.ShowUIInfo();
        // Waits for the camera director. The view is lower and wider than for a video, to show what is behind the player.
        yield return null;
        CameraManager.get?.Orbit(SeatsTurn(), rise: -0.3f);
        CameraManager.get?.SetZoomLevel(0.85f);
        if (Player.CharacterBase is { isAnchored: false } && FindSight() is { } sight)
            FaceCamera(CameraManager.get?.TakeIn(sight) ?? 0);
    }

    /// <summary>
    /// Whoever sits cannot turn to the camera, so it goes round to them, as far as the place is still behind them. Those who
    /// look out of the place stay seen from behind.
    /// </summary>
    static float SeatsTurn()
    {
        const float Most = 60;
        if (Player.CharacterBase is not { isAnchored: true, Object.Forward: { Z: > -0.5f } ahead })
            return 0;
        return Math.Clamp(float.RadiansToDegrees(MathF.Atan2(ahead.X, ahead.Z)), -Most, Most);
    }

    /// <summary>What there is to photograph here: what a mission seeks, or else the nearest.</summary>
    static Vector3? FindSight()
    {
        var place = Player.Player!.Position;
        return SceneManager
            .get.VisibleObjects.Select(thing => thing.Get<InterestObject>())
            .OfType<InterestObject>()
            .Where(interest => interest is { trends.Count: > 0, ignoreDistance: false } && interest.Fits(null) && interest.Reaches(place))
            // The camera need not look for people, who step into the picture, nor for what the player has just done, which goes with them.
            .Where(interest => interest.Get<CharacterBase>() == null && interest.Get<TrendActivePoint>() == null)
            .OrderByDescending(interest => MissionManager.get.Opened.Any(mission => mission.CurrentStep?.thing == interest.Name))
            .ThenBy(interest => Vector3.Distance(interest.center, place))
            .FirstOrDefault()
            ?.Sight;
    }

    IEnumerator<Wait?> CaptureByItself(UIPhoto ui)
    {
        FaceCamera();
        CameraManager.get?.EnableCamera(CameraType.CaptureCam, Player.Player, Player.Player);
        if (CameraManager.get?.currentVCamera is FreeLookCamera free)
            (free.X.Value, free.Y.Value) = (180, 0.5f);
        Player.SetLookAtCam(true);
        yield return Wait.RealSeconds(captureDelay);
        ui.CapturePhoto();
    }

    /// <summary>The camera begins on the open side of a place, so that the place is behind the player.</summary>
    /// <param name="degrees">How far it has gone round from there.</param>
    static void FaceCamera(float degrees = 0)
    {
        if (Player.CharacterBase is { isAnchored: false, Object: var body })
            body.TurnTo(ValueText.Turn(0, degrees, 0), TurnTakes);
    }

    void UpdateNpcsInPhoto(List<TrendName> trends)
    {
        var wanted = trends.Select(DataManager.get.db.TrendData.GetClipcasterID).Concat(_data.Clipcasters).ToHashSet();
        List<INPCPhoto> present =
        [
            .. TrendingPerson
                .All()
                .Where(person => person.IsHere && wanted.Contains(person.Id))
                .Select(person => person.Body.Get<INPCPhoto>())
                .OfType<INPCPhoto>(),
        ];
        foreach (var gone in photoNpcs.Except(present).ToArray())
        {
            gone.OnExitPhoto();
            photoNpcs.Remove(gone);
        }
        foreach (var npc in present.Except(photoNpcs).ToArray())
        {
            npc.OnEnterPhoto();
            npc.PhotoLookCamera(true);
            if (dancePlayer != null)
                npc.PhotoDance(dancePlayer);
            if (posePlayer != null)
                npc.PhotoPose(posesAvailable);
            photoNpcs.Add(npc);
        }
    }

    void OnPosing(DialogueEmotion? pose)
    {
        posePlayer = pose;
        var poses = pose == null ? null : posesAvailable;
        Tell(new() { poses = poses ?? [], poseChange = true }, npc => npc.PhotoPose(poses));
    }

    void OnDancing(Dances? dance)
    {
        dancePlayer = dance;
        Tell(new() { danceChange = true }, npc => npc.PhotoDance(dance));
    }

    void OnLookingAtCamera(bool look) => Tell(new() { lookingAtCameraChange = true }, npc => npc.PhotoLookCamera(look));

    void Tell(PhotoActionsEventData change, Action<INPCPhoto> joinIn)
    {
        (change.isLookingAtCamera, change.dance) = (IsLookingAtCamera, dancePlayer);
        photoActionsEvent.Broadcast(change);
        photoNpcs.ForEach(joinIn);
    }
}
