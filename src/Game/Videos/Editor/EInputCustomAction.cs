namespace Clipcaster.Game.Videos;

public enum EInputCustomAction
{
    None = 0,
    AddClip = 1,
    RemoveClip = 2,
    ApplyEffect = 3,
}
