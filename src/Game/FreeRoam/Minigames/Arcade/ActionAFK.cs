namespace Clipcaster.Game.FreeRoam;

/// <summary>A fighter's move: it winds up, has its effect, and only then begins to cool down.</summary>
public sealed class ActionAFK(ActionDataAFK data, Action effect)
{
    float coldDownLeft,
        delayLeft;

    public event Action? onStartPerformAction;

    /// <summary>Whether the move is winding up.</summary>
    public bool active { get; private set; }

    public bool CanPerformAction() => !active && coldDownLeft <= 0;

    public void TryPerformAction()
    {
        if (!CanPerformAction())
            return;
        (active, coldDownLeft, delayLeft) = (true, data.coldDownDuration, data.delayDuration);
        onStartPerformAction?.Invoke();
    }

    /// <summary>Cancels the move while it winds up. Its cooldown stays.</summary>
    public void TryCancelAction() => active = false;

    public void ResetColdDown() => (active, coldDownLeft) = (false, 0);

    public void UpdateAction(float delta)
    {
        if (!active)
            coldDownLeft = MathF.Max(0, coldDownLeft - delta);
        else if ((delayLeft -= delta) <= 0)
        {
            effect();
            active = false;
        }
    }
}
