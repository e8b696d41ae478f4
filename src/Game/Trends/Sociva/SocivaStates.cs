namespace Clipcaster.Game.Trends;

/// <summary>The states of photos and posts that code asks for.</summary>
public static class SocivaStates
{
    public static readonly StateName App = new("GameStateUISociva");
    public static readonly StateName Editor = new("GameStateUISocivaEditor");
    public static readonly StateName Photo = new("GameStateTakePhoto");
}
