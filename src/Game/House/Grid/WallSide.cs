namespace Clipcaster.Game.House;

/// <summary>The rotations of a piece, in quarter turns, named after the side of the room to which it turns its back.</summary>
static class WallSide
{
    public const int Back = 0;
    public const int Left = 1;

    /// <summary>The open side, where the camera is.</summary>
    public const int Front = 2;
    public const int Right = 3;
}
