using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.World;

/// <summary>
/// Something to read: its text stands over it while the player is near. On a door or a counter it is there while that is shut, and
/// the opening hours fill {0} and {1}.
/// </summary>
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

    public override bool CanEnter => base.CanEnter && Get<InteractiveContextual>() is not { CanEnter: true };

    protected override void OnEnter()
    {
        var place = Get<InteractiveSpot>()?.HintPoint ?? Object.Position;
        var open = Get<InteractiveSceneDoor>()?.Hours ?? Get<InteractiveContextual>()?.Hours;
        shown = UIManager.get.WorldTooltips?.GetWorldText(Object.Id, place);
        shown?.SetTooltipText(
            ClipcasterID.None,
            reference: null,
            LocaleManager.getLiteral(noticeCondition?.CheckConditionFlag() == true ? notice.key : text.key, HourOf(open?.Start), HourOf(open?.End)),
            hideTooltipCallback: null
        );
    }

    protected override void OnExit() => shown.OrNull()?.Hide();

    static string HourOf(ShownHour? hour) => hour is { Hour: var shown } ? GameDateTime.GetHourString(shown, 60) : "";
}
