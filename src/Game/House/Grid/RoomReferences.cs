using Clipcaster.Engine.Rendering;

namespace Clipcaster.Game.House;

/// <summary>Which walls and floors of the home belong to which room.</summary>
public sealed class RoomReferences : Component
{
    [Authored]
    public List<RoomDefinition> roomDefinitions = [];
}

public sealed class RoomDefinition
{
    [Authored]
    public Room room;

    [Authored]
    public List<ModelRenderer> walls = [];

    [Authored]
    public List<ModelRenderer> floors = [];
}
