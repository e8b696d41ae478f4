using Clipcaster.Game.Characters;
using Clipcaster.Game.Input;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Ui;

/// <summary>News stands for its time. Whoever has read it sooner presses the button that also goes on in every screen, and it makes way.</summary>
public static class StandingNews
{
    /// <summary>A press before that was meant for something else.</summary>
    const float ShortestGlance = 0.7f;

    /// <param name="onSeen">Called once, when the player has had time to read it.</param>
    public static IEnumerator<Wait?> For(float seconds, float untilSeen = float.MaxValue, Action? onSeen = null)
    {
        for (float shown = 0; shown < seconds && (shown < ShortestGlance || !IsHurried()); shown += GameHost.Current.Clock.Delta)
        {
            if (shown >= untilSeen)
            {
                onSeen?.Invoke();
                onSeen = null;
            }
            yield return null;
        }
        onSeen?.Invoke();
    }

    /// <summary>Beside something that can be used, the press uses it.</summary>
    static bool IsHurried()
    {
        var (inputs, frame) = (InputManager.inputs, GameHost.Current.Clock.Frame);
        return inputs.UI.Submit.PressedFrame == frame
            || (inputs.Walking.Interact.PressedFrame == frame && PlayerManager.get.Interactor.OrNull()?.CurrentIteractive == null);
    }
}
