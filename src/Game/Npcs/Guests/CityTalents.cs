using Clipcaster.Game.World;

namespace Clipcaster.Game.Npcs;

/// <summary>Where a guest talent appears this week.</summary>
public sealed class CityTalents : DAOData<int>
{
    public ClipcasterID talent_id { get; set; }
    public SceneType scene { get; set; }
    public EDayOfWeek day { get; set; }
    public int happn_index { get; set; }
}

public sealed class CityTalentsDAO(DAO db) : DAOTable<CityTalents, int>(db, isReadOnly: false);
