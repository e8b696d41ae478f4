using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>Fills the trend panel beside it with what people talk about today.</summary>
public sealed class UIFreshvidTrends : Component
{
    [Authored]
    int limit = 10;

    [Authored]
    SceneObject noTrends = null!;

    protected override void WhenEnabled()
    {
        var panel = Get<UICommonTrendingPanel>()!;
        panel.AddActiveTrens(limit);
        noTrends.SetActive(panel.GetNumTrends() == 0);
    }
}
