namespace Clipcaster.Game.Career;

public enum ResultCanBuySmth
{
    Unknown = 0,
    CanBuyIt = 1,
    NoMoney = 2,
    NoTalenPoints = 3,
}
