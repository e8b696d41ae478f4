using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Characters;

/// <summary>Lets a body look at somebody, and hold in both arms what it carries.</summary>
public sealed class IkControl : Component, IBodyGoals
{
    /// <summary>Seconds that a turn takes, and after which head and trunk begin it. The eyes are there at once.</summary>
    const float TimeTransition = 0.6f,
        HeadBegins = 0.1f,
        BodyBegins = 0.25f;

    const float LookAtTotalWeight = 0.8f,
        LookAtBodyWeight = 0.2f,
        LookAtHeadWeight = 0.8f;

    /// <summary>How fast a head opens to its viewer, in shares of what is left for each second, and the degrees of one that minds nobody.</summary>
    const float OpeningSpeed = 5,
        Anywhere = 180;

    /// <summary>The weight with which it turns as far as it should and not only most of the way.</summary>
    const float Wholly = 1.2f;

    /// <summary>Metres from the shoulder at which the hand is held out.</summary>
    const float Reach = 0.38f;

    /// <summary>Where the right shoulder is, from the chest: aside, up.</summary>
    static readonly Vector2 shoulder = new(0.14f, 0.1f);

    /// <summary>Where a carried thing is, from the chest: ahead, down.</summary>
    static readonly Vector2 carried = new(0.29f, 0.2f);

    /// <summary>By how much farther ahead and higher it is while it is held out to somebody, and the seconds that takes.</summary>
    static readonly Vector2 heldOut = new(0.17f, 0.06f);
    const float HoldingOutTakes = 0.5f,
        TakingTakes = 0.45f;

    /// <summary>Seconds in which the arms close around what they carry, and open again.</summary>
    const float ClosingTakes = 0.2f;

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

    Turning head,
        trunk;

    /// <summary>Since something else is looked at.</summary>
    float seconds;

    /// <summary>The degrees by which it turns from its viewer at most now, and where that one is.</summary>
    float widest = Anywhere;
    double lookedAt;
    Vector3 watcher;
    Vector3? aim;
    (SceneObject? Target, float Weight, float Rise) kiss;

    /// <summary>How far a carried thing is held out to somebody, and where it was taken from so many seconds ago.</summary>
    (bool IsWanted, float Share) holdingOut;
    (Vector3 From, float Seconds) taking = (default, TakingTakes);

    /// <summary>How far the arms are closed, around what place of the body's own space.</summary>
    (float Share, Vector3 Place) closed;

    /// <summary>Whoever is to see the face, such as a camera. The eyes stay on what is looked at, but the head turns no further from its viewer than this.</summary>
    public (SceneObject Viewer, float Degrees)? ShownTo { get; set; }

    /// <summary>Looks at whoever watches.</summary>
    public bool lookAtCam
    {
        get => targetLookAt != null;
        set => SetTargetLookAt(value ? Camera.Main?.Object : null);
    }

    /// <summary>Turns to something else, or back to nothing: first the eyes, then the head, then the shoulders.</summary>
    public void SetTargetLookAt(SceneObject? target)
    {
        if (target == targetLookAt)
            return;
        (targetLookAt, seconds) = (target, 0);
        head.Begin();
        trunk.Begin();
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
    /// <param name="rise">Metres by which the body rises on its toes or, below 0, bends its knees to reach it.</param>
    public void SetKissTarget(SceneObject? target, float weight, float rise = 0) => kiss = (target, weight, rise);

    /// <summary>Holds the right hand out towards a point, as with a spray can; none lets it go.</summary>
    public void AimRightHand(Vector3? point) => aim = point;

    /// <summary>Holds out what the arms carry, until they are empty. Clips call it.</summary>
    public void HoldOut() => holdingOut.IsWanted = true;

    /// <summary>Draws what the arms have just got from its giver's hands to the chest.</summary>
    public void TakeFrom(Vector3 place)
    {
        taking = (place, 0);
        hooksManager!.itemEquippedTransform.Position = place;
    }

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
        {
            animator.LookAt(kiss.Target.Position, LookAtTotalWeight * kiss.Weight, LookAtBodyWeight, LookAtHeadWeight);
            animator.Rise(kiss.Rise);
        }
        else
            Look(animator);
        if (animator.Skeleton is not { } body)
            return;
        bool carries = hooksManager is { HasItemEquipped: true, itemEquippedTransform.Children.Count: > 0 };
        closed.Share = Math.Clamp(closed.Share + (carries ? 1 : -1) * Host.Clock.Delta / ClosingTakes, 0, 1);
        if (carries)
            Carry(body, hooksManager!.itemEquippedTransform);
        else
            holdingOut = default;
        if (closed.Share > 0)
            Hold(animator, body);
    }

