using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Videos;

/// <summary>
/// The editor: the recorded clips above, the timeline below. Every change goes into the clips' rows at once, so leaving
/// loses nothing. Pointer, keys and pad all act on the card that has the focus.
/// </summary>
public sealed partial class UIEditorVideo : UIScreen
{
    [Authored]
    Label projectName = null!;

    [Authored]
    UIEditorVideoPreviewPanel m_previewPanel = null!;

    [Authored]
    UIEditorVideoClipsPanel m_clipsPanel = null!;

    [Authored]
    UIEditorVideoTimelinePanel m_timelinePanel = null!;

    [Authored]
    UIEditorVideoEffectsPanel _effectsPanel = null!;

    [Authored]
    public UIEditorVideoAlert VideoAlert { get; private set; } = null!;

    [Authored]
    GenericEvent onEffectsPanelOpened = null!,
        onCopyrightClipAdded = null!,
        onNotMonetizableClipAdded = null!;

    /// <summary>The card that the clip actions apply to.</summary>
    UIEditorVideoClip? selected;

    public UIVideoEditorData VideoData { get; private set; } = null!;

    /// <summary>Whether a card is lifted, so that left and right move it along the timeline.</summary>
    public bool IsMovingVideoClip { get; private set; }

    public bool IsOpenedEffectsPanel => _effectsPanel.IsActivePanel;

    /// <summary>The clip whose effects are open.</summary>
    public VideoClip? EffectsClip => IsOpenedEffectsPanel ? selected?.VideoClip : null;

    static GameStateVideoEditor State => GameStateManager.get.GetGameState<GameStateVideoEditor>(PublishingStates.Editor)!;

    static bool HasEffectsYet => TimeManager.get.Time.Value >= DataManager.get.db.GameBalance.FirstDayCanEditVideoClips - 1;

    /// <summary>What a clip is worth where it lies; 0 off the timeline.</summary>
    public int GetClipScore(VideoClip clip) => clip.editor_used ? Video.GetClipScore(VideoData.UsedClips, VideoData.UsedClips.IndexOf(clip)) : 0;

    /// <summary>Puts a clip at the end of the timeline; false, with the reason shown, when it does not fit.</summary>
    public bool AddClip(VideoClip clip)
    {
        if (clip.editor_used || clipRestrictionDronTutorial)
            return false;
        string? problem =
            VideoData.RemainingRenderPoints < ClipEffects.TotalCost(clip) ? UIEditorVideoAlert.NoRenderPoints
            : VideoData.UsedClips.Count >= Video.MostClips ? UIEditorVideoAlert.TimelineFull
            : null;
        if (problem != null)
        {
            VideoAlert.ShowAlert(problem);
            return false;
        }
        Arrange([.. VideoData.UsedClips, clip]);
        WarnOfRestriction(clip);
        return true;
    }

    public void RemoveClip(VideoClip clip)
    {
        int place = clip.editor_index;
        ClipEffects.RemoveAllEffects(clip);
        Arrange([.. VideoData.UsedClips.Except([clip])]);
        Focus(m_timelinePanel.CardAt(place) ?? m_timelinePanel.CardAt(place - 1) ?? m_clipsPanel.GetUIClip(clip));
    }

    /// <summary>Shifts a clip of the timeline to another place; the others make room.</summary>
    public void MoveClip(VideoClip clip, int place)
    {
        var clips = VideoData.UsedClips;
        place = Math.Clamp(place, 0, clips.Count - 1);
        if (clips[place] == clip)
            return;
        clips.Remove(clip);
        clips.Insert(place, clip);
        Arrange(clips);
    }

    /// <summary>The main button, or a click on a recorded clip: adds it, lifts it, or sets the lifted one down.</summary>
    public void SelectClip(UIEditorVideoClip card)
    {
        if (IsOpenedEffectsPanel)
            CloseEffectsPanel();
        else if (IsMovingVideoClip)
        {
            if (card.IsOnTimeline)
                MoveClip(selected!.VideoClip, card.VideoClip.editor_index);
            SetMoving(false);
        }
        else if (card.IsOnTimeline)
        {
            Focus(card);
            SetMoving(true);
        }
        else if (AddClip(card.VideoClip))
            Focus(m_clipsPanel.GetUnusedCardAfter(card) ?? m_timelinePanel.GetUIClip(card.VideoClip));
    }

