namespace Clipcaster.Game.Trends;

public enum CurveSetupType
{
    WithWeekDay = 0,
    RandomizeDay = 1,
}
