using Clipcaster.Game.Items;

namespace Clipcaster.Game.Missions;

public enum BadgeType
{
    None = 0,
    Glutony = 1,
    Hacker = 2,
    Geek = 3,
    Gamer = 4,
    Tech = 5,
    Fashionist = 6,
    HomeLoving = 7,
    StreetVendor = 8,
    AsNew = 9,
    Cool = 10,
    Editor = 11,
    Ilusionist = 12,
    Unstoppable = 13,
    Emoji = 14,
    Friendly = 15,
    Homely = 16,
    MissionImposible = 17,
    OnRoute = 18,
    Handyman = 19,
    TwentyFourSeven = 20,
    Fitness = 21,
    Bait = 22,
    ReSell = 23,
    PartyGuy = 24,
    Informant = 25,
    Nocturnal = 26,
    ExtraLife = 27,
    Crupier = 28,
    Prime = 29,
    Fan = 30,
}
