using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Rendering;

namespace Clipcaster.Game.Characters;

/// <summary>Lets a body look at somebody, and hold in both arms what it carries.</summary>
public sealed class IkControl : Component, IBodyGoals
{
    const float TimeTransition = 0.6f,
        LookAtTotalWeight = 0.8f,
        LookAtBodyWeight = 0.2f,
        LookAtHeadWeight = 0.8f;

    /// <summary>Metres from the shoulder at which the hand is held out.</summary>
    const float Reach = 0.38f;

    /// <summary>Where the right shoulder is, from the chest: aside, up.</summary>
    static readonly Vector2 shoulder = new(0.14f, 0.1f);

    /// <summary>Where a carried thing is, from the chest: ahead, down.</summary>
    static readonly Vector2 carried = new(0.29f, 0.2f);

    /// <summary>The hands against the carried thing: behind it, beside it, below it.</summary>
    [Authored]
    Vector3 hands = new(0.1f, 0.13f, 0.03f);

    /// <summary>The direction of the elbows from the chest: ahead, aside, down.</summary>
    [Authored]
    Vector3 elbows = new(-0.1f, 0.4f, 0.3f);

    /// <summary>Turn of both hands in the space of the body: fingers ahead, palms towards each other.</summary>
    [Authored]
    Quaternion handTurn = ValueText.Turn(-90, 0, 0);

    HooksManager? hooksManager;
    SceneObject? targetLookAt;
    SceneObject? oldLookAt;

    /// <summary>The point looked at and how much of the way the head has turned there, now and before the last change.</summary>
    (Vector3 Point, float Weight) look,
        lookBefore;
    float transition = 1;
    Vector3? aim;
    (SceneObject? Target, float Weight) kiss;

    /// <summary>Looks at whoever watches.</summary>
    public bool lookAtCam
    {
        get => targetLookAt != null;
        set => SetTargetLookAt(value ? Camera.Main?.Object : null);
    }

    /// <summary>Turns to something else, or back to nothing, over half a second.</summary>
    public void SetTargetLookAt(SceneObject? target)
    {
        if (target != targetLookAt)
            (targetLookAt, lookBefore, transition) = (target, look, 0);
    }

    public SceneObject? GetTargetLookAt() => targetLookAt;

    /// <summary>Looks at nobody for the length of an animation, until <see cref="LookBack"/>.</summary>
    public void LookAway()
    {
        oldLookAt = targetLookAt;
        SetTargetLookAt(null);
    }

    public void LookBack()
    {
        if (oldLookAt.Exists())
            SetTargetLookAt(oldLookAt);
        ForgetOldLookAt();
    }

    public void ForgetOldLookAt() => oldLookAt = null;

    /// <summary>Turns the head to a mouth, in place of whatever else it looks at.</summary>
    public void SetKissTarget(SceneObject? target, float weight) => kiss = (target, weight);

    /// <summary>Holds the right hand out towards a point, as with a spray can; none lets it go.</summary>
    public void AimRightHand(Vector3? point) => aim = point;

    void IBodyGoals.WhenPosing(Animator animator)
    {
        if (aim is { } point && animator.Skeleton?.PositionOf(Bone.Spine2) + Object.Right * shoulder.X + Object.Up * shoulder.Y is { } from)
        {
            animator.SetHandGoal(BodySide.Right, from + Vector3.Normalize(point - from) * Reach);
            animator.SetHandRotation(BodySide.Right, Object.Rotation * handTurn);
            animator.LookAt(point, LookAtTotalWeight, LookAtBodyWeight, LookAtHeadWeight);
            return;
        }
        if (kiss.Target.Exists() && hooksManager is not { HasItemEquipped: true })
            animator.LookAt(kiss.Target.Position, LookAtTotalWeight * kiss.Weight, LookAtBodyWeight, LookAtHeadWeight);
        else
            Look(animator);
        if (hooksManager is { HasItemEquipped: true } && hooksManager.itemEquippedTransform is { Children.Count: > 0 } box && animator.Skeleton is { } body)
            Hold(animator, body, box);
    }

    protected override void WhenStarted() => hooksManager = Get<HooksManager>();

    void Look(Animator animator)
    {
        if (targetLookAt is { } gone && !(gone.Exists() && gone.ActiveInHierarchy))
            SetTargetLookAt(null);
        transition = MathF.Min(1, transition + Host.Clock.Delta / TimeTransition);
        look.Weight = float.Lerp(lookBefore.Weight, targetLookAt == null ? 0 : 1, transition);
        if (look.Weight <= 0)
            return;
        if (targetLookAt is { } target)
            look.Point = lookBefore.Weight > 0 ? Vector3.Lerp(lookBefore.Point, EyesOf(target), transition) : EyesOf(target);
        animator.LookAt(look.Point, LookAtTotalWeight * look.Weight, LookAtBodyWeight, LookAtHeadWeight);
    }

    void Hold(Animator animator, Skeleton body, SceneObject box)
    {
        var (ahead, right, up) = (Object.Forward, Object.Right, Object.Up);
        var chest = body.PositionOf(Bone.Spine2);
        box.Position = chest + ahead * carried.X - up * carried.Y;
        var turn = Object.Rotation * handTurn;
        foreach (var (side, sign) in (ReadOnlySpan<(BodySide, int)>)[(BodySide.Left, -1), (BodySide.Right, 1)])
        {
            animator.SetHandGoal(side, box.Position - ahead * hands.X + right * (sign * hands.Y) - up * hands.Z);
            animator.SetHandRotation(side, turn);
            animator.SetElbowHint(side, chest + ahead * elbows.X + right * (sign * elbows.Y) - up * elbows.Z);
        }
    }

    /// <summary>People are looked in the face, not at the feet.</summary>
    static Vector3 EyesOf(SceneObject item) => item.GetInChildren<Skeleton>()?.PositionOf(Bone.Head) + new Vector3(0, 0.1f, 0) ?? item.Position;
}
