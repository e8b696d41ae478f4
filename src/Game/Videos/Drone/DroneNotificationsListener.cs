using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>Has the drone say what the player is to hear, in a bubble above it.</summary>
public sealed class DroneNotificationsListener : Component, INotificationWidget
{
    /// <summary>What flies, over the ground on which the drone finds its way.</summary>
    [Authored]
    SceneObject speaker = null!;

    UIWorldTooltipsText? tooltip;

    /// <summary>That of the player's drone, where it is there.</summary>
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
                NotificationManager.get.RemoveNotification(notification, removedCallback: false);
                onComplete();
            }
        );
    }

    /// <summary>A scene is no place for the remark that it has cut into.</summary>
    protected override void EachFrame()
    {
        if (tooltip.Exists() && GameStateManager.get.IsInHeartScene)
            tooltip.Hide();
    }

    protected override void WhenDisabled() => tooltip.OrNull()?.Hide();
}
