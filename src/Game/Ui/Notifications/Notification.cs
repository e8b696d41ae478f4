using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Ui;

/// <summary>A message that waits to be shown.</summary>
public sealed class Notification : DAOData<int>
{
    /// <summary>The <see cref="extra_data"/> of what is told among the refusals and is none.</summary>
    public const string Notice = "notice";

    public NotificationQueueType notification_queue { get; set; }
    public float expiry_date { get; set; }
    public string text { get; set; } = "";
    public string extra_data { get; set; } = "";
    public string param1 { get; set; } = "";
    public string param2 { get; set; } = "";
    public ClipcasterID owner { get; set; }

    /// <summary>The text that counts several notices of this kind, which are then told as one; empty where each is told by itself.</summary>
    public string Several => notification_queue == NotificationQueueType.GameError ? param1 : "";

    public bool IsNotice => extra_data == Notice;

    public bool IsRefusal => notification_queue == NotificationQueueType.GameError && !IsNotice;

    /// <summary>What somebody writes, in the language the player has now. The other texts of the row fill its places.</summary>
    public string Message => LocaleManager.getLiteral(text, [.. new[] { param1, param2, extra_data }.Select(label => LocaleManager.getLiteral(label))]);
}

public sealed class NotificationDAO(DAO db) : DAOTable<Notification, int>(db, isReadOnly: false);
