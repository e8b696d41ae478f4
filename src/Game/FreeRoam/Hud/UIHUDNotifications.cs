using Clipcaster.Engine.Interface;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.FreeRoam;

/// <summary>What people write to the player, with the sender's face and name.</summary>
public sealed class UIHUDNotifications : UIHUDCardQueue
{
    /// <summary>Seconds to notice it, before the reading begins.</summary>
    const float BASE_DURATION = 3;

    readonly ReadingTime reading = new()
    {
        TextSpeed = 0.1f,
        Shortest = 2,
        Longest = 10,
    };

    [Authored]
    Label _name = null!,
        _text = null!;

    [Authored]
    Picture face = null!;

    /// <summary>On some mornings everybody has something to say, and nobody can read two bubbles at once.</summary>
    protected override bool IsQuiet => !UITalkingPopup.IsSpeaking && DroneNotificationsListener.Current is not { IsSpeaking: true };

    protected override float? Fill(Notification notification)
    {
        if (string.IsNullOrWhiteSpace(notification.text))
            return null;
        _text.Text = MessageNews.Of(notification).Words;
        _name.Text = LocaleManager.getLiteral(DataManager.get.db.Clipcaster.GetClipcasterName(notification.owner, notification.id));
        face.Sprite = IconsManager.get.GetClipcasterIcon(notification.owner, face, notification.id);
        return BASE_DURATION + reading.Of(_text.Text);
    }
}
