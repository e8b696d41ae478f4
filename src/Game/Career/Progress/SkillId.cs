using Clipcaster.Game.Items;

namespace Clipcaster.Game.Career;

public enum SkillId
{
    None = 0,
    Disguise = 1,
    BulletTime = 2,
    Endless = 3,
    Multishot = 4,
    NightOwl = 5,
    PokerFace = 6,
    Handyman = 7,
    Beast = 8,
    Leadership = 9,
    CoolTags = 10,
    Moderation = 11,
    Hype = 12,
    Spammer = 13,
    LiveBroadcast = 14,
    LiveBroadcast1 = 15,
    LiveBroadcast2 = 16,
    LiveBroadcast3 = 17,
    LiveBroadcast4 = 18,
    Crumbs = 19,
    Friends = 20,
    Popu = 21,
    LookAtHere = 22,
    Untouchable = 23,
    PersonalStyle = 24,
    ExpensiveClothes = 25,
    Seller = 26,
    Crush = 27,
}
