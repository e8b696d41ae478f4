using Clipcaster.Engine.Navigation;
using Clipcaster.Game.Characters;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Npcs;

/// <summary>
/// A passer-by: stays at a place for a while, goes on to the next, and leaves the street through one of its exits.
/// </summary>
public sealed class RandomCharacterController : Component
{
    /// <summary>Seconds after which someone who is held up on the way thinks of another one.</summary>
    const float patience = 90;
    const float reach = 2;

    [Authored]
    Template? bodyFemale,
        bodyMale;

    RandomNPCManager manager = null!;

    /// <summary>The pull of whoever needs the place more.</summary>
    bool mustLeave;

    public RandomNPCDefinition? definition { get; private set; }
    public CharacterBase charBase { get; private set; } = null!;

    /// <summary>Where the person stands, or was last.</summary>
    public WalkPoint? initialWalkpoint { get; private set; }

    /// <summary>Where the person is or heads to.</summary>
    public WalkPoint? finalWalkpoint { get; private set; }

    /// <summary>Becomes somebody, at a place.</summary>
    public void Init(RandomNPCManager owner, WalkPoint point, RandomNPCDefinition who)
    {
        (manager, definition) = (owner, who);
        initialWalkpoint = finalWalkpoint = point;
        AddCosmetic(who);
        charBase = Get<CharacterBase>()!;
        charBase.Init(CharacterType.RandomNPC, who.eSex, who.posture ?? PlayerManager.get.OrNull()?.GetDefaultAnimatorController(who.eSex));
        var mover = Get<ThirdPersonCharacter>()!;
        mover.Init(isplayer: false);
        Get<AICharacterControl>()!.Init();
        // A seat hangs above the ground that one gets up to.
        var place = NavigationWorld.SamplePosition(point.Object.Position, reach, out var ground) ? ground.Position : point.Object.Position;
        mover.Warp(place, point.Object.Rotation);
        Run(Live());
    }

    /// <summary>Gets up and goes, as soon as that is possible; false while the person is on the way anyway.</summary>
    public bool ForceLeave() => mustLeave = charBase.isAnchored;

    protected override void WhenDestroyed() => manager?.Remove(this);

    void AddCosmetic(RandomNPCDefinition who)
    {
        var body = (who.eSex == ESex.Female ? bodyFemale : bodyMale)?.Instantiate(Object);
        body?.Get<PlayerCustomizer>()
            ?.LoadCustomization([.. who.outfit.Select(piece => new BodyPartToLoad(piece.Item, piece.Variant))], initEquippedParts: true);
    }

    IEnumerator<Wait?> Live()
    {
        // Whoever was here before the player came does not appear out of thin air.
        if (initialWalkpoint!.isEnterExit)
        {
            charBase.VanishOrShow(isHide: true, immediately: true);
            charBase.VanishOrShow(isHide: false, immediately: false);
        }
        while (true)
        {
            if (initialWalkpoint is { isEnterExit: false, positionAnchor: { } anchor } place && anchor.stayTime.Y > 0 && !anchor.IsOccupied)
            {
                bool moving = true;
                charBase.MoveToPositionAnchor(anchor, () => moving = false);
                while (moving)
                    yield return null;
                float end = TimeManager.get.Time.Value + place.GetRandomStayTime();
                while (TimeManager.get.Time.Value < end && !mustLeave && anchor.IsOccupiedBy(Object))
                    yield return Wait.Seconds(0.5f);
                moving = true;
                charBase.RestoreFromPositionAnchor(() => moving = false);
                while (moving)
                    yield return null;
            }
            while (ChooseNext() is not { } next || !(finalWalkpoint = next).Exists())
                yield return Wait.Seconds(1);
            mustLeave = false;

            var control = Get<AICharacterControl>()!;
            var target = finalWalkpoint!;
            bool arrived = false;
            charBase.EnableWalking(tired: false, 0.2f, resumeMovement: true);
            control.SetTarget(target.Object, () => arrived = true);
            for (float walked = 0; !arrived && walked < patience && !IsTakenBefore(target); walked += Host.Clock.Delta)
                yield return null;
            control.ResetTarget();
            if (!arrived)
            {
                // Somebody was faster: from here to another place.
                initialWalkpoint = null;
                continue;
            }
            initialWalkpoint = target;
            if (!target.isEnterExit)
                continue;
            bool gone = false;
            charBase.VanishOrShow(isHide: true, immediately: false, () => gone = true);
            while (!gone)
                yield return null;
            Object.Destroy();
            yield break;
        }
    }

    /// <summary>Where the last place leads, else any free place; home when all are closed.</summary>
    WalkPoint? ChooseNext() =>
        initialWalkpoint?.positionAnchor is { nextPoints.Count: > 0 } anchor
            ? anchor.GetNext()?.nextPoint.FindWalkPoint() ?? (mustLeave ? manager.GetRandomExitWalkPoint() : null)
            : manager.GetRandomFreeWalkPoint() ?? manager.GetRandomExitWalkPoint();

    bool IsTakenBefore(WalkPoint target) => !target.isEnterExit && target.IsOccupied && (target.Object.Position - Object.Position).Length() < 1;
}
