using System.Numerics;
using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Ui;

/// <summary>Shows a screen on a monitor that stands in the world. One at a time.</summary>
public sealed class UIManagerMonitorScreens
{
    FrameTask? hiding;

    [Authored]
    MonitorScreenEvent startScreenMonitorEvent = null!;

    [Authored]
    MonitorScreenEvent endScreenMonitorEvent = null!;

    /// <summary>Size of the picture that the monitors show.</summary>
    [Authored]
    Vector2 pictureSize = new(960, 540);

    public UIScreen? currentScreen { get; private set; }
    public MonitorScreenID currentScreenID { get; private set; }

    /// <summary>The canvas whose picture the monitors show, while there is one.</summary>
    public Canvas? Picture => currentScreen.OrNull()?.Get<Canvas>();

    /// <param name="delayHide">Seconds after which it goes by itself; 0 for never.</param>
    public UIScreen? ShowScreen(Template? uiScreen, MonitorScreenID screenID, int extraID, float delayHide)
    {
        if (currentScreen.Exists())
            HideScreen();
        if (uiScreen?.Instantiate<UIScreen>() is not { } screen)
            return null;
        currentScreen = screen;
        currentScreenID = screenID;
        if (screen.Get<Canvas>() is { } canvas)
            canvas.PictureSize = pictureSize;
        screen.SetExtraID(extraID);
        startScreenMonitorEvent.Broadcast(new MonitorScreenEventData { screenID = screenID, extraID = extraID });
        if (delayHide > 0)
            hiding = QuorelController.Instance.Run(HideLater(delayHide));
        return screen;
    }

    public void HideScreen()
    {
        // This screen's timer would otherwise hide the next screen.
        hiding?.Stop();
        hiding = null;
        endScreenMonitorEvent.Broadcast(new MonitorScreenEventData { screenID = currentScreenID });
        currentScreen.OrNull()?.Object.Destroy();
        currentScreen = null;
    }

    IEnumerator<Wait?> HideLater(float seconds)
    {
        yield return Wait.Seconds(seconds);
        HideScreen();
    }
}
