using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.World;

/// <summary>Whether a friendship is at one of some levels.</summary>
public sealed class CustomConditionRelationLevel : CustomCondition
{
    [Authored]
    ClipcasterID clipcaster;

    [Authored]
    SocialRelationLevel relationLevel;

    /// <summary>Whether a level counts that only waits for its mission or scene.</summary>
    [Authored]
    bool forceCheckBlockedByMission;

    [Authored]
    bool validOnHigherRelation;

    public override bool IsValid(object[] context) =>
        DataManager.get.db.Clipcaster.GetByID(clipcaster) is { } character
        && (
            Fits(character.relation_level)
            || (forceCheckBlockedByMission && character.next_relation_level != SocialRelationLevel.Unknown && Fits(character.next_relation_level))
        );

    bool Fits(SocialRelationLevel level) => (level & ~relationLevel) == 0 || (validOnHigherRelation && level > relationLevel);
}

public sealed class CustomConditionBirthday : CustomCondition
{
    /// <summary>Without a name it is whoever the context is about.</summary>
    [Authored]
    ClipcasterID clipcasterID;

    public override bool IsValid(object[] context) =>
        DataManager.get.db.Clipcaster.GetByID(clipcasterID == ClipcasterID.None ? context.OfType<ClipcasterID>().FirstOrDefault() : clipcasterID)
            is { IsBirthDay: true };
}

/// <summary>Whether somebody's day has them elsewhere than in the place, and no date is about to begin there.</summary>
public sealed class CustomConditionAbsent : CustomCondition
{
    [Authored]
    ClipcasterID person;

    public override bool IsValid(object[] context) =>
        !SceneManager.get.IsActiveHeartScene()
        && NPCManager.get.GetStoryNPCByID(person)?.Walk.GetActiveCalendar()?.WalkPoint.WalkPointScene
            != context.OfType<SceneType>().Append(SceneManager.get.currentScene).First();
}
