using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.House;

/// <summary>What can be asked for at the town hall's model of the town.</summary>
public sealed class CityHallOptions : Component
{
    [Authored]
    DialogueGraph movingDialog = null!;

    public void UpgradeHome() => GameStateManager.get.ChangeGameState(HouseStates.UpgradeHome);

    public void MoveHome() => GameStateDialogue.LaunchDialogue(movingDialog, ClipcasterID.Alcaldesa, forceSpeaker: true);
}
