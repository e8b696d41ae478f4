using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Career;
using Clipcaster.Game.Channels;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Logic;

public sealed class MoneyValueNode : BaseVariableNode
{
    [Output]
    float value => Data.money.GetMoney();
}

/// <summary>The title of one of the player's newest videos that are online.</summary>
public sealed class LatestVideoValueNode : BaseVariableNode
{
    [Output]
    string value => Data.db.Video.OneOfTheLatest?.title ?? "";
}

public sealed class TalentPointsValueNode : BaseVariableNode
{
    [Output]
    float value => Data.talentPoints.GetTalentPoints();
}

public sealed class SetupWorthValueNode : BaseVariableNode
{
    [Output]
    float value => Data.saveGame.Setup_worth;
}

public sealed class FameLevelValueNode : BaseVariableNode
{
    [Output]
    int value => Data.progress.FameLevel;
}

public sealed class GetCurrentVexoTickets : BaseVariableNode
{
    [Output]
    int vexoTickets => Data.vexoTicketsManager.GetVexoTickets();
}

public sealed class GetNumberOfBoughtBadges : BaseVariableNode
{
    [Output]
    int badges => Data.db.CurrentBadges.Count;
}

/// <summary>The lowest price of any badge, owned or not.</summary>
public sealed class GetCheapestBadge : BaseVariableNode
{
    [Output]
    int badgePrice => Data.db.Badges.Fill().Select(badge => badge.price).DefaultIfEmpty(int.MaxValue).Min();
}

public sealed class GetBoughtBadges : BaseVariableNode
{
    [Output]
    List<CurrentBadges> badges => Data.db.CurrentBadges.FillData();
}

/// <summary>What the player holds in their hands.</summary>
public sealed class EquippedItemValueNode : BaseVariableNode
{
    [Output]
    ItemID? value => PlayerManager.get.EquippedItem?.id;
}

/// <summary>Who lives with the player.</summary>
public sealed class ClipcasterCompanionIDValueNode : BaseVariableNode
{
    [Output]
    ClipcasterID value => Data.saveGame.home_companion;
}

public sealed class GetNumberOfNPCsWithRelation : BaseVariableNode
{
    [Authored]
    SocialRelationLevel relation;

    [Authored]
    bool higherRelationToo;

    [Output]
    int numberOFNPCs =>
        Data.relations.GetContactsList().Count(contact => higherRelationToo ? contact.relation_level >= relation : contact.relation_level == relation);
}

/// <summary>The figures of a channel: that of a character, that at a place of the ranking, or the best of the made-up rivals.</summary>
public sealed class ChannelStatusNode : BaseVariableNode
{
    /// <summary>The place in the ranking, from 0. When a channel is looked up by its owner, a link here gives the owner's number.</summary>
    readonly InPort<float> channelRank = new();

    [Authored]
    ChannelCondition getBy;

    [Authored]
    ClipcasterID clipcaster;

    [Output]
    int? followers => Found?.followers;

    [Output]
    int? views => Found?.views;

    [Output]
    float? money => Found?.money;

    [Output]
    int? ranking => Found?.ranking;

    [Output]
    int? num_videos => Found?.num_videos;

    [Output]
    string? ownerName => Found?.Title;

    /// <summary>0 for a man, else 1.</summary>
    [Output]
    int? sexOwner => Found is { } channel ? (SexOf(channel) == ESex.Male ? 0 : 1) : null;

    Channel? Found =>
        getBy switch
        {
            ChannelCondition.Rank => Data.db.Channel.GetSortChannels().ElementAtOrDefault(LogicNumbers.Whole(channelRank.Value)),
            ChannelCondition.FirstTopRand => Data.db.Channel.GetSortChannels().Find(channel => channel.owner == ClipcasterID.Random),
            _ => Data.db.Channel.GetByOwner(channelRank.IsConnected ? (ClipcasterID)LogicNumbers.Whole(channelRank.Value) : clipcaster),
        };

    static ESex? SexOf(Channel channel) =>
        channel.owner == ClipcasterID.Random ? Data.db.RandomNameGenerator.GetRandomNameSex(channel.name) : Data.db.Clipcaster.GetByID(channel.owner)?.sex;
}
