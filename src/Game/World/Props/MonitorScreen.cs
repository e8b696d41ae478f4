using Clipcaster.Engine.Interface;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.World;

/// <summary>A monitor in the world. While a screen for monitors of its kind is open, its picture shows it.</summary>
public sealed class MonitorScreen : Component, IGameEventListener
{
    [Authored]
    MonitorScreenID screenID;

    [Authored]
    MonitorScreenEvent? started,
        ended;

    /// <summary>Lies over what the monitor shows otherwise; its object is active only meanwhile.</summary>
    [Authored]
    WorldPicture? picture;

    public void OnBroadcast(GameEventData data) =>
        Show(data.GetEvent() == started && data is MonitorScreenEventData { screenID: var shown } && shown == screenID);

    public string? GetObjectName() => Object.Path;

    protected override void WhenEnabled()
    {
        started?.AddListener(this);
        ended?.AddListener(this);
        // It may have been put here while the screen was open.
        Show(UIManager.get.OrNull()?.monitorScreens is { Picture: not null } monitors && monitors.currentScreenID == screenID);
    }

    protected override void WhenDisabled()
    {
        started?.RemoveListener(this);
        ended?.RemoveListener(this);
    }

    void Show(bool show)
    {
        if (picture == null)
            return;
        picture.Canvas = show ? UIManager.get.monitorScreens.Picture : null;
        picture.Object.SetActive(show);
    }
}
