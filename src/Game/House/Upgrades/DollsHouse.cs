using Clipcaster.Engine.Rendering;

namespace Clipcaster.Game.House;

/// <summary>The rooms of all homes, cut open. Shows those of one size and the view that fits them.</summary>
public sealed class DollsHouse : Component
{
    /// <summary>In the order of <see cref="Room"/>.</summary>
    [Authored]
    List<SceneObject> rooms = [];

    /// <summary>One for each number of rooms.</summary>
    [Authored]
    List<Camera> views = [];

    public Camera Show(HouseLevel level)
    {
        int count = 0;
        for (int i = 0; i < rooms.Count; i++)
        {
            bool has = new RoomArea { room = (Room)i }.IsValid(level);
            rooms[i].SetActive(has);
            count += has ? 1 : 0;
        }
        return views[count - 1];
    }
}
