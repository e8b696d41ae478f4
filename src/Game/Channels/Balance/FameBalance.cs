namespace Clipcaster.Game.Channels;

/// <summary>A named number of the fame rules.</summary>
public sealed class FameBalance : DAOData<string>
{
    public float value { get; init; }
    public string description { get; init; } = "";
}
