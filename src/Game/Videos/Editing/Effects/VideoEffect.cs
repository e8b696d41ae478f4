namespace Clipcaster.Game.Videos;

[Flags]
public enum VideoEffect
{
    Postpro = 1,
    OutBumper = 2,
    InBumper = 4,
    Wipe = 8,
    Copyright = 16,
    Corrupt = 32,
}
