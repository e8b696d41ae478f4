namespace Clipcaster.Game.Core;

public readonly record struct ScreenResolution(int width, int height, int refreshRate)
{
    public static ScreenResolution Current
    {
        get
        {
            var device = GameHost.Current.Device;
            return new ScreenResolution(device.Width, device.Height, device.RefreshRate);
        }
    }
}