    protected override void WhenStarted() => hooksManager = Get<HooksManager>();

    void Look(Animator animator)
    {
        if (targetLookAt is { } gone && !(gone.Exists() && gone.ActiveInHierarchy))
            SetTargetLookAt(null);
        // Longer than a frame if the body was out of sight until now.
        float passed = (float)(Host.Clock.Time - lookedAt);
        lookedAt = Host.Clock.Time;
        seconds += passed;
        Vector3? aimed = targetLookAt is { } target ? EyesOf(target) : null;
        var faced = aimed is { } seen ? Opened(seen, passed) : aimed;
        head.GoOn(faced, seconds - HeadBegins);
        trunk.GoOn(faced, seconds - BodyBegins);
        if (aimed is { } point)
            animator.TurnEyes(point);
        float share = float.Lerp(Wholly, LookAtTotalWeight, widest / Anywhere);
        animator.TurnHead(head.Point, share * LookAtHeadWeight * head.Weight);
        animator.TurnBody(trunk.Point, share * LookAtBodyWeight * trunk.Weight);
    }

    /// <summary>Where the head turns to instead of what the eyes are on, so that its viewer sees the face.</summary>
    Vector3 Opened(Vector3 seen, float passed)
    {
        if (ShownTo is { Viewer: { IsDestroyed: false } viewer })
            watcher = viewer.Position;
        widest = float.Lerp(widest, ShownTo?.Degrees ?? Anywhere, MathF.Min(1, OpeningSpeed * passed));
        var (way, shown) = (seen - Object.Position, watcher - Object.Position);
        float from = MathF.Atan2(shown.X, shown.Z),
            aside = MathF.IEEERemainder(MathF.Atan2(way.X, way.Z) - from, MathF.Tau),
            most = float.DegreesToRadians(widest);
        if (MathF.Abs(aside) <= most)
            return seen;
        var (sin, cos) = MathF.SinCos(from + MathF.CopySign(most, aside));
        float distance = new Vector2(way.X, way.Z).Length();
        return Object.Position + new Vector3(sin * distance, way.Y, cos * distance);
    }

    void Carry(Skeleton body, SceneObject box)
    {
        var chest = body.PositionOf(Bone.Spine2);
        if (holdingOut.IsWanted)
            holdingOut.Share += Host.Clock.Delta / HoldingOutTakes;
        taking.Seconds += Host.Clock.Delta;
        var place = carried + new Vector2(heldOut.X, -heldOut.Y) * Easing.Smooth(holdingOut.Share);
        box.Position = Vector3.Lerp(taking.From, chest + Object.Forward * place.X - Object.Up * place.Y, Easing.Smooth(taking.Seconds / TakingTakes));
        closed.Place = Object.ToLocal(box.Position);
    }

    void Hold(Animator animator, Skeleton body)
    {
        var (ahead, right, up) = (Object.Forward, Object.Right, Object.Up);
        var (chest, place) = (body.PositionOf(Bone.Spine2), Object.ToWorld(closed.Place));
        var turn = Object.Rotation * handTurn;
        float weight = Easing.Smooth(closed.Share);
        foreach (var (side, sign) in (ReadOnlySpan<(BodySide, int)>)[(BodySide.Left, -1), (BodySide.Right, 1)])
        {
            animator.SetHandGoal(side, place - ahead * hands.X + right * (sign * hands.Y) - up * hands.Z, weight);
            animator.SetHandRotation(side, turn, weight);
            animator.SetElbowHint(side, chest + ahead * elbows.X + right * (sign * elbows.Y) - up * elbows.Z, weight);
        }
    }

    /// <summary>People are looked in the face, not at the feet, and a drone where it flies.</summary>
    static Vector3 EyesOf(SceneObject item) =>
        item.Get<Dron>()?.Lens ?? item.GetInChildren<Skeleton>()?.PositionOf(Bone.Head) + new Vector3(0, 0.1f, 0) ?? item.Position;

    /// <summary>A part of the body on its way from one thing that it faces to the next, or to none.</summary>
    struct Turning
    {
        (Vector3 Point, float Weight) from;

        public Vector3 Point { get; private set; }
        public float Weight { get; private set; }

        public void Begin() => from = (Point, Weight);

        public void GoOn(Vector3? aimed, float seconds)
        {
            float share = Easing.Smooth(seconds / TimeTransition);
            Weight = float.Lerp(from.Weight, aimed == null ? 0 : 1, share);
            if (aimed is { } point)
                Point = from.Weight > 0 ? Vector3.Lerp(from.Point, point, share) : point;
        }
    }
}
