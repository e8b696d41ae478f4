using Clipcaster.Engine.Interface;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Videos;

/// <summary>A workbench that works on a project by itself: free, then busy for a while, then waiting to hand it back.</summary>
public abstract class WorkbenchEditProgress : Component, IGameEventListener
{
    /// <summary>The bar and the sign of a finished edit float here.</summary>
    [Authored]
    SceneObject tooltipPos = null!;

    [Authored]
    VideoStatusChangedEvent videoChangedEvent = null!;

    [Authored]
    TimeEvent timeEvent = null!;

    [Authored]
    InteractiveContextual interact = null!;

    [Authored]
    LocaleKey openLoc = new(),
        cancelLoc = new(),
        applyLoc = new();

    [Authored]
    Sprite completedProjectSprite = null!;

    UIWorldTooltipsSlider? tooltipSlider;
    UIWorldTooltipsIcon? tooltipCompleted;
    int IdInv = -1;

    /// <summary>Whether the workbench has a project. It can't be moved or put away then.</summary>
    public bool IsBusy => Project != null;

    protected abstract StateName gameStateSelectProject { get; }

    Video? Project => DataManager.get.db.Video.First(video => video.IsAtWorkbench && video.id_edit_work == IdInv);

    /// <param name="idInv">The workbench's row in the inventory, by which a project knows it.</param>
    public void Init(int idInv)
    {
        IdInv = idInv;
        videoChangedEvent.AddListener(this);
        timeEvent.AddListener(this);
        UpdateState();
    }

    /// <summary>Chooses a project, cancels the one being edited, or collects the finished one.</summary>
    public void Interact()
    {
        PublishingStates.DataOf<UIDronMemoryData>(gameStateSelectProject).IdInv = IdInv;
        if (Project is not { } video)
        {
            GameStateManager.get.ChangeGameState(gameStateSelectProject);
            return;
        }
        bool isDone = IsDone(video);
        video.LeaveWorkbench();
        UpdateState();
        if (isDone)
            EnterApplyState(video);
        else
            GetUp();
    }

    public void OnBroadcast(GameEventData data) => UpdateState();

    protected static void GetUp()
    {
        if (GameStateManager.get.currentState is GameStateIdle)
            PlayerManager.get.RestoreFromPosAnchorToWalking();
        else
            GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
    }

    protected abstract void EnterApplyState(Video video);

    protected override void WhenDestroyed()
    {
        videoChangedEvent.RemoveListener(this);
        timeEvent.RemoveListener(this);
        HideTooltips();
    }

    static bool IsDone(Video video) => video.state is VideoPublishState.EditAudioEnd or VideoPublishState.EditVideoEnd;

    void UpdateState()
    {
        var video = Project;
        interact.SetLabel(
            video == null ? openLoc
            : IsDone(video) ? applyLoc
            : cancelLoc
        );
        HideTooltips(keepSlider: video != null && !IsDone(video), keepSign: video != null && IsDone(video));
        // Asking for a tooltip would bring them all back over an open screen.
        if (video == null || UIManager.get is not { currentScreen: null, WorldTooltips: { } tooltips })
            return;
        if (IsDone(video))
        {
            tooltipCompleted = tooltips.GetWorldIcon(Object.Id, tooltipPos.Position);
            tooltipCompleted?.SetTooltipIcon(tooltipPos, completedProjectSprite, autoHide: false);
            return;
        }
        tooltipSlider = tooltips.GetWorldSlider(Object.Id, tooltipPos.Position);
        tooltipSlider?.Object.SetActive(true);
        tooltipSlider?.ShowProgress(video.start_edit_time, video.end_edit_time);
        tooltipSlider?.UpdateProgress(TimeManager.get.Time.Value);
    }

    void HideTooltips(bool keepSlider = false, bool keepSign = false)
    {
        if (!keepSlider)
            tooltipSlider.OrNull()?.Object.SetActive(false);
        if (!keepSign)
            tooltipCompleted.OrNull()?.Object.SetActive(false);
    }
}
