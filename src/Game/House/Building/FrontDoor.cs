namespace Clipcaster.Game.House;

/// <summary>Marks the front door of the small flat. A larger home is entered through its second room, and what belongs at the door goes there.</summary>
public sealed class FrontDoor : Component
{
    [Authored]
    List<SceneObject> belongings = [];

    [Authored]
    SceneObject largerHomeDoor = null!;

    public void MoveFor(HouseLevel level)
    {
        if (level == HouseLevel.HouseA)
            return;
        foreach (var thing in belongings)
            thing.SetParent(Object, keepWorldPose: true);
        (Object.Position, Object.Rotation) = (largerHomeDoor.Position, largerHomeDoor.Rotation);
    }
}
