namespace Clipcaster.Game.Logic;

public enum MissionType
{
    None = 0,
    Main = 1,
    Secondary = 2,
    Order = 3,
    Friendship = 4,
    Achievement = 5,
    Challenge = 6,
}
