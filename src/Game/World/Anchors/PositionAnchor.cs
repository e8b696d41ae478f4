using System.Numerics;
using Clipcaster.Engine.Cameras;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Input;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.World;

/// <summary>A place for one character at a time, such as a chair or a bed, with the animation that belongs to it.</summary>
public sealed partial class PositionAnchor : Component
{
    const float FadeTime = 0.3f;
    internal const float CrossFadeTime = 0.4f;
    const float GlideTime = 0.4f;

    /// <summary>Metres before the middle of a seat at which one stands to sit down.</summary>
    public const float BeforeSeat = 0.34f;

    /// <summary>Metres to ground that one just steps onto.</summary>
    const float OneShuffle = 0.1f;

    /// <summary>The number of frames in which a new body takes a seat at once instead of sitting down.</summary>
    const int Newcomer = 12;
    const string UsualController = "AC_Main_Player";

    /// <summary>The animation of whoever sits and does nothing else.</summary>
    public const string Sitting = "Sit";

    readonly Predicate<NextWalkpoint> isFree = static next => next.nextPoint.FindWalkPoint() is { IsOccupied: false };

    /// <summary>The exact spot; without it the anchor's own.</summary>
    [Authored]
    public SceneObject? anchorPosition { get; private set; }

    /// <summary>What whoever sits here faces.</summary>
    [Authored]
    public SceneObject? lookObject { get; private set; }

    [Authored, Provides]
    public TrendName trend { get; private set; }

    [Authored]
    public bool makeStoryNPCNoInteractable { get; private set; }

    [Authored]
    public AnimationDefinition animation { get; private set; } = new();

    /// <summary>For seats: one turns before them, sits down and gets up again.</summary>
    [Authored]
    public bool sitsDown { get; private set; }

    /// <summary>Seconds after which the player gets up again; below 0 they stay.</summary>
    [Authored]
    public float autoExitTime { get; private set; } = -1;

    /// <summary>Least and most game hours that passers-by stay.</summary>
    [Authored]
    public Vector2 stayTime { get; private set; }

    [Authored]
    public List<NextWalkpoint> nextPoints { get; private set; } = [];

    [Authored]
    VirtualCamera? vitualCameraAction;

    [Authored]
    VirtualCamera? vitualCameraCapture;

    [Authored]
    VirtualCamera? vitualCameraCaptureCloseup;

    [Authored]
    VirtualCamera? vitualCameraCaptureBack;

    [Authored]
    VirtualCamera? vitualCameraCaptureVOD;

    [Authored]
    VirtualCamera? vitualCameraCaptureCloseupVOD;

    [Authored]
    VirtualCamera? vitualCameraCaptureBackVOD;

    [Authored]
    public HooksDefinition hooksDefinition { get; private set; } = new();

    [Authored]
    PositionAnchorEquippedItems? positionAnchorSelectedItems;

    [Authored]
    PositionAnchorStoredItems? positionAnchorStoredItems;

    [Authored]
    public AuthoredEvent OnEnterEvent { get; private set; } = new();

    [Authored]
    public AuthoredEvent OnExitEvent { get; private set; } = new();

    /// <summary>What the hint calls leaving it, where one does not sit.</summary>
    [Authored]
    public LocaleKey? leaveLabel { get; private set; }

    ExtraNPC? extra;
    SceneObject? currentGameObject;
    SwivelSeat? chair;
    FrameTask? _routineAnchor;
    FrameTask? exitTimeCoroutine;

    /// <summary>Where the occupant came from and goes back to.</summary>
    public Vector3 StartPosition { get; private set; }
    public Quaternion StartRot { get; private set; }

    public SceneObject? Occupant => currentGameObject.OrNull();
    public bool IsOccupied => currentGameObject.Exists();

    /// <summary>Whether the occupant has arrived and isn't leaving.</summary>
    public bool IsSettled => IsOccupied && _routineAnchor is not { IsFinished: false };

    public Vector3 GetPosition() => (anchorPosition ?? Object).Position;

    public Quaternion GetRotation() => (anchorPosition ?? Object).Rotation;

    public bool IsOccupiedByRandNPC => Occupant?.Get<RandomCharacterController>() != null;

    public bool IsOccupiedBy(SceneObject? item) => item != null && currentGameObject == item;

    /// <summary>A free place that passers-by may go on to, if any.</summary>
    public NextWalkpoint? GetNext() => Host.Random.PickWhere(nextPoints, isFree);

    /// <summary>Drops one who is no longer here: asleep, or neither placed here nor on the way.</summary>
    public void CheckOccupation()
    {
        if (currentGameObject is not { IsDestroyed: false } occupant)
        {
            currentGameObject = null;
            return;
        }
        var body = occupant.Get<CharacterBase>();
        bool belongsHere = body == null || body.desiredPositionAnchor == this || (body.isAnchored && body.currentPositionAnchor == this);
        if (!occupant.ActiveInHierarchy || !belongsHere)
            currentGameObject = null;
    }

    public void ApplyVODCameras()
    {
        chair?.TurnToRoom();
        LendCamera(CameraType.CaptureCam, vitualCameraCaptureVOD);
        LendCamera(CameraType.CapturePortraitCam, vitualCameraCaptureCloseupVOD);
        LendCamera(CameraType.CaptureBackCam, vitualCameraCaptureBackVOD);
    }

    public void CancelExitTimeCoroutine() => exitTimeCoroutine?.Stop();

    public void ShowEquippedItem(Inventory row)
    {
        positionAnchorSelectedItems?.DestroyItems();
        positionAnchorSelectedItems?.LoadItem(row);
    }

    public void DestroyEquipedItems() => positionAnchorSelectedItems?.DestroyItems();

    public void ChangeFirstItem(Items.Item item) => positionAnchorStoredItems?.ChangeFirstItem(item);

    protected override void WhenCreated()
    {
        chair = Get<SwivelSeat>();
        extra = Get<ExtraNPC>();
        foreach (var camera in new[] { vitualCameraAction, vitualCameraCapture, vitualCameraCaptureCloseup, vitualCameraCaptureBack })
            camera?.Object.SetActive(false);
    }

    protected override void WhenStarted()
    {
        if (nextPoints.Count > 0)
            Run(LookUpNextPoints());
    }

    /// <summary>Behind the loading screen, since a search while people walk would make garbage.</summary>
    IEnumerator<Wait?> LookUpNextPoints()
    {
        yield return Wait.Until(() => !QuorelController.IsLoading);
        nextPoints.ForEach(static next => next.nextPoint.FindWalkPoint());
    }

    void LendCamera(CameraType kind, VirtualCamera? camera)
    {
        if (camera.Exists())
            CameraManager.get?.SetTempCamera(kind, camera);
    }
}
