using System.Numerics;
using Clipcaster.Engine.Navigation;
using Clipcaster.Game.Characters;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Npcs;

/// <summary>
/// A passer-by: stays at a place for a while, goes on to the next, and leaves the street through one of its exits, from where
/// they may come back in a later hour.
/// </summary>
public sealed partial class RandomCharacterController : PoolMember
{
    /// <summary>Metres from a seat within which there is ground to get up to.</summary>
    const float SeatReach = 2;

    /// <summary>Metres within which one makes way for somebody of the story, and does not follow somebody who leaves.</summary>
    const float Elbow = 0.55f;

    /// <summary>Metres within which they would stand inside the player.</summary>
    const float TooClose = 0.3f;

    /// <summary>Metres from which the player may be coming to them.</summary>
    const float Approach = 9;

    /// <summary>Hours for which the visitor of the day stays in a place at least.</summary>
    const float LongStay = 2;

    static readonly Wait moment = Wait.Seconds(0.5f);

    [Authored]
    Template bodyFemale = null!,
        bodyMale = null!;

    /// <summary>Props that the animations of a street's places use, made in advance.</summary>
    [Authored]
    List<HooksDefinitionScriptable> usualProps = [];

    readonly CallbackWait called = new();
    readonly RepeatedTask life;
    SceneObject? body;

    /// <summary>Whether the person has arrived at their place.</summary>
    bool hasArrived;

    /// <summary>Whether the street itself let the person in, rather than a scene.</summary>
    bool isLocal;

    /// <summary>How fast the person walks to the next place.</summary>
    EWalkSpeed pace;

    /// <summary>Set when somebody else needs the person's place.</summary>
    bool mustLeave;

    public RandomCharacterController() => life = new(this, Live());

    public RandomNPCDefinition characterCosmetic { get; private set; } = null!;
    public CharacterBase charBase => field ??= Get<CharacterBase>()!;
    public AICharacterControl agent => field ??= Get<AICharacterControl>()!;

    /// <summary>Where the person stands, or was last.</summary>
    public WalkPoint? initialWalkpoint { get; private set; }

    /// <summary>Where the person is or heads to.</summary>
    public WalkPoint? finalWalkpoint { get; private set; }

    /// <summary>Belongs to the street's own life, and was not put there by a scene.</summary>
    public bool IsStreetRandom => finalWalkpoint != null;

    /// <summary>Whoever has a sign does not get up while the player comes nearer.</summary>
    bool ExpectsPlayer =>
        (trendIcon.Exists() || ForcedDialogue != null)
        && PlayerManager.get.Player is { } player
        && Vector3.Distance(player.Position, Object.Position) < Approach;

    static RandomNPCManager Manager => NPCManager.get.randomNPC;

    /// <summary>Becomes somebody, at a place, and goes about from there.</summary>
    public void Init(WalkPoint point, RandomNPCDefinition who)
    {
        isLocal = true;
        Init(point.Object.Position, point.Object.Rotation, who);
        ComeOut(point);
    }

    /// <summary>Appears at a place, and goes about from there.</summary>
    public void ComeOut(WalkPoint point)
    {
        initialWalkpoint = finalWalkpoint = point;
        charBase.thirdPersonCharacter!.Warp(
            NavigationWorld.SamplePosition(point.Object.Position, SeatReach, out var ground) ? ground.Position : point.Object.Position,
            point.Object.Rotation
        );
        if (!UILoading.IsActive)
        {
            charBase.VanishOrShow(isHide: true, immediately: true);
            charBase.VanishOrShow(isHide: false, immediately: false);
        }
        GoOn(fromPlace: true);
    }

    /// <summary>Becomes somebody who stands there.</summary>
    public void Init(Vector3 position, Quaternion rotation, RandomNPCDefinition who)
    {
        AddCosmetic(who);
        SoftInit(who.eSex);
        charBase.thirdPersonCharacter!.Warp(position, rotation);
        InitInteractions(onlyEmptyHands: true);
    }

    /// <summary>Links the parts of the body.</summary>
    public void SoftInit(ESex sex)
    {
        charBase.Init(CharacterType.RandomNPC, sex, characterCosmetic.posture ?? PlayerManager.get.GetDefaultAnimatorController(sex));
        charBase.thirdPersonCharacter!.Init(isplayer: false);
        agent.Init();
    }

    /// <summary>Gets up and goes, as soon as that is possible; false while the person is on the way anyway, or held by the player.</summary>
    public bool ForceLeave() => mustLeave = charBase.isAnchored && !IsInteracting;

    /// <summary>Lets an extra who is no longer needed walk off.</summary>
    public void GoHome()
    {
        SetForcedDialogue(null, onlyEmptyHands: true);
        life.Stop();
        finalWalkpoint = agent.agent!.IsOnMesh ? Manager.GetRandomExitWalkPoint() : null;
        if (finalWalkpoint != null)
            GoOn(fromPlace: false);
        else
            charBase.VanishOrShow(isHide: true, immediately: false, ForceDespawn);
    }

    /// <summary>Is gone at once.</summary>
    public void ForceDespawn()
    {
        charBase.RestorePositionAnchorImmediate();
        Manager.Remove(this);
        Object.Destroy();
    }

    protected override void WhenDestroyed() => NPCManager.get.OrNull()?.randomNPC.Remove(this);

