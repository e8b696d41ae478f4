namespace Clipcaster.Game.Missions;

/// <summary>A named number of the goal rules.</summary>
public sealed class GoalsBalance : DAOData<string>
{
    public float value { get; init; }
    public string description { get; init; } = "";
}
