namespace Clipcaster.Game.Videos;

[Flags]
public enum DroneFeature
{
    Waterproof = 2,
    NightVision = 4,
    AntiFreeze = 8,
    StealthMode = 16,
    IA = 32,
    Streaming = 64,
    Idealist = 128,
    Hedonist = 256,
    Memory1 = 512,
    Memory2 = 1024,
}
