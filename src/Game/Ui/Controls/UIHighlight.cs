namespace Clipcaster.Game.Ui;

/// <summary>What a newly unlocked feature shows or hides.</summary>
public sealed class HighlightData : IChecked
{
    public const string UnicycleMounted = "monocycle_active";
    public const string UnicycleLeft = "monocycle_desactive";
    public const string Streaming = "streaming_onboarding";

    /// <summary>The text of the notification that it answers.</summary>
    [Authored]
    public string Key { get; set; } = "";

    [Authored]
    public SceneObject? Target { get; set; }

    [Authored]
    public bool Active { get; set; } = true;

    string? IChecked.FindProblem() => KnownNames.Missing("highlight", Key, [UnicycleMounted, UnicycleLeft, Streaming]);
}

/// <summary>Marks features the player has just unlocked, until it is hidden.</summary>
public sealed class UIHighlight : Component
{
    readonly List<HighlightData> _activeData = [];

    [Authored]
    HighlightData[] _data = [];

    /// <summary>Content binds this to the announcement of notifications.</summary>
    public void OnNotification(GameEventData data)
    {
        if (data is NotificationEventData { IsNotificationActive: true } announced)
            ActiveHightlight(announced.Notification);
    }

    /// <summary>Applies what the message unlocks and takes it out of its queue.</summary>
    public void ActiveHightlight(Notification? n)
    {
        if (n is not { notification_queue: NotificationQueueType.FeatureUnlocked } || FeatureNews.Of(n).Highlight is not { Length: > 0 } highlight)
            return;
        foreach (var data in _data)
        {
            if (data.Key != highlight || !data.Target.Exists())
                continue;
            data.Target.SetActive(data.Active);
            _activeData.Add(data);
            NotificationManager.get.RemoveNotification(n, removedCallback: false);
        }
    }

    protected override void WhenDisabled()
    {
        foreach (var data in _activeData)
            data.Target.OrNull()?.SetActive(false);
        _activeData.Clear();
    }
}
