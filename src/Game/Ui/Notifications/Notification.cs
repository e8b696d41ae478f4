using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Ui;

/// <summary>A message that waits to be shown. What its columns of text mean, each kind of <see cref="INews"/> knows.</summary>
public sealed class Notification : DAOData<int>
{
    public NotificationQueueType notification_queue { get; set; }
    public float expiry_date { get; set; }
    public string text { get; set; } = "";
    public string extra_data { get; set; } = "";
    public string param1 { get; set; } = "";
    public string param2 { get; set; } = "";
    public ClipcasterID owner { get; set; }
}

public sealed class NotificationDAO(DAO db) : DAOTable<Notification, int>(db, isReadOnly: false);
