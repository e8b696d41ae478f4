namespace Clipcaster.Game.Career;

/// <summary>A talent the player has bought.</summary>
public sealed class SkillsData : DAOData<int>
{
    public SkillId skill_id { get; set; }
    public float unlock_date { get; set; }
}

public sealed class SkillsDataDAO(DAO db) : DAOTable<SkillsData, int>(db, isReadOnly: false);
