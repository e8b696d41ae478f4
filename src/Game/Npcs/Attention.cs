using System.Numerics;
using Clipcaster.Game.Characters;

namespace Clipcaster.Game.Npcs;

/// <summary>Turns somebody's eyes to the player who comes near, and otherwise to whoever they talk with; on request, all of them.</summary>
public sealed class Attention : Component
{
    /// <summary>Degrees within which one faces another, and the seconds after which it has to do.</summary>
    const float Facing = 5,
        LongestTurn = 1;

    static readonly Wait glance = Wait.Seconds(0.4f);

    /// <summary>Metres within which the player is noticed, and a little more to be forgotten again.</summary>
    [Authored]
    float reach = 2.4f;

    SceneObject? partner;
    SceneObject? fixedOn;
    FrameTask? turning;
    bool noticed;

    CharacterBase Body => field ??= Get<CharacterBase>()!;

    /// <summary>Whom to look at while the player is away.</summary>
    public void TurnTo(SceneObject? other) => partner = other;

    /// <summary>Looks at this and nothing else, until it is none.</summary>
    public void FixOn(SceneObject? target)
    {
        fixedOn = target;
        Body.ikControl.OrNull()?.SetTargetLookAt(target);
    }

    /// <summary>Gets up, stops and turns to somebody.</summary>
    /// <param name="whenStanding">Called earlier, when they are on their feet.</param>
    public void Face(SceneObject target, Action? onComplete = null, Action? whenStanding = null)
    {
        StopFacing();
        turning = Run(Turn());

        IEnumerator<Wait?> Turn()
        {
            yield return Wait.Callback(Body.RestoreFromPositionAnchor);
            var control = Body.aiCharacter!;
            control.ResetTarget();
            Body.EnableWalking(tired: false, 0.2f, resumeMovement: true);
            control.SetFaceTarget(target);
            whenStanding?.Invoke();
            for (float turned = 0; turned < LongestTurn && target.Exists() && !Faces(target); turned += Host.Clock.Delta)
                yield return null;
            control.SetFaceTarget(null);
            onComplete?.Invoke();
        }
    }

    public void StopFacing()
    {
        turning?.Stop();
        Body.aiCharacter.OrNull()?.SetFaceTarget(null);
    }

    protected override void WhenStarted() => Run(Watch());

    IEnumerator<Wait?> Watch()
    {
        // Not everybody looks up in the same frame.
        yield return Wait.Seconds(Host.Random.Range(0, 0.4f));
        while (true)
        {
            var player = PlayerManager.get.Player.OrNull();
            noticed = player != null && Notices(player.Position - Object.Position);
            var other = partner.Exists() && (partner.Position - Object.Position).Length() < 3 ? partner : null;
            Body.ikControl.OrNull()?.SetTargetLookAt(fixedOn.OrNull() ?? (noticed ? player : other));
            yield return glance;
        }
    }

    bool Faces(SceneObject target) => ThirdPersonCharacter.Angle(Object.Forward, (target.Position - Object.Position) with { Y = 0 }) <= Facing;

    /// <summary>Whether something in this direction is near enough and not behind the person.</summary>
    bool Notices(Vector3 way) => way.Length() < (noticed ? reach + 0.6f : reach) && ThirdPersonCharacter.Angle(Object.Forward, way) < 100;
}
