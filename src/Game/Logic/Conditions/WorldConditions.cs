using System.Numerics;
using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Logic;

/// <summary>The player's luck of the day is the chance in a hundred.</summary>
public sealed class LuckyRollCondition : ConditionNode
{
    readonly SentencePort Luck = new(),
        NotLuck = new();

    protected override SentencePort Choose() => Data.saveGame.luck > Chance.Range(0, 100) ? Luck : NotLuck;
}

public sealed class TimeFrameCondition : ConditionNode
{
    readonly SentencePort isActive = new(),
        isInactive = new();

    /// <summary>Now, unless something is linked.</summary>
    readonly InPort<GameDateTime> time = new();

    [Authored]
    TimeFrame frame = new();

    protected override SentencePort Choose() => frame.IsActiveIn(time.IsConnected ? time.Value : Now) ? isActive : isInactive;
}

/// <summary>Whether this is what the sky shows where the player is.</summary>
public sealed class WeatherCondition : TrueFalseCondition
{
    [Authored]
    Weather weather;

    protected override bool IsTrue => WeatherManager.Overhead == weather;
}

public sealed class NotificationQueueCondition : YesNoCondition
{
    readonly InPort<Notification> notification = new();

    [Authored]
    NotificationQueueType queue;

    protected override bool IsTrue => notification.Value?.notification_queue == queue;
}

/// <summary>Whether the figure of an <see cref="NPCLogic"/> stands at a place. Without either the flow ends.</summary>
public sealed class ObjectInAnchorCondition : ConditionNode
{
    const float Near = 0.2f;

    readonly SentencePort itIs = new(),
        itIsNot = new();

    readonly InPort<WalkPointName> anchorName = new();

    protected override SentencePort? Choose()
    {
        if (Graph is not NPCLogic { NPCGo: { } figure } logic || logic.GetAnchor(anchorName.Value?.ToString() ?? "") is not { } anchor)
            return null;
        return Vector3.Distance(anchor.Position, figure.Position) < Near ? itIs : itIsNot;
    }
}

/// <summary>Whether one of the town's people can be seen in the player's place.</summary>
public sealed class PersonHereCondition : TrueFalseCondition
{
    readonly InPort<ClipcasterID> person = new();

    protected override bool IsTrue => NPCManager.get.GetStoryNPCByID(person.Value)?.CharBase.IsHiding == false;
}
