using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Npcs;

/// <summary>
/// How the player gets on with this character: points within the level, then one level further. A full level may wait for a scene or a
/// mission first; the next one is pending meanwhile. What each deed brings, and how often, is in the table SocialInteractions; what a
/// heart takes, in SocialRelationLevels.
/// </summary>
public sealed partial class ClipcasterRow
{
    /// <summary>Game days for which a filling heart waits to be seen.</summary>
    const float TIME_INCREASE_RELATION_NOTIFICATION_DURATION = 2.5f;

    public bool IsBirthDay => TimeManager.get.IsDate(birthday_day - 1, birthday_season);

    /// <summary>Whether the player has met them.</summary>
    public bool IsKnown => relation_level != SocialRelationLevel.Unknown;

    /// <summary>Whether they have told the player who they are. A friend need not.</summary>
    public bool IsIntroduced => IsKnown && (!owes_introduction || relation_level > SocialRelationLevel.Acquaintance);

    public bool HasPendingLevel => next_relation_level != SocialRelationLevel.Unknown;

    static DAO Db => DataManager.get.db;

    /// <summary>Whether the player may do this with them again today and this week. On their birthday only the day counts.</summary>
    public InteractionAvailability CanInteract(SocialInteraction interaction)
    {
        bool unlimited = interaction == SocialInteraction.GiftAction && Db.Clipcaster.UnlimitedGifts;
        if (unlimited || Db.SocialInteractions.GetByID(interaction) is not { } rule || UsesOf(interaction) is not { } uses)
            return InteractionAvailability.Available;
        return !IsBirthDay && rule.weekly_limit >= 0 && uses.times_week >= rule.weekly_limit ? InteractionAvailability.WeekComplete
            : rule.daily_limit >= 0 && uses.times_day >= rule.daily_limit ? InteractionAvailability.DayComplete
            : InteractionAvailability.Available;
    }

    /// <summary>Counts what the player did with them, and what they think of it; nothing beyond the limits.</summary>
    public void ApplySocialInteraction(SocialInteraction interaction)
    {
        if (Db.SocialInteractions.GetByID(interaction) is not { } rule || CanInteract(interaction) != InteractionAvailability.Available)
            return;
        var uses = UsesOf(interaction) ?? new ClipcasterSocialInteractions { id_clipcaster = id, interaction = interaction };
        uses.times_day++;
        uses.times_week++;
        Db.ClipcasterSocialInteractions.Save(uses);

        float bonus = Db.Badges.GetRelationIncreaseMultiplier() * (IsBirthDay ? 2 : 1);
        if (rule.points != 0)
            IncrementRelation(rule.points > 0 ? (int)MathF.Round(rule.points * bonus, MidpointRounding.AwayFromZero) : rule.points, sendNotification: true);
        DataManager.get.relations.Interacted(id, interaction);
    }

    /// <summary>Whoever has won all points of a level goes on to the next. Losing points never costs a level.</summary>
    public void IncrementRelation(int points, bool sendNotification = false)
    {
        if (PointsOf(relation_level) is not { } range)
            return;
        var (levelBefore, pointsBefore) = (relation_level, relation_points);
        int reached = relation_points = Math.Clamp(relation_points + points, range.relation_points_min, range.relation_points_max);
        if (points > 0 && reached == range.relation_points_max && relation_level < max_relationship && !HasPendingLevel)
        {
            next_relation_level = StepFrom(relation_level, upgrade: true);
            if (NPCManager.get.GetStoryNPCByID(id)?.Get<StoryNPCHeartScenes>()?.HoldsBack(this) != true)
                CommitNewRelationLevel();
        }

        owes_introduction |= levelBefore == SocialRelationLevel.Unknown && IsKnown;

        if (sendNotification)
            NotificationManager.get.Add(
                new FriendshipNews(id, levelBefore, pointsBefore, reached, TimeManager.get.Time.Value + TIME_INCREASE_RELATION_NOTIFICATION_DURATION)
            );
    }

    /// <summary>Makes the pending level the present one.</summary>
    public void CommitNewRelationLevel()
    {
        if (HasPendingLevel)
            ModifyRelationLevel(next_relation_level);
    }

    /// <summary>Changes this character's level, as far as they allow it.</summary>
    /// <param name="activateHSNextDay">The change comes tonight, as after a heart scene.</param>
    public void ModifyRelationLevel(SocialRelationLevel level, bool activateHSNextDay = false)
    {
        level = (SocialRelationLevel)Math.Clamp((int)level, (int)min_relationship, (int)max_relationship);
        if (activateHSNextDay)
        {
            next_relation_level = level;
            Db.ClipcasterHeartScene.HeartSceneViewed(id, relation_level);
            return;
        }

        var before = relation_level;
        (relation_level, next_relation_level) = (level, SocialRelationLevel.Unknown);
        relation_points = PointsOf(level)?.relation_points_min ?? 0;
        if (level != before)
            DataManager.get.relations.ReallyChangedRelation(this, before);
    }

    /// <summary>The next level up or down, or the same at either end. Who has met the player once is never a stranger again.</summary>
    public static SocialRelationLevel StepFrom(SocialRelationLevel level, bool upgrade)
    {
        var levels = Enum.GetValues<SocialRelationLevel>().Where(other => other != SocialRelationLevel.Unknown);
        return upgrade ? levels.FirstOrDefault(other => other > level, level) : levels.LastOrDefault(other => other < level, level);
    }

    public static SocialRelationLevels? PointsOf(SocialRelationLevel level) => Db.SocialRelationLevels.First(row => row.relation_type == level);

    ClipcasterSocialInteractions? UsesOf(SocialInteraction interaction) =>
        Db.ClipcasterSocialInteractions.First(row => row.id_clipcaster == id && row.interaction == interaction);
}
