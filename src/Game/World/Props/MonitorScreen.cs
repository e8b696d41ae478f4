using System.Numerics;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.World;

/// <summary>A monitor in the world. While a screen for monitors of its kind is open, its picture shows it.</summary>
public sealed class MonitorScreen : Component, IGameEventListener
{
    [Authored]
    public MonitorScreenID screenID { get; private set; }

    [Authored]
    MonitorScreenEvent started = null!,
        ended = null!;

    /// <summary>Lies over what the monitor shows otherwise; its object is active only meanwhile.</summary>
    [Authored]
    WorldPicture picture = null!;

    /// <summary>Where the camera that looks at it after publishing stands, seen from its glass.</summary>
    [Authored]
    public Vector3 cameraPositionOffset { get; private set; } = new(0.85f, 0.2f, 1.05f);

    /// <summary>That camera's field of view at first and at last, in degrees.</summary>
    [Authored]
    public float initialFOV { get; private set; } = 42;

    [Authored]
    public float finalFOV { get; private set; } = 25;

    /// <summary>The first and last field of view of the camera that then looks at the player.</summary>
    [Authored]
    public float startFOV { get; private set; } = 41;

    [Authored]
    public float endFOV { get; private set; } = 36;

    public SceneObject Glass => picture.Object;

    public static MonitorScreen? Nearest(MonitorScreenID kind, Vector3 place) =>
        GameHost
            .Current.Scenes.FindAll<MonitorScreen>()
            .Where(monitor => monitor.screenID == kind)
            .MinBy(monitor => Vector3.Distance(monitor.Object.Position, place));

    public void OnBroadcast(GameEventData data) =>
        Show(data.GetEvent() == started && data is MonitorScreenEventData { screenID: var shown } && shown == screenID);

    public string? GetObjectName() => Object.Path;

    protected override void WhenEnabled()
    {
        started.AddListener(this);
        ended.AddListener(this);
        // Shown at once if the screen is already open when the monitor is placed.
        Show(UIManager.get.OrNull()?.monitorScreens is { Picture: not null } monitors && monitors.currentScreenID == screenID);
    }

    protected override void WhenDisabled()
    {
        started.RemoveListener(this);
        ended.RemoveListener(this);
    }

    void Show(bool show)
    {
        picture.Canvas = show ? UIManager.get.monitorScreens.Picture : null;
        picture.Object.SetActive(show);
    }
}
