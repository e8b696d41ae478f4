using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Career;

/// <summary>Hangs in the Depot after each new room, until the player cuts it.</summary>
public sealed class OpeningRibbon : QuorelInitializer
{
    [Authored]
    SceneObject ribbon = null!;

    [Authored]
    DialogueGraph speech = null!;

    public void Cut()
    {
        DataManager.get.db.Variable.SetVariable(DepotVariables.ConstructionComplete, 0);
        GameStateDialogue.LaunchDialogue(speech, ClipcasterID.you);
        ribbon.SetActive(false);
    }

    protected override void InitImpl() => ribbon.SetActive(DepotVariables.ConstructionComplete.IsSet);
}
