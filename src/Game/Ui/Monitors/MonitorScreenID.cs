/*
 * Tells which screen a monitor event is about, by fixed numbers.
 */
namespace Clipcaster.Game.Ui;

public enum MonitorScreenID
{
    PC = 0,
    Console = 1,
    AFKBar = 2,
    FestivalGaming = 3,
    VideoPostPro = 4,
}
