using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>What the editor tells the player: the keys that work now, the next thing to improve, and the story's lessons.</summary>
public sealed partial class UIEditorVideo : IGameEventListener
{
    const float LessonPause = 0.5f;

    [Provides]
    static readonly GlobalVars restrictionLesson = new("intro_clip_restriction_presented");

    /// <summary>Whether some move would still raise the score.</summary>
    [Provides]
    static readonly GlobalVars editCouldGain = new("edit_could_gain");

    /// <summary>The hints for the card in focus, for going back, and for publishing.</summary>
    [Authored]
    UICommonShortcuts clipShortcuts = null!,
        m_shortcuts = null!,
        mainShortcuts = null!;

    [Authored]
    Label advice = null!;

    /// <summary>
    /// If set, an edit below the top rating is not published at once: this tells the remaining render points, and a
    /// lesson answers with one of the next two.
    /// </summary>
    [Authored]
    IntEvent? onPublishButtonPressed;

    [Authored]
    GenericEvent? onPublishConfirmed,
        onEndEditTutorial;

    /// <summary>The score for which a whole new cut was advised last.</summary>
    int scoreToBeat = -1;

    /// <summary>The drone is about to explain a clip's mark; a second quick click must not run past it.</summary>
    bool clipRestrictionDronTutorial;

    public void OnPublishVideo()
    {
        if (onPublishButtonPressed != null && m_timelinePanel.Rating < Video.TopRating)
            onPublishButtonPressed.Broadcast(new IntEventData(VideoData.RemainingRenderPoints));
        else
            ReallyPublish();
    }

    public void OnBroadcast(GameEventData data)
    {
        if (data.GetEvent() == onPublishConfirmed)
            ReallyPublish();
        else
            Focus(selected);
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        onPublishConfirmed?.AddListener(this);
        onEndEditTutorial?.AddListener(this);
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        onPublishConfirmed?.RemoveListener(this);
        onEndEditTutorial?.RemoveListener(this);
    }

    void WarnOfRestriction(VideoClip clip)
    {
        if (!clip.CostsThePay)
            return;
        (clip.state == VideoClipState.Copyright ? onCopyrightClipAdded : onNotMonetizableClipAdded)?.Broadcast();
        if (restrictionLesson.IsSet)
            Run(PauseForLesson());

        IEnumerator<Wait?> PauseForLesson()
        {
            clipRestrictionDronTutorial = true;
            yield return Wait.RealSeconds(LessonPause);
            clipRestrictionDronTutorial = false;
            DataManager.get.db.Variable.SetVariable(restrictionLesson, 0);
        }
    }

    void ShowShortcuts()
    {
        var keys = InputManager.inputs.UI;
        var card = IsOpenedEffectsPanel || IsDragging ? null : selected.OrNull();
        bool isResting = card is { IsOnTimeline: true } && !IsMovingVideoClip;
        string mainAction =
            IsMovingVideoClip ? "_ui_videoeditor_put_down"
            : isResting ? "_ui_videoeditor_move"
            : "_ui_videoeditor_add";

        Offer(clipShortcuts, card != null, keys.ButtonsSubmit, mainAction, () => SelectClip(selected!));
        Offer(clipShortcuts, isResting, keys.AlternateButton2, "_ui_videoeditor_remove", () => RemoveClip(selected!.VideoClip));
        Offer(clipShortcuts, isResting && HasEffectsYet, keys.RightShoulder, "_ui_videoeditor_edit", OpenEffectsPanel);
        Offer(m_shortcuts, true, keys.Cancel, "_ui_shortcuts_back", Cancel);
        Offer(
            mainShortcuts,
            card != null && !IsMovingVideoClip && VideoData.UsedClips.Count > 0,
            keys.AlternateButton1,
            "_ui_videoeditor_publish",
            OnPublishVideo
        );

        static void Offer(UICommonShortcuts bar, bool isPossible, InputAction key, string label, Action action)
        {
            if (isPossible)
                bar.ShowShortcut(key, label, action, updateButtonOrder: false);
            else
                bar.HideShortcut(key);
        }
    }

    /// <summary>Names the one thing that would help the edit most.</summary>
    void ShowAdvice()
    {
        var found = new EditAdvice(VideoData, HasEffectsYet, scoreToBeat);
        bool areEffectsNew = HasEffectsYet && DataManager.get.db.Variable.GetVariable(GameStateVideoEditor.EffectsKnown) == 0;
        string subject =
            IsMovingVideoClip ? "moving"
            : IsOpenedEffectsPanel ? "trying"
            : found.Find(m_timelinePanel.Rating == Video.TopRating, areEffectsNew);
        if (subject == "afresh")
            scoreToBeat = found.ScoreToBeat;
        DataManager.get.db.Variable.SetVariable(editCouldGain, found.CouldGain(subject) ? 1 : 0);
        advice.Text = LocaleManager.getLiteral(
            "_ui_videoeditor_advice_" + subject,
            LocaleManager.formatNumber(found.Connected),
            LocaleManager.formatNumber(found.Connected + 1),
            LocaleManager.formatNumber(found.Hindrance + 1),
            LocaleManager.formatNumber(found.Best.Score),
            LocaleManager.formatNumber(found.Best.Clips)
        );
    }
}
