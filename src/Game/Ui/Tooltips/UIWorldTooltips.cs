using System.Numerics;

namespace Clipcaster.Game.Ui;

/// <summary>
/// What stands over things in the world: one of each kind for a thing, made when first asked for and only hidden
/// afterwards. Callers give the id of the thing's object.
/// </summary>
public sealed class UIWorldTooltips : Component
{
    readonly Dictionary<(Template, long), UIWorldTooltipsBase> _tooltips = [];

    /// <summary>The parent of the tooltips that are hidden with the HUD.</summary>
    [Authored]
    SceneObject otherTooltipsTr = null!;

    /// <summary>The parent of the tooltips that can stay while a story is told.</summary>
    [Authored]
    SceneObject validOnHSTooltipsTr = null!;

    [Authored]
    Template slider = null!,
        text = null!,
        icon = null!,
        trend = null!,
        quest = null!,
        storyUnknown = null!,
        storyOrder = null!,
        arrow = null!,
        heart = null!;

    /// <summary>Comes hidden; whoever works shows it.</summary>
    public UIWorldTooltipsSlider? GetWorldSlider(long id, Vector3 pivotWorldPoint) =>
        Get<UIWorldTooltipsSlider>(slider, otherTooltipsTr, id, pivotWorldPoint, show: false);

    public UIWorldTooltipsText? GetWorldText(long id, Vector3 pivotWorldPoint) => Get<UIWorldTooltipsText>(text, validOnHSTooltipsTr, id, pivotWorldPoint);

    public UIWorldTooltipsIcon? GetWorldIcon(long id, Vector3 pivotWorldPoint) => Get<UIWorldTooltipsIcon>(icon, validOnHSTooltipsTr, id, pivotWorldPoint);

    public UIWorldTooltipsTrend? GetWorldTrend(long id, Vector3 pivotWorldPoint) => Get<UIWorldTooltipsTrend>(trend, otherTooltipsTr, id, pivotWorldPoint);

    /// <summary>One that belongs to no thing. Whoever takes it puts it away again.</summary>
    public UIWorldTooltipsTrend SpawnTrend() => (UIWorldTooltipsTrend)SimplePool.Spawn(trend, otherTooltipsTr);

    public UIWorldTooltipsQuest? GetWorldQuestIcon(long id, Vector3 pivotWorldPoint) => Get<UIWorldTooltipsQuest>(quest, otherTooltipsTr, id, pivotWorldPoint);

    public UIWorldTooltipsStoryUnknown? GetWorldStoryUnknownIcon(long id, Vector3 pivotWorldPoint) =>
        Get<UIWorldTooltipsStoryUnknown>(storyUnknown, otherTooltipsTr, id, pivotWorldPoint);

    public UIWorldTooltipsStoryOrder? GetWorldStoryOrderIcon(long id, Vector3 pivotWorldPoint) =>
        Get<UIWorldTooltipsStoryOrder>(storyOrder, otherTooltipsTr, id, pivotWorldPoint);

    public UIWorldTooltipsArrow? GetWorldArrow(long id, Vector3 pivotWorldPoint) => Get<UIWorldTooltipsArrow>(arrow, otherTooltipsTr, id, pivotWorldPoint);

    public UIWorldTooltipsHeart? GetWorldHeart(long id, Vector3 pivotWorldPoint) => Get<UIWorldTooltipsHeart>(heart, otherTooltipsTr, id, pivotWorldPoint);

    T? Get<T>(Template? template, SceneObject parent, long id, Vector3 point, bool show = true)
        where T : UIWorldTooltipsBase
    {
        if (template == null)
            return null;
        if (!_tooltips.TryGetValue((template, id), out var tooltip))
        {
            if (template.Instantiate<T>(parent) is not { } made)
                return null;
            made.Object.SetActive(false);
            _tooltips[(template, id)] = tooltip = made;
        }
        tooltip.ChangePivot(point);
        if (show)
            tooltip.Object.SetActive(true);
        return (T)tooltip;
    }
}
