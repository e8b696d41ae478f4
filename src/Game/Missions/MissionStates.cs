namespace Clipcaster.Game.Missions;

/// <summary>The apps of the phone that deal with missions.</summary>
public static class MissionStates
{
    public static readonly StateName Log = new("GameStateUIQuests");
    public static readonly StateName Orders = new("GameStateUINetworkOrders");
    public static readonly StateName Challenges = new("GameStateUIChallenges");
}
