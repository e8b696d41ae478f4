using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Channels;
using Clipcaster.Game.Missions;

namespace Clipcaster.Game.Logic;

/// <summary>How a mission stands. A branch for isComplete takes both good and bad ends.</summary>
public sealed class MissionCondition : ConditionNode
{
    readonly SentencePort isComplete = new(),
        isSuccessfully = new(),
        isFailed = new(),
        isActive = new(),
        notStarted = new();

    readonly InPort<MissionLogic> mission = new();

    protected override SentencePort Choose() =>
        Data.db.MissionState.GetLatest(mission.Value?.Name) switch
        {
            null => notStarted,
            { complete: false } => isActive,
            _ when isComplete.IsWritten || (MainPorts.Contains(isComplete) && !isSuccessfully.IsWritten && !isFailed.IsWritten) => isComplete,
            { successful: true } => isSuccessfully,
            _ => isFailed,
        };

    protected override string? FindProblem() => Needs(mission.IsWritten, "its mission");
}

/// <summary>Which kind of mission it is. Kinds without a branch of their own take the main one.</summary>
public sealed class MissionTypeCondition : ConditionNode
{
    readonly SentencePort _main = new(),
        _secondary = new(),
        _order = new(),
        _friendship = new();

    readonly InPort<MissionLogic> _missionLogic = new();

    protected override SentencePort Choose() =>
        _missionLogic.Value?.missionType switch
        {
            MissionType.Secondary => _secondary,
            MissionType.Order => _order,
            MissionType.Friendship => _friendship,
            _ => _main,
        };
}

/// <summary>Whether a mission is the very one in which this stands, not another of its name.</summary>
public sealed class IsThisMissionCondition : ConditionNode
{
    readonly SentencePort isThis = new(),
        isNotThis = new();

    readonly InPort<MissionLogic> mission = new();

    protected override SentencePort Choose() => mission.Value == Graph ? isThis : isNotThis;
}

/// <summary>Whether the player has talked to everybody whom an open mission requires.</summary>
public sealed class ViewedAllRequiredCondition : TrueFalseCondition
{
    [Authored]
    MissionLogic? mission;

    protected override bool IsTrue =>
        (MissionManager.get.GetOpenMissionByName((mission ?? Graph).Name) as NPCMissionLogic)?.ViewedAllRequiredNPCExtraCharacters() == true;
}

/// <summary>Whether an order asks for views of a video.</summary>
public sealed class IsViralOrderCondition : TrueFalseCondition
{
    readonly InPort<OrderLogic> orderLogic = new();

    protected override bool IsTrue => orderLogic.Value is VideoRequestViewsLogic { channelType: ChannelType.vidora };
}
