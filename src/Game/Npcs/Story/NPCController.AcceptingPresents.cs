using Clipcaster.Game.Characters;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Items;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Npcs;

/// <summary>Being handed what the player holds. How many a day, and what they are worth, stands in tables/SocialInteractions.tsv.</summary>
public abstract partial class NPCController
{
    const float ThanksTake = 2.5f;

    /// <summary>What they say to a present. A kind without a line of its own takes that of the nearest.</summary>
    [Authored]
    LocaleKey giftLoved = new(),
        giftLiked = new(),
        giftNeutral = new(),
        giftDisliked = new();

    [Authored]
    Dictionary<GiftLevel, DialogueEmotion> giftEmotions = [];

    static Item? Held => PlayerManager.get.EquippedItem;

    /// <summary>Hands them what the player holds, if anything.</summary>
    public void GiveWhatIsHeld()
    {
        if (Held is { } item)
            Give(item);
    }

    void Give(Item item)
    {
        var (missions, data) = (MissionManager.get, DataManager.get);
        if (item.id == data.relations.key_item_delivery_mission)
        {
            if (missions.IsThisDeliveryForMe(ClipcasterId))
                Take(item, Deliver);
            else
                Refuse(NPCTexts.NotTheirParcel);
            return;
        }

        var needing = missions.ItemRequiredByNPC(item.id);
        if (IsExpecting(item.id))
            Approach(() => TalkAbout(item));
        else if (item.id == data.network.collaboratorBadge)
            ConsiderJob(item);
        else if (needing != ClipcasterID.None && needing != ClipcasterId)
            Refuse(NPCTexts.PromisedToAnother);
        else if (!item.Data.CanGiveIt(ClipcasterId))
            Refuse(NPCTexts.NoGift);
        else if (Row.CanInteract(SocialInteraction.GiftAction) is not InteractionAvailability.Available and var limit)
            Refuse(limit == InteractionAvailability.DayComplete ? NPCTexts.EnoughForToday : NPCTexts.EnoughForThisWeek);
        else
            Take(item, Thank);
    }

    void Take(Item item, Action<Item> then) => Approach(() => PlayerManager.get.CharacterBase!.GiftItem(ClipcasterId, () => then(item)));

    void TalkAbout(Item item)
    {
        PlayerManager.get.UnEquipItem();
        GameStateDialogue.LaunchDialogue(MissionManager.get.IsThereADialogueForMe(ClipcasterId, item.id), ClipcasterId, applyTalk: true);
    }

    /// <summary>The player keeps the badge unless it hires somebody.</summary>
    void ConsiderJob(Item badge)
    {
        var network = DataManager.get.network;
        if (network.GetRefusal(ClipcasterId) is { } refusal)
            Approach(() => GameStateDialogue.LaunchDialogue(refusal, ClipcasterId));
        else
            Take(badge, Join);

        void Join(Item taken)
        {
            if (!network.AddCollaborator(ClipcasterId))
                return;
            DataManager.get.inventory.RemoveAnyItem(taken.id, InventorySpace.Bag, 1);
            GameStateDialogue.LaunchDialogue(network.DialogueAddCollaborator, ClipcasterId);
        }
    }

    void Deliver(Item parcel)
    {
        DataManager.get.inventory.RemoveAnyItem(parcel.id, InventorySpace.Bag, 1);
        DataManager.get.inventory.ItemDelivered(ClipcasterId, parcel);
    }

    void Thank(Item gift)
    {
        var data = DataManager.get;
        if (!data.inventory.RemoveItemByGifting(gift, InventorySpace.Bag, ClipcasterId, 1))
            return;
        data.inventory.ItemGifted(ClipcasterId, gift);
        var taste = data.relations.ReceiveGift(Row, gift.id);
        var line = taste switch
        {
            GiftLevel.Awesome => giftLoved,
            GiftLevel.Like or GiftLevel.Event => giftLiked,
            GiftLevel.Dislike or GiftLevel.Detest => giftDisliked,
            _ => giftNeutral,
        };
        Hold();
        CharBase.PlayEmotion(giftEmotions.GetValueOrDefault(taste), ThanksTake, 0, null);
        Say(LocaleKey.Parse(Wordings.Next(line.key)));

        // The hints would cover what they say.
        SetNPCInteractability(false);
        CallLater(ThanksTake, () => SetNPCInteractability(!CharBase.IsHiding));
    }

    static void Refuse(LocaleKey reason) => NotificationManager.get.AddError(reason.key);
}
