/*
 * Turns the events of a fighter into short sequences of poses. Init subscribes to them, and each
 * event calls Begin, which breaks off whatever was playing and returns a new sequence to which the
 * moves are added. Most sequences finish through Rest, which leads back to the idle pose. The
 * timings come from the fighter's data, so that the picture keeps step with the rules.
 */
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.FreeRoam;

/// <summary>Acts out what a fighter does: its picture changes and moves between marks, and a sign flashes over it.</summary>
public sealed class UIFigtherPosesAFK : Component
{
    const float SecondsOfEffect = 0.6f,
        SecondsOfPunch = 0.08f;

    /// <summary>Marks whose place, turn and size the picture takes.</summary>
    [Authored]
    SceneObject poseInit = null!,
        poseIdle = null!,
        poseWindUp = null!,
        poseAttack = null!,
        poseDefense = null!,
        poseStun = null!,
        poseDown = null!;

    [Authored]
    Picture figtherImg = null!;

    [Authored]
    Sprite sprtIdle = null!,
        sprAttack = null!,
        sprtDefense = null!;

    [Authored]
    SceneObject preAttackEffect = null!,
        defendedEffect = null!,
        damageEffect = null!;

    Tween? lerpPose;
    FrameTask? showEffect;
    /// <summary>
    /// Kept so that Begin can hide the sign of a sequence that it breaks off.
    /// </summary>
    SceneObject? shownEffect;
    FighterAFK fighter = null!;

    public void Init(FighterAFK shown)
    {
        fighter = shown;
        var (attack, guard) = (fighter.Data.attackData, fighter.Data.defenseData);
        fighter.ActionAttack.onStartPerformAction += () => SetPoseAttack(attack.delayDuration);
        fighter.ActionDefense.onStartPerformAction += () =>
            Rest(Begin(sprtDefense, null).Then(To(poseDefense, guard.delayDuration)).Hold(guard.duration), guard.delayDuration);
        fighter.onDefenseSucceeded += () => Rest(Begin(sprtIdle, defendedEffect), 0.5f);
        // The stun is dealt by the rival's punch, but both fighters of a match share one set of
        // data, so its own serves here.
        fighter.onReceiveAttack += () => SetPoseStun(attack.stunDuration);
        // The picture starts at the first mark and glides to the idle pose within a second.
        figtherImg.Object.LocalPosition = poseInit.LocalPosition;
        Rest(Begin(sprtIdle, null), 1);
    }

    /// <summary>It leans back for most of the wind-up, so that the other side sees the punch coming.</summary>
    void SetPoseAttack(float windUp)
    {
        // For a wind-up of 0.5 s it leans back for 0.42 s, changes its picture and thrusts for
        // 0.08 s, so the fist arrives as the punch takes effect.
        var punch = Begin(sprtIdle, preAttackEffect).Then(To(poseWindUp, windUp - SecondsOfPunch)).Call(() => figtherImg.Sprite = sprAttack);
        Rest(punch.Then(To(poseAttack, SecondsOfPunch)).Hold(SecondsOfPunch), windUp / 2);
    }

    void SetPoseStun(float seconds)
    {
        var reel = Begin(sprtDefense, damageEffect).Then(To(poseStun, 0.1f));
        // Life is lowered before onReceiveAttack is raised, so this already knows of a knockout. A
        // beaten fighter gets no Rest and stays down.
        if (fighter.IsAlive)
            Rest(reel.Hold(seconds), 0.2f);
        else
            reel.Then(To(poseDown, 0.6f));
    }

    TweenSequence Begin(Sprite sprite, SceneObject? effect)
    {
        lerpPose?.Kill();
        // The old timer must go, or it could hide the same sign too early when it is shown again.
        // As it no longer hides anything, the sign is turned off by hand.
        showEffect?.Stop();
        shownEffect?.SetActive(false);
        (figtherImg.Sprite, shownEffect) = (sprite, effect);
        if (effect != null)
        {
            effect.SetActive(true);
            showEffect = Run(Utils.DelayedFunction(() => effect.SetActive(false), SecondsOfEffect));
        }
        var sequence = Tween.Sequence(this);
        lerpPose = sequence;
        return sequence;
    }

    /// <summary>
    /// The idle picture comes back before the move, not at its end.
    /// </summary>
    void Rest(TweenSequence sequence, float seconds) => sequence.Call(() => figtherImg.Sprite = sprtIdle).Then(To(poseIdle, seconds));

    TweenSequence To(SceneObject mark, float seconds)
    {
        var figure = figtherImg.Object;
        // Place, turn and size change together and take the same time, so the step lasts just the
        // given seconds.
        return Tween
            .Sequence(this)
            .Then(figure.MoveLocallyTo(mark.LocalPosition, seconds).Eased(Ease.OutSine))
            .With(figure.TurnLocallyTo(mark.LocalRotation, seconds).Eased(Ease.OutSine))
            .With(figure.ScaleTo(mark.LocalScale, seconds).Eased(Ease.OutSine));
    }
}