    public void OnClipFocus(UIEditorVideoClip card)
    {
        if (card != selected && !IsMovingVideoClip && !IsOpenedEffectsPanel && !IsDragging)
            Focus(card);
    }

    public void OpenEffectsPanel()
    {
        if (IsOpenedEffectsPanel || IsMovingVideoClip || selected is not { IsOnTimeline: true })
            return;
        DataManager.get.db.Variable.SetVariable(GameStateVideoEditor.EffectsKnown, 1);
        _effectsPanel.Open(selected.VideoClip);
        Refresh();
        onEffectsPanelOpened.Broadcast();
    }

    public void CloseEffectsPanel()
    {
        _effectsPanel.Close();
        Refresh();
        Focus(selected);
    }

    /// <summary>An effect came or went; one that is only tried out costs no energy.</summary>
    public void UpdateClipOnEffect(bool isChosen)
    {
        State.ConsumeEnergy |= isChosen;
        Refresh();
    }

    /// <summary>Ends whatever is going on; with nothing going on, asks whether to leave.</summary>
    public void Cancel()
    {
        if (IsDragging)
            return;
        if (IsMovingVideoClip)
            SetMoving(false);
        else if (IsOpenedEffectsPanel)
            CloseEffectsPanel();
        else
            UIManager.get.popups.Confirm("_ui_video_editor_close", OnDoCancelAction);
    }

    public void ReallyPublish()
    {
        if (VideoData.RemainingRenderPoints < 0)
        {
            VideoAlert.ShowAlert(UIEditorVideoAlert.NoRenderPoints);
            return;
        }
        if (VideoData.UsedClips is not { Count: > 0 } clips)
        {
            Log.Error("No VideoClip is active yet", this);
            return;
        }
        State.ConsumeEnergy = true;
        VideoData.FinishEdit(allConnected: Video.IsConnected(clips));
        UIPublishVideo.Open(VideoData.Video, clips, MonitorScreenID.PC);
    }

    protected override void WhenStarted()
    {
        VideoData = State.GetData<UIVideoEditorData>()!;
        projectName.Text = VideoData.Video.ScreenplayTitle;
        m_clipsPanel.Initialize(this);
        m_timelinePanel.Initialize(this);
        _effectsPanel.Initialize(this);
        Refresh();
        Focus(m_timelinePanel.CardAt(0) ?? m_clipsPanel.GetUnusedCardAfter(null));
        SetFirstSelected(selected?.Object, forceSelection_keyboard: true);
    }

    /// <summary>The hint for going back hears the key, since it means more than one thing here.</summary>
    protected override void OnCancel(InputContext context) { }

    void Arrange(List<VideoClip> clips)
    {
        State.ConsumeEnergy = true;
        VideoData.Arrange(clips);
        SoundManager.get.PlaySound("editor_add_clip");
        Refresh();
    }

    void SetMoving(bool isMoving)
    {
        IsMovingVideoClip = isMoving;
        State.ConsumeEnergy = true;
        selected!.ActiveMovement(isMoving);
        Refresh();
        Focus(selected);
    }

    void Focus(UIEditorVideoClip? card)
    {
        selected.OrNull()?.HideTools();
        selected = card;
        if (card == null)
            return;
        EventSystem.Current.Select(card.Object);
        ShowSelected();
    }

    void Refresh()
    {
        m_clipsPanel.Refresh(isOpen: !IsOpenedEffectsPanel);
        m_timelinePanel.Refresh(isOpen: !IsOpenedEffectsPanel);
        ShowSelected();
    }

    void ShowSelected()
    {
        if (selected.Exists())
        {
            m_previewPanel.UpdatePreviewClip(selected.VideoClip);
            if (selected.IsOnTimeline && !IsMovingVideoClip && !IsOpenedEffectsPanel && !IsDragging)
                selected.ShowTools(HasEffectsYet);
            else
                selected.HideTools();
        }
        ShowShortcuts();
        ShowAdvice();
    }
}
