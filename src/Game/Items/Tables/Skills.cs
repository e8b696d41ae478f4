using Clipcaster.Game.Data;

namespace Clipcaster.Game.Items.Tables;

/// <summary>A talent of the skill tree.</summary>
public sealed class Skills : DAOData<SkillId>
{
    public string skill_name { get; init; } = "";
    public string skill_description { get; init; } = "";
    public SkillBranch branch { get; init; }
    public int tier { get; init; }
    public int price { get; init; }
}
