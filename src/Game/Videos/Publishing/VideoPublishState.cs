/*
 * Names the stages of a video; StateText builds its text key from the lower-cased member name, so
 * a rename breaks that lookup.
 */
namespace Clipcaster.Game.Videos;

public enum VideoPublishState
{
    Project = 0,
    Creating = 1,
    EditingAudio = 2,
    EditingVideo = 3,
    Published = 4,
    Ended = 5,
    EditAudioEnd = 6,
    EditVideoEnd = 7,
    CopyrightTakedown = 8,
}
