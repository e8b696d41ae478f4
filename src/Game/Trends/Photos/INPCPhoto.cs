using System.Numerics;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.FreeRoam;

namespace Clipcaster.Game.Trends;

/// <summary>Somebody who steps into the player's photo and joins in with what the player does.</summary>
public interface INPCPhoto
{
    void OnEnterPhoto();

    /// <summary>Walks to a place in the picture, and back when it has been taken. Whoever sits stays seated.</summary>
    void StepIntoPhoto(Vector3 place);

    void OnExitPhoto();

    /// <param name="poses">To choose from; none when the player's pose has ended.</param>
    void PhotoPose(DialogueEmotion[]? poses);

    /// <param name="dance">None when the player has stopped.</param>
    void PhotoDance(Dances? dance);

    void PhotoLookCamera(bool look);
}
