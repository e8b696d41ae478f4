namespace Clipcaster.Game.Missions;

/// <summary>A named number of the mission rules.</summary>
public sealed class MissionBalance : DAOData<string>
{
    public float value { get; init; }
    public string description { get; init; } = "";
}
