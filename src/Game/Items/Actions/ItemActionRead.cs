using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Input;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;

namespace Clipcaster.Game.Items;

/// <summary>The item can be read, and what it says may begin a mission. The texts stand in Items/Books.xml.</summary>
public sealed class ItemActionRead : ItemActions
{
    [Authored]
    LocaleKey title = new();

    [Authored]
    LocaleKey message = new();

    [Authored, Provides]
    MissionLogic? missionToActivate;

    public void Read()
    {
        if (Item is { } item)
            DataManager.get.db.ReadItems.MarkAsRead(item.id);
        UIMessage.Show(title, message, ActivateMission);
    }

    protected override void LoadActionsImpl() => Offer("_ui_shortcuts_read", Read, input: InputManager.inputs.UI.AlternateButton1);

    void ActivateMission()
    {
        // The message also closes when the game ends.
        if (missionToActivate != null && !MissionManager.get.WasOpened(missionToActivate))
            MissionManager.get.AddMission(missionToActivate, sendNotif: true);
    }
}
