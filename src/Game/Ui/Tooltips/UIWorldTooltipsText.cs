/*
 * Shows a localized line until its reading time is over, then hides and calls back. SetTooltipText
 * sets the deadline endsAt, which EachFrame checks; while the object is disabled, timeLeft holds
 * the remainder instead. In both, -1 means that nothing is running.
 */
using System.Numerics;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Ui;

/// <summary>What somebody says, for as long as it takes to read. Out of sight, the time stands still.</summary>
public sealed class UIWorldTooltipsText : UIWorldTooltipsBase
{
    static readonly Vector3 aboveDrone = new(0, 0.4f, 0);

    [Authored]
    Label text = null!;

    [Authored]
    ReadingTime readingTime = new();

    Action? hideTooltipCallback;
    double endsAt = -1;
    double timeLeft = -1;

    protected override bool OutlivesReference => true;

    public float GetTextTime(string localeKey) => readingTime.Of(LocaleManager.getLiteral(localeKey));

    public void Rehearse(string localeKey)
    {
        text.Text = LocaleManager.getLiteral(localeKey);
        Rehearse();
    }

    public void SetTooltipText(ClipcasterID id, SceneObject? reference, string localeKey, Action? hideTooltipCallback)
    {
        this.hideTooltipCallback = hideTooltipCallback;
        if (id == ClipcasterID.Drone)
            SetTooltipOffset(aboveDrone);
        text.Text = LocaleManager.getLiteral(localeKey);
        endsAt = Host.Clock.Time + GetTextTime(localeKey);
        SoundManager.get.PlaySound("dialogue_open");
        // Comes last, since it may hide the tooltip at once, and Hide must then find the new
        // callback.
        SetTooltip(reference);
    }

    public override void Hide()
    {
        // Cleared before the object is switched off, or WhenDisabled would save a remainder for a
        // finished text.
        endsAt = timeLeft = -1;
        base.Hide();
        var callback = hideTooltipCallback;
        // Forgotten before it is called, so that a callback which sets a new text keeps its new
        // callback.
        hideTooltipCallback = null;
        callback?.Invoke();
    }

    protected override void WhenEnabled()
    {
        // With 2 seconds left, a return at time 50 ends at 52.
        if (timeLeft > 0)
            endsAt = Host.Clock.Time + timeLeft;
        timeLeft = -1;
    }

    protected override void WhenDisabled()
    {
        if (endsAt >= 0)
            timeLeft = endsAt - Host.Clock.Time;
    }

    protected override void EachFrame()
    {
        base.EachFrame();
        if (endsAt < 0)
            return;
        // On a layer that is not shown, the deadline moves along with the clock.
        if (!Host.Get<InterfaceStage>().IsOnShownLayer(Object))
            endsAt += Host.Clock.Delta;
        else if (Host.Clock.Time >= endsAt)
            Hide();
    }
}
