using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Videos;

/// <summary>What the audience wants, as a sentence and as moods, and the time left to answer.</summary>
public sealed class UIReactionEvent : Component
{
    const string Blank = "_________";

    /// <summary>The last seconds of the countdown, which tick.</summary>
    const int TickingSeconds = 3;

    [Authored]
    Entrance panel = null!;

    [Authored]
    Picture icon = null!;

    [Authored]
    Label audience = null!;

    [Authored]
    Label message = null!;

    /// <summary>Stands in place of the audience's mood to warn of a clip that others will claim, or that may leave the video unpaid.</summary>
    [Authored]
    Label warning = null!;

    [Authored]
    UIMoodRow demands = null!;

    [Authored]
    Bar countdownBar = null!;

    [Authored]
    Label countdownText = null!;

    string currentKey = "";
    float reactionTime;
    bool isCounting;

    public float TimeLeft { get; private set; }
    public bool IsTimeUp => TimeLeft <= 0;

    /// <summary>Whether the player is at another window.</summary>
    public bool IsPlayerAway { get; private set; }

    /// <summary>It waits for a player who has gone to another window, reads a question or a lesson, or has yet to publish anything.</summary>
    bool IsAudiencePatient => IsPlayerAway || UIManager.get.popups.IsAsking || UITalkingPopup.IsSpeaking || !Gates.FirstVideoEdited.IsSet;

    public void StartEvent(ReactionEvent reactionEvent, List<EmojiAmountOp> counted, float seconds)
    {
        currentKey = Wordings.Next(reactionEvent.reactionName.key);
        TimeLeft = reactionTime = seconds;
        icon.Sprite = reactionEvent.icon;
        audience.Text = reactionEvent.audience.locale;
        warning.Text = reactionEvent.eventFlag switch
        {
            ReactionEventFlag.Copyright => LocaleManager.getLiteral("_ui_vod_warning_copyright"),
            ReactionEventFlag.NoMonetizable => LocaleManager.getLiteral("_ui_vod_warning_unpaid"),
            _ => "",
        };
        audience.Object.SetActive(warning.Text == "");
        demands.ShowDemands(counted);
        OnReactionFocus(null);
        ShowTime();
        panel.Object.SetActive(true);
        SoundManager.get.PlaySound("vod_event");
    }

    public void StartCountdown() => isCounting = true;

    public void StopCountdown() => isCounting = false;

    public void EndEvent()
    {
        isCounting = false;
        panel.Leave();
    }

    /// <summary>The raised card's name fills the blank. Any card does, so the sentence is a question: it must not read as advice.</summary>
    public void OnReactionFocus(ReactionState? state) =>
        message.Text = LocaleManager.getLiteral(
            currentKey,
            state != null ? $"<color=CoralDeep>{state.Reaction.reactionName.locale}</color>" : $"<color=Faded>{Blank}</color>"
        );

    protected override void WhenFocusChanged(bool focused) => IsPlayerAway = !focused;

    protected override void EachFrame()
    {
        if (!isCounting || IsAudiencePatient)
            return;
        int before = (int)MathF.Ceiling(TimeLeft);
        TimeLeft = MathF.Max(0, TimeLeft - Host.Clock.Delta);
        ShowTime();
        if (IsTimeUp)
            isCounting = false;
        else if (TimeLeft <= TickingSeconds && (int)MathF.Ceiling(TimeLeft) != before)
        {
            SoundManager.get.PlaySound("vod_tick");
            countdownText.Object.PunchScale(0.3f, new Vector3(0.3f), 2);
        }
    }

    void ShowTime()
    {
        countdownBar.Value = TimeLeft / reactionTime;
        countdownText.Text = LocaleManager.formatNumber(TimeLeft, 1);
    }
}
