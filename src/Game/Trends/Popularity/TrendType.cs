namespace Clipcaster.Game.Trends;

public enum TrendType
{
    None = 0,
    Screenplay = 1,
    Location = 2,
    MoodState = 3,
    Item = 4,
    People = 5,
    Event = 6,
    Action = 7,
    Weather = 8,
    ItemDescriptor = 9,
    Meme = 10,
}
