namespace Clipcaster.Game.Core;

public enum TextFormat
{
    Normal = 0,
    UpperCase = 1,
    LowerCase = 2,
    Capitalize = 3,
    UpperCaseFirst = 4,
}
