using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Ui;
using SkiaSharp;

namespace Clipcaster.Game.Missions;

/// <summary>The card of one challenge.</summary>
public sealed class UIChallengesBox : Component
{
    const float SecondsToTurn = 0.16f;

    [Authored]
    Label title = null!,
        description = null!,
        vexoTicketsReward = null!,
        progress = null!;

    [Authored]
    Bar progressBar = null!;

    /// <summary>The note that the challenge has failed.</summary>
    [Authored]
    SceneObject completedBox = null!;

    [Authored]
    Panel topColor = null!;

    [Authored]
    Icon task = null!;

    [Authored]
    Picture iconColor = null!;

    [Authored]
    UIButtonBase deleteChallengeButton_keyboard = null!;

    public ChallengeLogic Challenge { get; private set; } = null!;

    public void Initialize(Action onFocus, Action onDiscard)
    {
        Get<UIButtonBase>()!.onEnter.AddListener(onFocus);
        deleteChallengeButton_keyboard.onClick.AddListener(onDiscard);
    }

    public void Show(ChallengeLogic challenge)
    {
        Challenge = challenge;
        var (state, goal) = (challenge.missionState!, challenge.GetGoal());
        title.Text = challenge.GetTitle();
        description.Text = challenge.GetDescription();
        vexoTicketsReward.Text = LocaleManager.formatNumber(challenge.GetVexoTicketsReward());
        progress.Text = $"{LocaleManager.formatNumber(state.value)}/{LocaleManager.formatNumber(goal)}";
        progressBar.Value = goal > 0 ? (float)state.value / goal : 0;
        completedBox.SetActive(state.complete);
        task.Glyph = challenge.icon;
        if (DataManager.get.db.ChallengeTypes.GetByID(challenge.channelType) is not { } kind)
            return;
        topColor.Colour = progressBar.Colour = task.Colour = SKColor.Parse(kind.hex_color);
        iconColor.Sprite = IconsManager.get.GetChallengeTypeSprite(kind.icon_name);
    }

    /// <summary>The card turns over. That is only for show: the new challenge counts from now.</summary>
    public void SwapFor(ChallengeLogic next)
    {
        Challenge = next;
        Object
            .ScaleTo(new Vector3(0, 1, 1), SecondsToTurn)
            .WhenDone(() =>
            {
                Show(Challenge);
                Object.ScaleTo(Vector3.One, SecondsToTurn);
            });
    }
}
