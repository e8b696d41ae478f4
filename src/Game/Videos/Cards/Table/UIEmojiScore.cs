using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Particles;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Videos;

/// <summary>One goal: its mood, a bar that runs to what is collected, and what the raised card would add.</summary>
public sealed class UIEmojiScore : Component
{
    /// <summary>Seconds in which a whole bar fills.</summary>
    public const float FillTime = 1;

    [Authored]
    Picture icon = null!;

    [Authored]
    Label amountTxt = null!;

    [Authored]
    Bar bar = null!;

    [Authored]
    UIEmojiScoreAlert iconAlert = null!;

    /// <summary>Shown once the goal is reached.</summary>
    [Authored]
    SceneObject iconFilled = null!;

    [Authored]
    AreaParticles sparks = null!;

    Action? onCompleteCallback;
    Tween? filling;
    int shownAmount;

    public EmojiScoreState? scoreState { get; private set; }

    /// <param name="autofill">Begins empty and fills after the delay, for a goal that is over.</param>
    /// <param name="onComplete">Called when the bar has run full.</param>
    public void Setup(EmojiScoreState goal, bool autofill = false, float autofill_delay = 0, Action? onComplete = null)
    {
        Unsetup();
        (scoreState, onCompleteCallback) = (goal, onComplete);
        Object.SetActive(true);
        (icon.Sprite, bar.Colour) = (goal.Emoji.icon, goal.Emoji.color);
        ShowAmount(autofill ? 0 : goal.CurrentAmount);
        bar.Value = ShareOf(shownAmount);
        iconFilled.SetActive(!autofill && goal.IsComplete());
        ShowPreview(0);
        goal.OnAmountChange += OnAmountChange;
        if (autofill)
            CallLater(autofill_delay, () => OnAmountChange(goal.CurrentAmount));
    }

    public void Unsetup()
    {
        scoreState?.OnAmountChange -= OnAmountChange;
        filling?.Kill();
        CancelCalls();
        Object.SetActive(false);
    }

    /// <summary>Announces a gain or a loss.</summary>
    public void ShowPreview(int change)
    {
        if (scoreState is not { } goal)
            return;
        bar.Preview = ShareOf(change);
        iconAlert.SetScore(change, goal.Emoji.color);
    }

    protected override void WhenDestroyed() => scoreState?.OnAmountChange -= OnAmountChange;

    float ShareOf(int amount) => scoreState!.GoalAmount > 0 ? (float)amount / scoreState.GoalAmount : 0;

    void ShowAmount(int amount) => amountTxt.Text = $"{shownAmount = amount}/{scoreState!.GoalAmount}";

    void OnAmountChange(int amount)
    {
        if (amount == shownAmount)
            return;
        float share = ShareOf(amount);
        if (amount > shownAmount)
            icon.Object.PunchScale(0.45f, new Vector3(0.35f), 3);
        else
            icon.Object.ShakeRotation(0.45f, new Vector3(0, 0, 25));
        SoundManager.get.PlaySound(amount > shownAmount ? "vod_goal_up" : "vod_goal_down", pitch: 1 + share / 2);
        ShowAmount(amount);
        filling?.Kill();
        filling = Tween
            .Value(this, () => bar.Value, value => bar.Value = value, share, MathF.Abs(share - bar.Value) * FillTime)
            .Eased(Ease.Linear)
            .WhenDone(CelebrateIfFull);
    }

    void CelebrateIfFull()
    {
        if (!scoreState!.IsComplete())
            return;
        iconFilled.SetActive(true);
        sparks.Play();
        SoundManager.get.PlaySound("vod_goal_reached");
        onCompleteCallback?.Invoke();
    }
}
