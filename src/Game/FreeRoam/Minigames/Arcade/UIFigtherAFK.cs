/*
 * Connects a fighter to its side of the monitor by subscribing to its events: the poses follow its
 * moves, the bar its life, and sounds its punches, hits and blocks if this side is heard.
 */
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.World;

namespace Clipcaster.Game.FreeRoam;

/// <summary>One side of the monitor: a fighter and the bar of its life.</summary>
public sealed class UIFigtherAFK : Component
{
    [Authored]
    UIFigtherPosesAFK poses = null!;

    [Authored]
    Bar sliderLife = null!;

    /// <summary>Seconds in which a whole life would drain.</summary>
    [Authored]
    float maxAnimLifeDuration;

    public void Setup(FighterAFK fighter, bool isHeard)
    {
        poses.Init(fighter);
        sliderLife.Value = 1;
        fighter.onLifeChanged += life => UpdateLife(life / fighter.Data.lifeMaxAmount);
        if (!isHeard)
            return;
        fighter.ActionAttack.onStartPerformAction += () => SoundManager.get.PlaySound("cabinet_wind_up");
        fighter.onReceiveAttack += () => SoundManager.get.PlaySound("cabinet_hit");
        fighter.onDefenseSucceeded += () => SoundManager.get.PlaySound("cabinet_block");
    }

    void UpdateLife(float share)
    {
        // A drain that still runs is ended, and the new one starts from where the bar stands.
        Tween.KillAll(sliderLife);
        // The time grows with the distance: from 1 to 0.75 at a maxAnimLifeDuration of 2 takes 0.5
        // s.
        Tween
            .Value(sliderLife, () => sliderLife.Value, value => sliderLife.Value = value, share, (sliderLife.Value - share) * maxAnimLifeDuration)
            .Eased(Ease.OutSine);
    }
}