    void AddCosmetic(RandomNPCDefinition who)
    {
        characterCosmetic = who;
        body?.DestroyNow();
        body = (who.eSex == ESex.Female ? bodyFemale : bodyMale).Instantiate(Object);
        body.LocalScale = new Vector3(who.height);
        body.Get<PlayerCustomizer>()!.LoadCustomization(who.outfit.ConvertAll(piece => piece.Part), initEquippedParts: true);
        usualProps.ForEach(body.Get<HooksManager>()!.Keep);
    }

    void GoOn(bool fromPlace)
    {
        hasArrived = fromPlace;
        life.Start();
    }

    IEnumerable<Wait?> Live()
    {
        while (true)
        {
            if (hasArrived)
            {
                if (initialWalkpoint is { isEnterExit: false, positionAnchor: { stayTime.Y: > 0, IsOccupied: false } anchor } place)
                {
                    charBase.MoveToPositionAnchor(anchor, called.Expect());
                    yield return called;
                    // Whoever is announced for the day can still be found by a player who looks around first.
                    float stay = place.GetRandomStayTime();
                    if (trendIcon.Exists())
                        stay = MathF.Max(stay, LongStay / TimeManager.get.HoursPerDay);
                    float end = TimeManager.get.Time.Value + stay;
                    while ((TimeManager.get.Time.Value < end || ExpectsPlayer) && !mustLeave && anchor.IsOccupiedBy(Object))
                    {
                        yield return moment;
                        if (anchor.anchorPosition == null && IsInSomebodysWay())
                            ForceLeave();
                    }
                }
                WalkPoint? next;
                while ((next = ChooseNext()) == null && !mustLeave)
                    yield return moment;
                if (next == null)
                {
                    // No door of this room lets them out, but the player wants the seat.
                    charBase.RestoreFromPositionAnchor(called.Expect());
                    yield return called;
                    break;
                }
                finalWalkpoint = next;
            }

            var target = finalWalkpoint!;
            (mustLeave, hasArrived) = (false, true);
            charBase.RestoreFromPositionAnchor(called.Expect());
            yield return called;
            charBase.EnableWalking(tired: false, 0.2f, resumeMovement: true);
            agent.SetTarget(target.Object.Position, target.isEnterExit ? null : target.Object.Rotation, called.Expect(), pace);
            while (!called.WasCalled && !IsTakenBefore(target))
                yield return null;
            bool arrived = called.WasCalled;
            agent.ResetTarget();
            // If another passer-by took the target first, the next walk starts from where this one stands.
            initialWalkpoint = arrived ? target : null;
            if (target.isEnterExit)
            {
                charBase.thirdPersonCharacter!.Stop();
                break;
            }
            if (arrived && characterCosmetic.HasToChangeDressOnWalkPoint(target))
                foreach (var wait in ChangeCosmeticDress(target.randomNPCDressing))
                    yield return wait;
        }
        yield return Fade(isHide: true);
        // An extra has served their scene, and whoever has a sign is the person of the day only once.
        if (isLocal && trendIcon == null)
            Manager.LetRest(this);
        else
            ForceDespawn();
    }

    Wait Fade(bool isHide)
    {
        charBase.VanishOrShow(isHide, immediately: false, called.Expect());
        return called;
    }

    /// <summary>Fades a passer-by out, changes their clothes and fades them in again.</summary>
    IEnumerable<Wait?> ChangeCosmeticDress(RandomNPCDressing dresses)
    {
        if (Manager.GetCosmeticDress(characterCosmetic, dresses) is not { } changed)
            yield break;
        yield return Fade(isHide: true);
        AddCosmetic(changed);
        SoftInit(changed.eSex);
        charBase.VanishOrShow(isHide: true, immediately: true);
        yield return Fade(isHide: false);
    }

    /// <summary>Where the last place leads, else any free place; home when all are closed.</summary>
    WalkPoint? ChooseNext()
    {
        pace = EWalkSpeed.Walking;
        if (initialWalkpoint?.positionAnchor is not { nextPoints.Count: > 0 } anchor)
            return (initialWalkpoint is { isFreeForNPC: false, isEnterExit: false } ? null : Manager.GetRandomFreeWalkPoint())
                ?? Manager.GetRandomExitWalkPoint();
        if (anchor.GetNext() is not { } link)
            return mustLeave ? Manager.GetRandomExitWalkPoint() : null;
        pace = link.walkSpeed;
        return link.nextPoint.FindWalkPoint();
    }

    /// <summary>Whether somebody else has the place, or is fading from sight on the way out, so that one more step would lead into them.</summary>
    bool IsTakenBefore(WalkPoint target)
    {
        if (!target.isEnterExit)
            return target.IsOccupied && (target.Object.Position - Object.Position).Length() < 1;
        var people = Manager.People;
        for (int i = 0; i < people.Count; i++)
            if (people[i].finalWalkpoint == target && people[i].charBase.IsHiding && Vector3.Distance(people[i].Object.Position, Object.Position) < Elbow)
                return true;
        return false;
    }

    bool IsInSomebodysWay()
    {
        if (PlayerManager.get.Player.OrNull() is { } player && Vector3.Distance(player.Position, Object.Position) < TooClose)
            return true;
        var cast = NPCManager.get.StoryNPCs;
        for (int i = 0; i < cast.Count; i++)
            if (cast[i].Walk.IsWalking() && Vector3.Distance(cast[i].Object.Position, Object.Position) < Elbow)
                return true;
        return false;
    }
}
