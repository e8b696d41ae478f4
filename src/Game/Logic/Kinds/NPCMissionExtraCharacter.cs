using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Logic;

/// <summary>Somebody whom a mission sends the player to, with empty hands or with a thing.</summary>
public sealed class NPCMissionExtraCharacter
{
    [Authored]
    public ClipcasterID npc;

    [Authored]
    public DialogueGraph? extraDialogue;

    /// <summary>What the player must hold to hear it.</summary>
    [Authored]
    public ItemID? questItem;

    /// <summary>Whether the mission counts them among those who must be talked to.</summary>
    [Authored]
    public bool required = true;

    /// <summary>Whether the dialogue is repeated at every talk.</summary>
    [Authored]
    public bool reusable;

    public bool viewed { get; set; }

    public bool IsAvailable => reusable || !viewed;

    public bool Wants(ItemID? item) => (questItem?.ToString() ?? "") == (item?.ToString() ?? "");

    public bool IsRecordedBy(MissionStateParams row) => row.clipcaster == npc && row.item_id == extraDialogue?.Name;
}
