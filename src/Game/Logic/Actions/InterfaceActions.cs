using System.Numerics;
using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Logic;

public sealed class PushNotification : ActionNode
{
    readonly InPort<string> Text = new(""),
        Extra_Data = new(""),
        Param1 = new(""),
        Param2 = new("");

    /// <summary>Who writes a message.</summary>
    readonly InPort<ClipcasterID> Sender = new();

    [Authored]
    NotificationQueueType QueueType;

    /// <summary>Below 1 it never expires.</summary>
    [Authored]
    int ExpiryDateInDays = -1;

    public override void ExecuteAction()
    {
        var (text, sender) = (Text.Value ?? "", Sender.Value);
        if (text == "" && QueueType == NotificationQueueType.DroneTalk)
            return;
        Log.Info($"Sent Notification {QueueType} {Text.Own} ({Graph.Name})", Graph);
        var notification = new Notification
        {
            notification_queue = QueueType,
            expiry_date = ExpiryDateInDays >= 1 ? Now.Value + ExpiryDateInDays : -1,
            text = Wordings.Next(text),
            owner = sender,
            extra_data = Extra_Data.Value ?? "",
            param1 = Param1.Value ?? "",
            param2 = Param2.Value ?? "",
        };
        if (Entry is EntryStepNode && Graph is MissionLogic mission)
            notification.BelongTo(mission);
        NotificationManager.get.AddNotification(notification, addedCallback: true);
    }
}

/// <summary>The drone remarks on something that it has never mentioned before, unless it has remarked on something today.</summary>
public sealed class DroneNoticesAction : ActionNode
{
    [Authored]
    LocaleKey text = null!;

    public override void ExecuteAction() => DroneRemarks.Notice(text);
}

/// <summary>The drone says one of the wordings of a text, in answer to what the player has just done.</summary>
public sealed class DroneSaysAction : ActionNode
{
    [Authored]
    LocaleKey text = null!;

    public override void ExecuteAction() => NotificationManager.get.AddDroneRemark(text.key, DroneMoment.Now);
}

public sealed class RemoveNotificationListType : ActionNode
{
    [Authored]
    NotificationQueueType QueueType;

    public override void ExecuteAction() => NotificationManager.get.RemoveNotificationQueue(QueueType, null, removedCallback: true);
}

/// <summary>Tells the player in the strip for errors why something does not work.</summary>
public sealed class ShowHUDMessage : ActionNode
{
    [Authored]
    LocaleKey localeMessage = new();

    public override void ExecuteAction() => NotificationManager.get.AddError(localeMessage.locale);
}

/// <summary>Points an arrow at the object of this name.</summary>
public sealed class ShowWorldTooltip : ActionNode
{
    readonly InPort<ObjectName> GameObjectName = new();

    [Authored]
    Vector3 Offset = new(0.5f, 1, 0);

    /// <summary>Tells <see cref="HideWorldTooltip"/> which arrow to remove; 0 until there is one.</summary>
    [Output]
    int WorldTooltipId;

    public override void ExecuteAction()
    {
        if (string.IsNullOrWhiteSpace(GameObjectName.Value) || GameHost.Current.Scenes.FindObject(GameObjectName.Value) is not { } target)
            return;
        WorldTooltipId = (int)target.Id;
        var arrow = UIManager.get.WorldTooltips?.GetWorldArrow(WorldTooltipId, target.Position);
        arrow?.SetTooltip(target);
        arrow?.SetTooltipOffset(Offset);
    }
}

public sealed class HideWorldTooltip : ActionNode
{
    readonly InPort<int> WorldTooltipId = new();

    public override void ExecuteAction()
    {
        if (WorldTooltipId.Value is not 0 and var id)
            UIManager.get.WorldTooltips?.GetWorldArrow(id, Vector3.Zero)?.Hide();
    }
}

public sealed class ToggleIndependentVirtualJoystick : ActionNode
{
    readonly InPort<bool> active = new();

    public override void ExecuteAction() => UIManager.get.ToggleIndependentVirtualJoystick(active.Value);
}
