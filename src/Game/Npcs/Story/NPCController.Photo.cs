using System.Numerics;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Npcs;

/// <summary>Joining in the player's photo.</summary>
public abstract partial class NPCController : INPCPhoto
{
    /// <summary>Longer than anybody stays in a picture.</summary>
    const float EndlessDance = 3600;

    /// <summary>Where they stood before they stepped to the player's side.</summary>
    (Vector3 Position, Quaternion Rotation)? placeBeforePhoto;
    bool isSteppingIn;

    /// <summary>The pose or dance that began while they were on their way.</summary>
    Action? whenInPlace;

    /// <summary>They stay for as long as the player takes pictures, since patience only runs out in free roam.</summary>
    public void OnEnterPhoto()
    {
        Hold();
        if (!CharBase.IsOnOrMovingToAnchor && Camera.Main is { } camera)
            StartLookAt(camera.Object);
    }

    public void StepIntoPhoto(Vector3 place)
    {
        if (CharBase.IsOnOrMovingToAnchor)
            return;
        (placeBeforePhoto, isSteppingIn) = ((Object.Position, Object.Rotation), true);
        WalkTo(place, Quaternion.Identity, Arrive);

        void Arrive()
        {
            if (!isSteppingIn)
                return;
            isSteppingIn = false;
            TurnToCamera(whenInPlace);
        }
    }

    public void OnExitPhoto()
    {
        isSteppingIn = false;
        PhotoPose(null);
        PhotoDance(null);
        PhotoLookCamera(false);
        if (placeBeforePhoto is var (position, rotation))
            WalkTo(position, rotation, null);
        placeBeforePhoto = null;
        InteractionExit();
    }

    public void PhotoPose(DialogueEmotion[]? poses)
    {
        whenInPlace = null;
        if (poses is { Length: > 0 })
            TurnToCamera(() => CharBase.PlayEmotion(Host.Random.Pick(poses), 0, 0, null));
        else
            CharBase.CancelEmotion(resumeMovement: true);
    }

    public void PhotoDance(Dances? dance)
    {
        whenInPlace = null;
        if (dance != null)
            TurnToCamera(() => CharBase.PlayDance(dance, EndlessDance));
        else if (CharBase.IsDancing)
            CharBase.StopDance();
    }

    public void PhotoLookCamera(bool look) => SetLookAt(look ? Camera.Main?.Object : null);

    void TurnToCamera(Action? then)
    {
        whenInPlace = isSteppingIn ? then : null;
        if (!isSteppingIn)
            StartLookAt(Camera.Main?.Object ?? Object, then);
    }

    void WalkTo(Vector3 place, Quaternion rotation, Action? onArrival)
    {
        Attention.StopFacing();
        CharBase.CancelEmotion(resumeMovement: true);
        CharBase.EnableWalking(tired: false, 0.2f, resumeMovement: true);
        CharBase.aiCharacter!.SetTarget(place, rotation, onArrival);
    }
}
