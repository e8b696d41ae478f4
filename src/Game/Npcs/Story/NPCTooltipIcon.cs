namespace Clipcaster.Game.Npcs;

public enum NPCTooltipIcon
{
    Meet = 0,
    Mission = 1,
    Order = 2,
    Dialog = 3,
}
