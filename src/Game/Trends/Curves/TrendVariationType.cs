namespace Clipcaster.Game.Trends;

public enum TrendVariationType
{
    Calendar = 0,
    Random = 1,
    Progress = 2,
}
