/*
 * Keys the SocialInteractions table of points and limits; a present is applied twice, as
 * GiftAction and as its grade.
 */
namespace Clipcaster.Game.Npcs;

public enum SocialInteraction
{
    None = 0,
    Talk = 1,
    GiftAction = 2,
    TagOnShotlyn = 3,
    GiftDetest = 4,
    GiftDislike = 5,
    GiftNeutral = 6,
    GiftLike = 7,
    GiftAwesome = 8,
    CompleteMission = 9,
    GiftEvent = 10,
    Kiss = 11,
    CompleteOrder = 12,
}
