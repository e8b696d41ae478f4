namespace Clipcaster.Game.World;

/// <summary>The states of getting about that code asks for.</summary>
public static class WorldStates
{
    public static readonly StateName ChangeScene = new("GameStateChangeScene");
    public static readonly StateName Map = new("GameStateUIWorldmap");
}
