using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>Has the drone say what the player is to hear, in a bubble above it.</summary>
public sealed class DroneNotificationsListener : Component, INotificationWidget
{
    /// <summary>The flying model, over which the bubble stands.</summary>
    [Authored]
    SceneObject speaker = null!;

    UIWorldTooltipsText? tooltip;
    bool isBrokenOff;

    /// <summary>The listener of the player's drone; null while the drone isn't there.</summary>
    public static DroneNotificationsListener? Current => DataManager.get.drone.GetDrone()?.Get<DroneNotificationsListener>();

    public bool IsSpeaking => tooltip.Exists();

    public void ShowNotification(Notification notification, Action onComplete)
    {
        tooltip = UIManager.get.WorldTooltips?.GetWorldText(Object.Id, speaker.Position);
        if (tooltip == null)
        {
            onComplete();
            return;
        }
        tooltip.SetTooltipText(
            ClipcasterID.Drone,
            speaker,
            notification.text,
            () =>
            {
                tooltip = null;
                if (!isBrokenOff)
                    NotificationManager.get.RemoveNotification(notification, removedCallback: false);
                onComplete();
            }
        );
    }

    /// <summary>Makes room for something more urgent. The remark comes again from its beginning.</summary>
    public void BreakOff()
    {
        isBrokenOff = true;
        tooltip.OrNull()?.Hide();
        isBrokenOff = false;
    }

    /// <summary>Hides a remark as soon as a scene begins.</summary>
    protected override void EachFrame()
    {
        if (tooltip.Exists() && GameStateManager.get.IsInHeartScene)
            tooltip.Hide();
    }

    protected override void WhenDisabled() => tooltip.OrNull()?.Hide();
}
