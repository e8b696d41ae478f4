using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Ui;

/// <summary>What the player's computer can do. When it became better meanwhile, closing the widget tells so.</summary>
public sealed class UICommonRenderPoints : Component
{
    [Authored]
    Label renderPointsText = null!;

    [Authored]
    GenericEvent? upgradedPC;

    int startRenderPoints;
    int endRenderPoints;

    public void OnRenderPointsUpdated(GameEventData data) => UpdateRenderPoints();

    public void UpdateRenderPoints() => DataManager.get.inventory.UpdateRenderPoints(OnUpdateRenderPoints);

    public void GetStartRenderPoints(int renderPoints)
    {
        // Start and end begin equal, so that an upgrade from an earlier opening is not shown again.
        startRenderPoints = endRenderPoints = renderPoints;
        Show(renderPoints);
    }

    public void OnUpdateRenderPoints(int renderPoints)
    {
        endRenderPoints = renderPoints;
        Show(renderPoints);
    }

    protected override void WhenEnabled() => DataManager.get.inventory.UpdateRenderPoints(GetStartRenderPoints);

    protected override void WhenDisabled()
    {
        if (startRenderPoints < endRenderPoints)
            upgradedPC?.Broadcast();
    }

    void Show(int points)
    {
        renderPointsText.Text = LocaleManager.formatNumber(points);
    }
}
