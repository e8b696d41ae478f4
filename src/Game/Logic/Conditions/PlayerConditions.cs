/*
 * Branches the flow on the player's energy, drone, badges, money, channel level and friendships.
 * EnergyCondition and HasEnoughEnergyCondition pick their port in Choose themselves, while
 * subclasses of EnoughCondition supply only IsEnough, which its sealed Choose turns into enough or
 * notEnough. The yes/no and true/false tests supply only IsTrue. State is read through Data at
 * each evaluation and not kept here.
 */
using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Career;
using Clipcaster.Game.Channels;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Logic;

public sealed class EnergyCondition : ConditionNode
{
    readonly SentencePort haveMaxEnergy = new(),
        notYet = new();

    /// <summary>
    /// Energy equal to the maximum, or above it, counts as full.
    /// </summary>
    protected override SentencePort Choose() => Data.energy.CurrentEnergy < Data.energy.GetMaximEnergy ? notYet : haveMaxEnergy;
}

public sealed class HasEnoughEnergyCondition : ConditionNode
{
    readonly SentencePort hasEnoughEnergy = new(),
        notYet = new();

    readonly InPort<int> energyThreshold = new();

    /// <summary>
    /// The threshold itself is enough: with 30 asked, 30 gives hasEnoughEnergy and 29 gives notYet.
    /// </summary>
    protected override SentencePort Choose() => Data.energy.CurrentEnergy < energyThreshold.Value ? notYet : hasEnoughEnergy;
}

public sealed class DroneStateCondition : YesNoCondition
{
    [Authored]
    ItemState state;

    protected override bool IsTrue => Data.drone.DroneState == state;
}

public sealed class DronHasEnoughMemory : YesNoCondition
{
    [Authored]
    int memory = 1;

    protected override bool IsTrue => Data.drone.DroneFreeMemory >= memory;
}

public sealed class HasBadgeBoughtCondition : TrueFalseCondition
{
    readonly InPort<List<CurrentBadges>> badges = new();

    [Authored]
    BadgeType badgeType = BadgeType.Bait;

    /// <summary>
    /// Without a list the comparison is null == true, so the answer is false.
    /// </summary>
    protected override bool IsTrue => badges.Value?.Exists(badge => badge.badge_type == badgeType) == true;
}

/// <summary>A test with the outcomes enough and notEnough.</summary>
public abstract class EnoughCondition : ConditionNode
{
    readonly SentencePort enough = new(),
        notEnough = new();

    protected abstract bool IsEnough { get; }

    protected sealed override SentencePort Choose() => IsEnough ? enough : notEnough;
}

/// <summary>Whether the player could pay so much.</summary>
public sealed class HasMoneyCondition : EnoughCondition
{
    readonly InPort<float> amount = new();

    protected override bool IsEnough => Data.money.CanSpendMoney(amount.Value);
}

/// <summary>Whether a channel, the player's unless another owner is named, has reached a level.</summary>
public sealed class ClipcasterLevelCondition : EnoughCondition
{
    /// <summary>The level.</summary>
    readonly InPort<ClipcasterLevel> clipcasterID = new();

    readonly InPort<ClipcasterID> owner = new(ClipcasterID.you);

    /// <summary>
    /// An owner without a channel gives notEnough, since comparing null with &gt;= is false.
    /// </summary>
    protected override bool IsEnough => Data.db.Channel.GetByOwner(owner.Value)?.clipcaster_level >= clipcasterID.Value;
}

/// <summary>Whether a friendship has come so far.</summary>
public sealed class ClipcasterRelarionLevelCondition : EnoughCondition
{
    readonly InPort<ClipcasterID> clipcasterID = new();

    [Authored]
    SocialRelationLevel minLevel;

    /// <summary>Asks instead whether only a mission or a scene still stands before that level.</summary>
    [Authored]
    bool forceBlockedMission;

    protected override bool IsEnough
    {
        get
        {
            var character = Data.db.Clipcaster.GetByID(clipcasterID.Value);
            // A character without a row counts as Unknown; levels compare by their enum order.
            bool isReached = (character?.relation_level ?? SocialRelationLevel.Unknown) >= minLevel;
            // With forceBlockedMission a level already reached gives notEnough. If minLevel is the
            // third level, a friend on the second whose next level is the third gives enough, but
            // one already on the third, or with an Unknown next level, does not.
            return forceBlockedMission
                ? !isReached && character is { next_relation_level: not SocialRelationLevel.Unknown and var pending } && pending >= minLevel
                : isReached;
        }
    }
}
