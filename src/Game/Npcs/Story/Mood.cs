namespace Clipcaster.Game.Npcs;

public enum Mood
{
    None = 0,
    Happiness = 1,
    Sadness = 2,
    Disgust = 3,
    Fear = 4,
    Surprise = 5,
    Anger = 6,
}
