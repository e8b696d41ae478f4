using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Items;

namespace Clipcaster.Game.Videos;

/// <summary>The player sees what the take has brought, and keeps it or not. The practice stays either way.</summary>
public sealed class GameStateCaptureVideoResults : GameStateCaptureVideoBase
{
    /// <summary>Name of the place at the computer.</summary>
    const string ComputerAnchor = "WorkbenchPC";

    [Authored]
    GameEvent? onSaveProjectEvent;

    [Authored]
    GameEvent? onDiscardProjectEvent;

    public override void OnEnterImpl()
    {
        videoData.CloseEnds();
        base.OnEnterImpl();
        RegisterListener(onSaveProjectEvent, _ => OnAccept());
        RegisterListener(onDiscardProjectEvent, _ => OnCancel());
        DataManager.get.db.ScreenplayDiscovery.IncrementNumVideos(videoData.screenplaySelected!, videoData.video.score);
        ItemResearch.Credit(videoData);
        ShowUIDron(CapturePhaseMode.CaptureResults);
    }

    public override void OnExitImpl()
    {
        base.OnExitImpl();
        RemoveListener(onSaveProjectEvent);
        RemoveListener(onDiscardProjectEvent);
    }

    /// <summary>Keeps the take as a project.</summary>
    public void OnAccept()
    {
        DataManager.get.trends.UsedDailyTrends([.. videoData.trends]);
        videoData.Save();
        if (Player.IsOnAnchor(ComputerAnchor))
            UseUpSticks();
        GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
    }

    /// <summary>What was on a stick is old news now; those of missions last.</summary>
    static void UseUpSticks()
    {
        var inventory = DataManager.get.inventory;
        foreach (var stick in inventory.GetInventoryByType(InventorySpace.WorkbenchComputer, InventoryItemType.USB))
            if (DataManager.get.db.ItemData.GetByID(stick.id_item)?.unlock != UnlockType.Mission)
                inventory.RemoveItem(stick, 1);
    }
}
