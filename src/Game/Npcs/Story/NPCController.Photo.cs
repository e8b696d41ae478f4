using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.House;
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Npcs;

/// <summary>Joining in the player's photo.</summary>
public abstract partial class NPCController : INPCPhoto
{
    /// <summary>Longer than anybody stays in a picture.</summary>
    const float EndlessDance = 3600;

    /// <summary>They stay for as long as the player takes pictures, since patience only runs out in free roam.</summary>
    public void OnEnterPhoto()
    {
        Hold();
        if (!CharBase.IsOnOrMovingToAnchor && Camera.Main is { } camera)
            StartLookAt(camera.Object);
    }

    public void OnExitPhoto()
    {
        PhotoPose(null);
        PhotoDance(null);
        PhotoLookCamera(false);
        InteractionExit();
    }

    public void PhotoPose(DialogueEmotion[]? poses)
    {
        if (poses is { Length: > 0 })
            TurnToCamera(() => CharBase.PlayEmotion(Host.Random.Pick(poses), 0, 0, null));
        else
            CharBase.CancelEmotion(resumeMovement: true);
    }

    public void PhotoDance(Dances? dance)
    {
        if (dance != null)
            TurnToCamera(() => CharBase.PlayDance(dance, EndlessDance));
        else if (CharBase.IsDancing)
            CharBase.StopDance();
    }

    public void PhotoLookCamera(bool look) => SetLookAt(look ? Camera.Main?.Object : null);

    void TurnToCamera(Action then) => StartLookAt(Camera.Main?.Object ?? Object, then);
}
