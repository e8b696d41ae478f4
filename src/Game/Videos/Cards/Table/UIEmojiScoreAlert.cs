using Clipcaster.Engine.Interface;
using SkiaSharp;

namespace Clipcaster.Game.Videos;

/// <summary>The tag beside a goal that tells what the raised card would do to it.</summary>
public sealed class UIEmojiScoreAlert : Component
{
    [Authored]
    Label text = null!;

    /// <param name="gainColour">A loss is always red.</param>
    public void SetScore(int score, SKColor gainColour)
    {
        Object.SetActive(score != 0);
        text.Text = UIMoodRow.Signed(score);
        (Get<Panel>()!.Colour, text.Colour) = score < 0 ? (Theme.CoralDeep, SKColors.White) : (gainColour, Theme.Ink);
    }
}
