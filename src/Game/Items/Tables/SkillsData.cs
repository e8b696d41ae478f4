using Clipcaster.Game.Data;

namespace Clipcaster.Game.Items.Tables;

/// <summary>A talent the player has bought.</summary>
public sealed class SkillsData : DAOData<int>
{
    public SkillId skill_id { get; set; }
    public float unlock_date { get; set; }
}
