using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Npcs;

/// <summary>The one sign over somebody's head.</summary>
sealed class NPCMarker(SceneObject owner)
{
    (NPCTooltipIcon Kind, UIWorldTooltipsBase? Tooltip)? current;

    public UIWorldTooltipsBase? Shown => current?.Tooltip.OrNull();

    /// <param name="kind">None takes it away.</param>
    public void Show(NPCTooltipIcon? kind)
    {
        if (Shown is { Object.ActiveSelf: true } && current?.Kind == kind)
            return;
        Shown?.Hide();
        current = null;
        if (kind is not { } wanted || UIManager.get.WorldTooltips.OrNull() is not { } tooltips)
            return;
        UIWorldTooltipsBase? tooltip = wanted switch
        {
            NPCTooltipIcon.Mission => tooltips.GetWorldQuestIcon(owner.Id, owner.Position),
            NPCTooltipIcon.Order => tooltips.GetWorldStoryOrderIcon(owner.Id, owner.Position),
            _ => tooltips.GetWorldStoryUnknownIcon(owner.Id, owner.Position),
        };
        tooltip?.SetTooltip(owner);
        current = (wanted, tooltip);
    }
}
