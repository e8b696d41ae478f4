using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Channels;
using Clipcaster.Game.Missions;

namespace Clipcaster.Game.Logic;

/// <summary>The mission as an order; nothing for any other kind.</summary>
public sealed class MissionToOrderOperationNode : OperatorNode
{
    readonly InPort<MissionLogic> inputMissionLogic = new();

    [Output]
    OrderLogic? outputOrderLogic => inputMissionLogic.Value as OrderLogic;
}

public sealed class ExposeOrderParamsNode : OperatorNode
{
    readonly InPort<OrderLogic> order = new();

    [Output]
    MissionType? type => order.Value?.missionType;

    [Output]
    OrderType? orderType => order.Value?.orderType;

    /// <summary>The channel that the order is for; Housing if it asks for no video.</summary>
    [Output]
    ChannelType? channelType => order.Value is { } given ? (given as VideoRequestLogic)?.channelType ?? ChannelType.housing : null;
}
