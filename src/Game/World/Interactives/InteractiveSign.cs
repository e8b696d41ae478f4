using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.World;

/// <summary>Something to read: its text stands over it while the player is near.</summary>
public sealed class InteractiveSign : Interactive
{
    [Authored]
    LocaleKey text = new();

    /// <summary>Another text, shown while its condition holds.</summary>
    [Authored]
    LocaleKey notice = new();

    [Authored]
    GlobalVarCondition? noticeCondition;

    UIWorldTooltipsText? shown;

    /// <summary>On a door it tells why that is shut.</summary>
    public override bool CanEnter => base.CanEnter && Get<InteractiveSceneDoor>() is not { IsOpen: true };

    protected override void OnEnter()
    {
        var place = Get<InteractiveSpot>()?.HintPoint ?? Object.Position;
        shown = UIManager.get.WorldTooltips?.GetWorldText(Object.Id, place);
        shown?.SetTooltipText(
            ClipcasterID.None,
            reference: null,
            noticeCondition?.CheckConditionFlag() == true ? notice.key : text.key,
            hideTooltipCallback: null
        );
    }

    protected override void OnExit() => shown.OrNull()?.Hide();
}
