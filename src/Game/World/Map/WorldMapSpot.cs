namespace Clipcaster.Game.World;

public sealed class WorldMapSpot : DAOData<EMapSpot>
{
    public string icon { get; init; } = "";
    public string locale_name { get; init; } = "";
    public SceneType scene { get; init; }

    /// <summary>When a shop without a door serves in the street, such as "8-20"; empty for any other spot.</summary>
    public string hours { get; init; } = "";

    /// <summary>The same to count with; null for any other spot.</summary>
    public ShownHours? OpenHours => hours == "" ? null : ShownHours.Parse(hours);
}

public sealed class WorldMapSpotDAO(DAO db) : DAOTable<WorldMapSpot, EMapSpot>(db, isReadOnly: true);
