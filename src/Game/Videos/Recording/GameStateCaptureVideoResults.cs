using Clipcaster.Game.FreeRoam;

namespace Clipcaster.Game.Videos;

/// <summary>The player sees what the take has brought, and keeps it or not. Its energy and hours are spent by then, and the practice stays.</summary>
public sealed class GameStateCaptureVideoResults : GameStateCaptureVideoBase
{
    [Authored]
    GameEvent onSaveProjectEvent = null!;

    [Authored]
    GameEvent onDiscardProjectEvent = null!;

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
        VideoCreationData.UseUpSticks();
        GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
    }
}
