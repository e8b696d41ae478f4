namespace Clipcaster.Game.Npcs;

/// <summary>What the sign over somebody's head says that they have for the player.</summary>
public enum NPCTooltipIcon
{
    Meet = 0,
    Mission = 1,
    Order = 2,
    Dialog = 3,
}
