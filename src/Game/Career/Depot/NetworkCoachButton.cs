using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Career;

/// <summary>Calls Xavier, wherever he is. Its lamp is on while he has news or a room to offer.</summary>
public sealed class NetworkCoachButton : InteractiveContextual
{
    [Provides]
    static readonly GlobalVars hasNews = new("NetworkCoachButton_State");

    [Authored]
    NetworkCoachLogic logic = null!;

    [Authored]
    SceneObject lamp = null!;

    public void Refresh() => lamp.SetActive(hasNews.IsSet || DataManager.get.network.IsAvailableNextNetworkLevel(includeMission: true));

    protected override void InitImpl()
    {
        base.InitImpl();
        logic.RunFor(Object);
        Refresh();
    }

    protected override void Execute()
    {
        logic.DisableAlertOnButton();
        GameStateDialogue.LaunchDialogue(logic.GetDialogue(), ClipcasterID.Xavier, forceSpeaker: true, whenOver: Refresh);
    }
}
