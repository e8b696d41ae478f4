namespace Clipcaster.Game.House;

/// <summary>Cells of the home on which nothing may stand, or only some things.</summary>
public sealed class LockedArea
{
    [Authored]
    public GridArea area;

    [Authored]
    public LockedAreaType type;

    /// <summary>The levels of the house that have this area.</summary>
    [Authored]
    public HouseLevel validHouses = HouseLevel.HouseA | HouseLevel.HouseB | HouseLevel.HouseC | HouseLevel.HouseD;

    /// <summary>Whether the area counts only while somebody lives with the player.</summary>
    [Authored]
    public bool onlyIfComp;

    public bool IsValid(HouseLevel level, bool hasCompanion) => (validHouses & level) == level && (hasCompanion || !onlyIfComp);

    /// <summary>Whether something that covers this rectangle stands flush against the area with its whole back.</summary>
    public bool CheckFurnitureFaceWall(GridArea rectangle, int rotation) =>
        rotation switch
        {
            WallSide.Back => area.y + area.height == rectangle.y && WidthFits(rectangle),
            WallSide.Left => area.x + area.width == rectangle.x && HeightFits(rectangle),
            WallSide.Front => rectangle.y + rectangle.height == area.y && WidthFits(rectangle),
            WallSide.Right => rectangle.x + rectangle.width == area.x && HeightFits(rectangle),
            _ => false,
        };

    /// <summary>A rectangle that has moved into this area in a direction, pushed on until it is through.</summary>
    public GridArea MoveOut(int x, int y, GridArea rectangle) =>
        x > 0 ? rectangle with { x = area.x + area.width }
        : x < 0 ? rectangle with { x = area.x - rectangle.width }
        : y > 0 ? rectangle with { y = area.y + area.height }
        : rectangle with { y = area.y - rectangle.height };

    /// <summary>Like <see cref="MoveOut"/>, but pushed back to the side that the rectangle came from.</summary>
    public GridArea MoveIn(int x, int y, GridArea rectangle) => MoveOut(-x, -y, rectangle);

    public override string ToString() => $"{area}{type}{(onlyIfComp ? " (Only If Companion)" : "")}";

    bool WidthFits(GridArea other) => area.x <= other.x && area.x + area.width >= other.x + other.width;

    bool HeightFits(GridArea other) => area.y <= other.y && area.y + area.height >= other.y + other.height;
}
