namespace Clipcaster.Game.House;

/// <summary>The cells of a room. Larger houses have more rooms.</summary>
public sealed class RoomArea
{
    [Authored]
    public GridArea area;

    [Authored]
    public Room room;

    public bool IsValid(HouseLevel level) =>
        room switch
        {
            Room.A => true,
            Room.B => level >= HouseLevel.HouseB,
            Room.C => level >= HouseLevel.HouseC,
            _ => level >= HouseLevel.HouseD,
        };
}
