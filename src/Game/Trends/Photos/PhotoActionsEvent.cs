using Clipcaster.Game.Dialogues;
using Clipcaster.Game.FreeRoam;

namespace Clipcaster.Game.Trends;

/// <summary>Somebody poses for a photo in another way.</summary>
public sealed class PhotoActionsEvent : GameEvent<PhotoActionsEventData>;

public sealed class PhotoActionsEventData : GameEventData
{
    [Authored]
    public bool isLookingAtCamera;

    [Authored]
    public bool lookingAtCameraChange;

    [Authored]
    public DialogueEmotion[] poses = [];

    [Authored]
    public bool poseChange;

    public Dances? dance;

    [Authored]
    public bool danceChange;
}
