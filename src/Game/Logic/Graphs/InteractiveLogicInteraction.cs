using Clipcaster.Game.Input;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Logic;

/// <summary>Tells a graph that the player comes near, uses the object or leaves. Without a label there is nothing to use.</summary>
public sealed class InteractiveLogicInteraction : InteractiveWithHints
{
    [Authored]
    LocaleKey? label;

    [Authored]
    public VisualLogic? logic { get; private set; }

    protected override void InitImpl()
    {
        // A listener beside it runs the graph itself.
        if (Get<VisualLogicListener>()?.logic != logic)
            logic?.RunFor(Object);
    }

    protected override void OnEnter()
    {
        if (label != null)
            ShowHint(InputManager.inputs.Walking.Interact, label.key, () => logic?.Interaction(InteractionType.Interact));
        logic?.Interaction(InteractionType.Enter);
    }

    protected override void OnExit()
    {
        base.OnExit();
        logic?.Interaction(InteractionType.Exit);
    }
}
