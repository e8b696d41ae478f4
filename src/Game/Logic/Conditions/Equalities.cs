using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Career;
using Clipcaster.Game.Channels;
using Clipcaster.Game.Items;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Logic;

public sealed class BrandCondition : SamenessCondition
{
    readonly InPort<BrandID> brandA = new(),
        brandB = new();

    protected override bool AreSame => brandA.Value == brandB.Value;
}

public sealed class ClipcasterIDCondition : SamenessCondition
{
    readonly InPort<ClipcasterID> charA = new(),
        charB = new();

    protected override bool AreSame => charA.Value == charB.Value;
}

public sealed class ItemCondition : SamenessCondition
{
    readonly InPort<ItemID> itemA = new(),
        itemB = new();

    protected override bool AreSame => (itemA.Value?.ToString() ?? "") == (itemB.Value?.ToString() ?? "");
}

public sealed class ItemTypeCondition : SamenessCondition
{
    readonly InPort<InventoryItemType> typeA = new(),
        typeB = new();

    protected override bool AreSame => typeA.Value == typeB.Value;
}

public sealed class SceneTypeCondition : SamenessCondition
{
    readonly InPort<SceneType> sceneA = new(),
        sceneB = new();

    protected override bool AreSame => sceneA.Value == sceneB.Value;
}

public sealed class ScreenplayCondition : SamenessCondition
{
    readonly InPort<Screenplay> screenplayA = new(),
        screenplayB = new();

    protected override bool AreSame => screenplayA.Value?.Name == screenplayB.Value?.Name;
}

public sealed class SocialInteractionCondition : SamenessCondition
{
    readonly InPort<SocialInteraction> interactionA = new(),
        interactionB = new();

    protected override bool AreSame => interactionA.Value == interactionB.Value;
}

public sealed class UnlockTypeCondition : SamenessCondition
{
    readonly InPort<UnlockType> typeA = new(),
        typeB = new();

    protected override bool AreSame => typeA.Value == typeB.Value;
}

public sealed class VideoStateCondition : SamenessCondition
{
    readonly InPort<VideoPublishState> stateA = new(),
        stateB = new();

    protected override bool AreSame => stateA.Value == stateB.Value;
}

public sealed class ChannelTypeConditionNode : TrueFalseCondition
{
    readonly InPort<ChannelType> channelType = new(),
        correctChannelType = new();

    protected override bool IsTrue => channelType.Value == correctChannelType.Value;
}

public sealed class OrderTypeConditionNode : TrueFalseCondition
{
    readonly InPort<OrderType> orderType = new(),
        correctOrderType = new();

    protected override bool IsTrue => orderType.Value == correctOrderType.Value;
}

public sealed class CheckIsMissionCondition : ConditionNode
{
    readonly SentencePort equal = new(),
        different = new();

    readonly InPort<MissionLogic> missionA = new(),
        missionB = new();

    protected override SentencePort Choose() => missionA.Value?.Name == missionB.Value?.Name ? equal : different;
}

public sealed class CompareTrendsCondition : ConditionNode
{
    readonly SentencePort equal = new(),
        notEqual = new();

    readonly InPort<TrendName> trend1 = new(),
        trend2 = new();

    protected override SentencePort Choose() => trend1.Value == trend2.Value ? equal : notEqual;
}

public sealed class EqualSocialRelationCondition : ConditionNode
{
    readonly SentencePort equal = new(),
        different = new();

    readonly InPort<SocialRelationLevel> socialA = new(),
        socialB = new();

    protected override SentencePort Choose() => socialA.Value == socialB.Value ? equal : different;
}
