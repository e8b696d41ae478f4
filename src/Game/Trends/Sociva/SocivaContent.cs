namespace Clipcaster.Game.Trends;

public enum SocivaContent
{
    None = 0,
    Selfie = 1,
    PrivateMessage = 2,
    Promotion = 3,
}
