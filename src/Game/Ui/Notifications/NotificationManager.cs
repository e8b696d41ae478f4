using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Ui;

/// <summary>
/// The mailbox for what happened and the player has not seen yet: one queue per kind, kept in the save. It shows
/// nothing itself; whoever shows a message takes it out.
/// </summary>
public class NotificationManager : ManagerSingleton<NotificationManager>
{
    readonly Dictionary<NotificationQueueType, List<Notification>> _cache = [];

    [Authored]
    NotificationEvent _eventNotification = null!;

    /// <summary>Announces what comes and goes, to the extent that callers ask for it.</summary>
    public NotificationEvent? Event => _eventNotification;

    static NotificationDAO Table => DataManager.get.db.Notification;

    protected override void InitializeImpl(Action? _onFinished)
    {
        // "You have met" notifications are dropped when a game is loaded.
        Table.DeleteData(row =>
            row.notification_queue == NotificationQueueType.FriendRelationLevelChanged && FriendshipNews.Of(row).LevelBefore == SocialRelationLevel.Unknown
        );
        _cache.Clear();
        foreach (var type in Enum.GetValues<NotificationQueueType>())
            _cache[type] = [];
        foreach (var row in Table.Fill().OrderBy(row => row.id))
            if (_cache.TryGetValue(row.notification_queue, out var queue))
                queue.Add(row);
        RemoveNotificationQueue(NotificationQueueType.GameError, null, removedCallback: false);
        _onFinished?.Invoke();
    }

    public override void OnUpdate(float deltaTime)
    {
        base.OnUpdate(deltaTime);
        float now = TimeManager.get.Time.Value;
        foreach (var (_, queue) in _cache)
            // Listeners may remove other notifications, so the index is clamped after each.
            for (int i = queue.Count - 1; i >= 0; i = Math.Min(i, queue.Count) - 1)
                if (IsExpired(queue[i], now))
                    RemoveNotification(queue[i], removedCallback: true);
    }

    /// <summary>Queues and saves it; false when it is queued already.</summary>
    public virtual bool AddNotification(Notification? notification, bool addedCallback)
    {
        if (notification == null)
        {
            Log.Error("Notification cannot be null to be added", this);
            return false;
        }
        var queue = _cache[notification.notification_queue];
        if (IsQueued(notification))
            return false;
        queue.Add(notification);
        Table.Save(notification);
        if (addedCallback)
            BroadcastEvent(notification, true);
        return true;
    }

    /// <summary>Tells the player why something did not work, for a game day at most.</summary>
    public void AddError(string localeKey) => AddToast(localeKey, isNotice: false);

    /// <summary>Tells in the same place what has been done for the player.</summary>
    /// <param name="several">The text that counts such notices, where many may follow each other within seconds.</param>
    public void AddNotice(string localeKey, string several = "") => AddToast(localeKey, isNotice: true, several);

    /// <summary>The drone says one of a text's wordings, within some game hours.</summary>
    /// <param name="mark">The variable by which the caller knows that it has been said.</param>
    public void AddDroneRemark(string localeKey, DroneMoment moment = DroneMoment.AnyTime, string mark = "") => Add(Remark(localeKey, moment, mark));

    /// <summary>The drone helps with the present step of a mission, unless the player is faster.</summary>
    public void AddDroneClue(string localeKey, Logic.MissionLogic mission)
    {
        var clue = Remark(localeKey, DroneMoment.AnyTime, mark: "").ToNotification();
        clue.BelongTo(mission);
        AddNotification(clue, addedCallback: true);
    }

    /// <summary>Shows what somebody writes to the player, within a game day.</summary>
    /// <param name="parameters">Up to three, which may be keys as well.</param>
    public void AddMessage(ClipcasterID sender, string localeKey, params IReadOnlyList<string> parameters) => AddMessageFor(1, sender, localeKey, parameters);

    /// <summary>Shows what somebody writes to the player, if it can be shown within so many game days.</summary>
    /// <inheritdoc cref="AddMessage"/>
    public void AddMessageFor(float days, ClipcasterID sender, string localeKey, params IReadOnlyList<string> parameters) =>
        Add(new MessageNews(sender, localeKey, parameters, TimeManager.get.Time.Value + days));

    /// <summary>Names and shows what the player was handed or has unpacked.</summary>
    /// <param name="text">Takes the name of the item.</param>
    public void AddItemNews(ItemID item, string text = "_ui_hud_new_item") =>
        Add(new ToastNews(LocaleManager.getLiteral(text, item.Locale), IsNotice: true, "", TimeManager.get.Time.Value + 1, item.ToString()));

    /// <summary>Queues a message about this, and announces it.</summary>
    public void Add(INews news) => AddNotification(news.ToNotification(), addedCallback: true);

    /// <summary>Counts something new on the tile of the phone's app with this state, for a game day at most.</summary>
    public void AddAppBadge(StateName app) =>
        // A game that is loading has no clock yet.
        Add(new AppNews(app, TimeManager.get.Time.Value + 1));

    public virtual void RemoveNotification(Notification? notification, bool removedCallback)
    {
        if (notification == null)
            Log.Error("Notification cannot be null to be removed", this);
        else if (IsQueued(notification))
            Remove(notification, removedCallback);
    }

    /// <summary>The queue itself; walk a copy while removing.</summary>
    public virtual List<Notification> GetNotifications(NotificationQueueType type) => _cache[type];

    /// <summary>Removes every message of a queue, or those that match.</summary>
    public virtual void RemoveNotificationQueue(NotificationQueueType type, Func<Notification, bool>? pred, bool removedCallback)
    {
        if (!ContainsNotification(type, pred))
            return;
        foreach (var notification in _cache[type].Where(pred ?? (_ => true)).ToArray())
            Remove(notification, removedCallback);
    }

    /// <summary>Removes the first message of a queue, or the first that matches.</summary>
    public void RemoveOneNotificationOfType(NotificationQueueType type, Func<Notification, bool>? pred, bool removedCallback)
    {
        if (_cache.GetValueOrDefault(type)?.FirstOrDefault(pred ?? (_ => true)) is { } found)
            Remove(found, removedCallback);
    }

    /// <summary>Whether a message matches. Without a condition only the queue itself counts, be it empty or not.</summary>
    public bool ContainsNotification(NotificationQueueType type, Func<Notification, bool>? pred) =>
        _cache.TryGetValue(type, out var queue) && (pred == null || queue.Any(pred));

    void AddToast(string localeKey, bool isNotice, string several = "") => Add(new ToastNews(localeKey, isNotice, several, TimeManager.get.Time.Value + 1));

    static DroneNews Remark(string localeKey, DroneMoment moment, string mark) =>
        new(Wordings.Next(localeKey), moment, DroneNews.Here, mark, TimeManager.get.Time.Value + 0.2f);

    static bool IsExpired(Notification notification, float now) => (notification.expiry_date > 0 && notification.expiry_date < now) || notification.IsOutdated;

    bool IsQueued(Notification notification)
    {
        foreach (var other in _cache[notification.notification_queue])
            if (other.id == notification.id)
                return true;
        return false;
    }

    void Remove(Notification notification, bool announce)
    {
        _cache[notification.notification_queue].RemoveAll(other => other.id == notification.id);
        Table.Delete(notification);
        if (announce)
            BroadcastEvent(notification, false);
    }

    void BroadcastEvent(Notification notification, bool isActive)
    {
        _eventNotification.Broadcast(new NotificationEventData { Notification = notification, IsNotificationActive = isActive });
    }
}
