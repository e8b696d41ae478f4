namespace Clipcaster.Game.Trends;

public enum PhotoMode
{
    QuickCapture = 0,
    ControlledCapture = 1,
}
