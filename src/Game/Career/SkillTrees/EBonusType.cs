namespace Clipcaster.Game.Career;

public enum EBonusType
{
    Additive = 0,
    Percentage = 1,
}
