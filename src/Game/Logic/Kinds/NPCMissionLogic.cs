using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Items;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Logic;

/// <summary>A mission that somebody gives, with what they and others say about it.</summary>
public class NPCMissionLogic : MissionLogic
{
    /// <summary>Whether the giver likes the player better for it.</summary>
    [Authored]
    bool addInteractionPoints = true;

    [Authored]
    DialogueGraph? startingDialogue;

    [Authored]
    DialogueGraph? completeDialogue;

    [Authored]
    public ClipcasterID clipcasterGiver;

    /// <summary>What the giver says while it is open.</summary>
    [Authored]
    public DialogueGraph? pendingDialogue;

    /// <summary>The hint that the drone adds to that.</summary>
    [Authored]
    public LocaleKey? droneClue;

    [Authored]
    public List<NPCMissionExtraCharacter> extraDialogues = [];

    /// <summary>
    /// Where no step names a person or a place: the first still to be talked to whose required item the player has. Whoever can be met
    /// now goes before the others.
    /// </summary>
    public override ClipcasterID CurrentPerson
    {
        get
        {
            var first = ClipcasterID.None;
            if (CurrentStep is null or { npc: ClipcasterID.None, Spot: World.EMapSpot.None })
                foreach (var other in extraDialogues)
                    if (
                        other is { required: true, viewed: false }
                        && (other.Wants(null) || DataManager.get.inventory.HasItem(other.questItem!, InventorySpace.Bag))
                    )
                    {
                        if (MissionPlaces.CanBeMet(other.npc))
                            return other.npc;
                        if (first == ClipcasterID.None)
                            first = other.npc;
                    }
            return first == ClipcasterID.None ? base.CurrentPerson : first;
        }
    }

    static MissionStateParamsDAO Records => DataManager.get.db.MissionStateParams;

    /// <summary>Remembers from the save whom the player has talked to.</summary>
    public void InitMissionState()
    {
        foreach (var record in Records.All(row => row.mission_id == missionState?.id && row.value >= 1))
            if (extraDialogues.Find(extra => extra.IsRecordedBy(record)) is { } talkedTo)
                talkedTo.viewed = true;
    }

    /// <summary>What this character has to say to a player who holds this item, or nothing. It counts as said.</summary>
    public DialogueGraph? HasDialogueForMe(ClipcasterID npc, ItemID? item)
    {
        if (CurrentStep is { talk: { } words } step && step.Expects(npc, item))
            return words;
        if (extraDialogues.Find(extra => extra.IsAvailable && extra.npc == npc && extra.Wants(item)) is not { extraDialogue: { } dialogue } character)
            return null;
        int mission = missionState?.id ?? 0;
        var record =
            Records.First(row => row.mission_id == mission && character.IsRecordedBy(row))
            ?? new()
            {
                mission_id = mission,
                clipcaster = npc,
                item_id = dialogue.Name,
            };
        record.value = 1;
        Records.Save(record);
        character.viewed = true;
        return dialogue;
    }

    public bool HasRequiredItem(ItemID? item) =>
        item is not null && (GetClipcasterWhoRequiresItem(item) != ClipcasterID.None || GetNodes<ItemValueNode>().Exists(node => node.value == item));

    public ClipcasterID GetClipcasterWhoRequiresItem(ItemID item) =>
        CurrentStep?.item == item ? CurrentStep!.npc : extraDialogues.Find(extra => extra.IsAvailable && extra.Wants(item))?.npc ?? ClipcasterID.None;

    public bool HasRequiredsNotViewed() => extraDialogues.Exists(extra => extra.required && extra.IsAvailable);

    public bool ViewedAllRequiredNPCExtraCharacters() => !HasRequiredsNotViewed();

    protected override void StartLogic(bool isNew)
    {
        // What was asked for in the night is said in the morning, also to whoever comes back to it.
        if (isNew || missionState?.date_created == TimeManager.get.Time.Value)
            GameStateDialogue.LaunchWhenFree(startingDialogue, clipcasterGiver);
    }

    protected override void WhenCompleted()
    {
        var db = DataManager.get.db;
        if (db.Clipcaster.GetByID(clipcasterGiver) is { } giver && addInteractionPoints)
        {
            if (missionType == MissionType.Friendship)
            {
                db.ClipcasterHeartScene.HeartSceneViewed(clipcasterGiver, giver.relation_level);
                giver.CommitNewRelationLevel();
            }
            giver.ApplySocialInteraction(SocialInteraction.CompleteMission);
        }
        GameStateDialogue.LaunchWhenFree(completeDialogue, clipcasterGiver);
    }
}

/// <summary>A mission that a guest gives.</summary>
public sealed class TalentMissionLogic : NPCMissionLogic;
