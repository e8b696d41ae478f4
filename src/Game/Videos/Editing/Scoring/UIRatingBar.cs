using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Videos;

/// <summary>One rating from 0 to 10: its name, a bar and the number.</summary>
public sealed class UIRatingBar : Component
{
    [Authored]
    Bar bar = null!;

    [Authored]
    Label number = null!;

    /// <param name="bonus">How much of the rating was added afterwards; it shows paler.</param>
    public void Show(float rating, float bonus = 0)
    {
        bar.Value = (rating - bonus) / Video.TopRating;
        bar.Preview = bonus > 0 ? rating / Video.TopRating : 0;
        number.Text = LocaleManager.formatNumber((int)MathF.Round(rating));
    }

    public void RunTo(float rating, float seconds) => Tween.Value(this, () => 0f, shown => Show(shown), rating, seconds).Eased(Ease.OutCubic);
}
