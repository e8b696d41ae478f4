namespace Clipcaster.Game.Ui;

/// <summary>A monitor in the world begins or ends to show a screen.</summary>
public sealed class MonitorScreenEvent : GameEvent<MonitorScreenEventData>;

public sealed class MonitorScreenEventData : GameEventData
{
    public MonitorScreenID screenID;

    /// <summary>What the screen is about, such as a video's id.</summary>
    public int extraID;
}
