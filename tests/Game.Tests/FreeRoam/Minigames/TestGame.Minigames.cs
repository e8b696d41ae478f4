using Clipcaster.Engine.Input;
using Clipcaster.Game.FreeRoam;

namespace Clipcaster.Game.Tests;

public sealed partial class TestGame
{
    /// <summary>Opens the wall at the beach and leaves one line on it.</summary>
    public void PaintALine()
    {
        Use("Paint the wall");
        WaitForScreen<UIGrafiti>();
        Play(1);
        Input.KeyDown(Key.Space);
        Steer(Key.D, 1);
        Input.KeyUp(Key.Space);
    }

    /// <summary>Guards against the next blow at Arcadia's cabinet and hits back, as slowly as a person.</summary>
    public void GuardAndHitBack(FightGameAFK match)
    {
        PlayUntil(() => match.Player2.ActionAttack.active || !match.IsActive);
        Play(0.3f);
        Press(GamepadButton.West);
        PlayUntil(() => !match.Player2.ActionAttack.active || !match.IsActive);
        Play(0.15f);
        Press(Key.Space);
    }
}
