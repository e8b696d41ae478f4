namespace Clipcaster.Game.Channels;

public enum GeneratedNameType
{
    None = 0,
    CharacterNameMale = 1,
    CharacterNameFemale = 2,
    DroneName = 3,
    ChannelName = 4,
}
