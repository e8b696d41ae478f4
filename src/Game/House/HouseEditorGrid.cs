using System.Numerics;
using Clipcaster.Game.Items;

namespace Clipcaster.Game.House;

/// <summary>
/// One layer of the home: which item occupies which cell. The second floor is laid out in the same grid, from row 32 on.
/// </summary>
public sealed class HouseEditorGrid
{
    /// <summary>Edge of a cell in metres.</summary>
    public const float cellSize = 0.25f;

    public const int secondFloorY = 32;
    public const float secondFloorOffset = 2.27f;

    /// <summary>Where the corner of a cell lies in the home.</summary>
    public static Vector3 GetCellPosition(float x, float y) => new(x * cellSize, y >= secondFloorY ? secondFloorOffset : 0, y * cellSize);
}
