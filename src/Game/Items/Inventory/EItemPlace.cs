namespace Clipcaster.Game.Items;

public enum EItemPlace
{
    Floor = 0,
    Table = 1,
}
