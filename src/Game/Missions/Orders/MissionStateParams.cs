using Clipcaster.Game.Career;
using Clipcaster.Game.Channels;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Missions;

/// <summary>What a mission asks for in detail.</summary>
public sealed class MissionStateParams : DAOData<int>
{
    public int mission_id { get; set; }
    public string item_id { get; set; } = "";
    public TrendName trend { get; set; }
    public ChannelType channel { get; set; }
    public ClipcasterID clipcaster { get; set; }
    public BrandID brand { get; set; }
    public int value { get; set; }
    public SceneType scene { get; set; }
}

public sealed class MissionStateParamsDAO(DAO db) : DAOTable<MissionStateParams, int>(db, isReadOnly: false);
