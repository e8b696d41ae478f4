namespace Clipcaster.Game.Npcs;

/// <summary>What a present does for a friendship. The table ClipcastersGift says who likes what.</summary>
public sealed partial class SocialRelationsManager
{
    /// <summary>Takes a present and answers how it was liked; the player knows that from now on.</summary>
    public GiftLevel ReceiveGift(ClipcasterRow receiver, ItemID item)
    {
        var taste = Db.ClipcastersGift.First(row => row.id_clipcaster == receiver.id && row.item == item.GetPrefID());
        var level = NPCManager.get.IsEventGift(item) ? GiftLevel.Event : taste?.level ?? GiftLevel.Neutral;
        if (level != GiftLevel.Event)
            taste?.discovered = true;
        receiver.ApplySocialInteraction(SocialInteraction.GiftAction);
        receiver.ApplySocialInteraction(
            level switch
            {
                GiftLevel.Detest => SocialInteraction.GiftDetest,
                GiftLevel.Dislike => SocialInteraction.GiftDislike,
                GiftLevel.Like => SocialInteraction.GiftLike,
                GiftLevel.Awesome => SocialInteraction.GiftAwesome,
                GiftLevel.Event => SocialInteraction.GiftEvent,
                _ => SocialInteraction.GiftNeutral,
            }
        );
        return level;
    }
}
