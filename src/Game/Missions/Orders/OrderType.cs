namespace Clipcaster.Game.Missions;

public enum OrderType
{
    None = 0,
    Promotion = 1,
    Interview = 2,
    VideoRequest = 3,
    Collabs = 4,
    Delivery = 5,
}
