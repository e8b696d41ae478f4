using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>Fills the trend panel beside it with what people talk about today.</summary>
public sealed class UIFreshvidTrends : Component
{
    [Authored]
    int limit = 10;

    protected override void WhenEnabled() => Get<UICommonTrendingPanel>()!.AddActiveTrens(limit);
}
