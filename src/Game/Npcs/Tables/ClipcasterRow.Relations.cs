namespace Clipcaster.Game.Npcs;

/// <summary>How the player gets on with this character: points within the level, then one level further.</summary>
public sealed partial class ClipcasterRow
{
    /// <summary>Whether the player may do this with them again today and this week.</summary>
    public InteractionAvailability CanInteract(SocialInteraction interaction)
    {
        if (DataManager.get.db.SocialInteractions.GetByID(interaction) is not { } rule || UsesOf(interaction) is not { } uses)
            return InteractionAvailability.Available;
        return rule.weekly_limit >= 0 && uses.times_week >= rule.weekly_limit ? InteractionAvailability.WeekComplete
            : rule.daily_limit >= 0 && uses.times_day >= rule.daily_limit ? InteractionAvailability.DayComplete
            : InteractionAvailability.Available;
    }

    /// <summary>Counts what the player did with them, and what they think of it; nothing beyond the limits.</summary>
    public void ApplySocialInteraction(SocialInteraction interaction)
    {
        var db = DataManager.get.db;
        if (db.SocialInteractions.GetByID(interaction) is not { } rule || CanInteract(interaction) != InteractionAvailability.Available)
            return;
        var uses = UsesOf(interaction) ?? new ClipcasterSocialInteractions { id_clipcaster = id, interaction = interaction };
        uses.times_day++;
        uses.times_week++;
        db.ClipcasterSocialInteractions.Save(uses);
        IncrementRelation(rule.points > 0 ? (int)(rule.points * db.Badges.GetRelationIncreaseMultiplier()) : rule.points);
    }

    /// <summary>Whoever has won all points of a level goes on to the next. Losing points never costs a level.</summary>
    public void IncrementRelation(int points)
    {
        if (PointsOf(relation_level) is not { } range)
            return;
        relation_points = Math.Clamp(relation_points + points, range.relation_points_min, range.relation_points_max);
        if (points > 0 && relation_points == range.relation_points_max && relation_level < max_relationship)
            ModifyRelation(upgrade: true);
    }

    /// <summary>One level up or down.</summary>
    public void ModifyRelation(bool upgrade)
    {
        // Who has met the player once is never a stranger again.
        var levels = Enum.GetValues<SocialRelationLevel>().Where(level => level != SocialRelationLevel.Unknown);
        var next = upgrade ? levels.FirstOrDefault(level => level > relation_level) : levels.LastOrDefault(level => level < relation_level);
        if (next != 0)
            ModifyRelationLevel(next);
    }

    /// <summary>As far as this character goes.</summary>
    public void ModifyRelationLevel(SocialRelationLevel level)
    {
        var before = relation_level;
        relation_level = (SocialRelationLevel)Math.Clamp((int)level, (int)min_relationship, (int)max_relationship);
        relation_points = PointsOf(relation_level)?.relation_points_min ?? 0;
        if (relation_level != before)
            DataManager.get.relations.ReallyChangedRelation(this, before);
    }

    static SocialRelationLevels? PointsOf(SocialRelationLevel level) => DataManager.get.db.SocialRelationLevels.First(row => row.relation_type == level);

    ClipcasterSocialInteractions? UsesOf(SocialInteraction interaction) =>
        DataManager.get.db.ClipcasterSocialInteractions.First(row => row.id_clipcaster == id && row.interaction == interaction);
}
