using Clipcaster.Game.House;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Data;

/// <summary>The single values of a saved game.</summary>
public sealed class SaveGame : DAOData<int>
{
    public string name { get; set; } = "";
    public float money { get; set; }
    public int vexo_tickets { get; set; }
    public ClipcasterID clipcaster { get; set; }
    public float time { get; set; }
    public int bag_level { get; set; }
    public int storage_space { get; set; }
    public HouseLevel house_level { get; set; }
    public int subs_engagement { get; set; }
    public int skill_points { get; set; }
    public int reaction_points { get; set; }
    public float karma_level { get; set; }
    public int karma_selfless_rank { get; set; }
    public int karma_greedy_rank { get; set; }
    public float karma_change_date { get; set; }
    public Weather weather { get; set; }
    public string drone_name { get; set; } = "";
    public int drone_slots { get; set; }
    public ItemState drone_state { get; set; }
    public string dron_ai_item_id { get; set; } = "";
    public Town current_town { get; set; }
    public float Setup_worth { get; set; }
    public float Network_worth { get; set; }
    public ClipcasterID home_companion { get; set; }
    public float luck { get; set; }
    public bool theft_Asleep { get; set; }
    public int AmountOfExercises { get; set; }
    public SceneType todayRandomNPCScene { get; set; }
    public TrendName todayRandomNPCTrend { get; set; }
    public float streaming_request { get; set; }
    public HackerEffect hacker_effect { get; set; }
    public int day_monocycle_breaks { get; set; }
    public bool monocycle_broken { get; set; }
    public float current_talent_points { get; set; }
    public int used_talent_points { get; set; }
    public int current_talent_stars { get; set; }
    public string version { get; set; } = "";
    public float current_talent_points_factor { get; set; }
    public int current_home_points { get; set; }
    public bool cheated { get; set; }
}
