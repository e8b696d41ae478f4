using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Videos;

/// <summary>One goal of a stream, with the track on which its lines rise. All of it can be pressed.</summary>
public sealed class UIStreamingLane : Component, IPointerDown
{
    const byte OpenTrack = 56;

    [Authored]
    UIEmojiScore emojiScore = null!;

    [Authored]
    Panel pulsationTrack = null!;

    Action? onPressed;

    [Authored]
    public UIStreamingPulsationZone Zone { get; private set; } = null!;

    /// <param name="goal">Without one the lane is not in play.</param>
    public void Setup(EmojiScoreState? goal, Action press)
    {
        Object.SetActive(goal != null);
        if (goal == null)
            return;
        onPressed = press;
        emojiScore.Setup(goal);
        pulsationTrack.Colour = goal.Emoji.color.WithAlpha(OpenTrack);
    }

    public void ShowHit()
    {
        Zone.ShowCorrect();
        pulsationTrack.Enabled = !emojiScore.scoreState!.IsComplete();
    }

    public void PointerPressed(PointerEvent pointer) => onPressed?.Invoke();
}
