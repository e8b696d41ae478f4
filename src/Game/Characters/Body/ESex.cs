namespace Clipcaster.Game.Characters;

[Flags]
public enum ESex
{
    Male = 1,
    Female = 2,
}
