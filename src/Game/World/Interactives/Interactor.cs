using System.Numerics;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.World;

/// <summary>
/// Finds the thing beside the player that can be used, the nearest first, and lets go of it when they leave. Zones count
/// beside that thing: the player is in all of them at once.
/// </summary>
public sealed class Interactor : Component
{
    const float EverySeconds = 0.1f;

    /// <summary>The head start of the thing that the player was sent to, in metres.</summary>
    const float HeadStartOfSought = 0.8f;

    /// <summary>
    /// Metres by which it can be reached from farther away, as by whoever has just got up from it. A person, who may have
    /// others beside them, only where nothing else offers itself, as across a deep desk.
    /// </summary>
    const float LongArm = 0.5f;

    /// <summary>
    /// Metres by which somebody beside the player seems farther away than somebody they look at: a landlord behind his bar
    /// goes before the guest next to the player.
    /// </summary>
    const float SideGlance = 0.6f;

    /// <summary>Metres by which somebody with a sign over their head seems nearer than the chair or the jukebox beside them, and what can be picked up as near as they.</summary>
    const float HeadStartOfMarked = 0.5f;

    /// <summary>Metres by which what can only be read, such as why a door is shut, seems farther away than a person within reach.</summary>
    const float OnlyWords = 2;

    /// <summary>Up to this alignment one has one's back to a thing; from the next on one looks towards it, or into somebody's face.</summary>
    const float Behind = -0.3f,
        Ahead = 0.5f,
        FaceToFace = 0.8f;

    /// <summary>Metres within which whoever is face to face with somebody wants a word, and not what the shop beside them sells.</summary>
    const float Near = 0.6f;

    /// <summary>Whoever wants a word with somebody right where the arrow leads goes up to them, so many metres from their side.</summary>
    const float Touch = 0.25f;

    /// <summary>Metres and degrees within which the player still stands where they stood.</summary>
    const float Step = 0.1f,
        Glance = 10;

    readonly List<Interactive> entered = [];
    (Vector3 Position, Vector3 Forward) stance;

    /// <summary>What the player has used from where they still stand.</summary>
    SceneObject? used;

    double nextLook;

    /// <summary>How far ahead of the player the search begins, since people use what they look at.</summary>
    [Authored]
    float ahead = 0.35f;

    /// <summary>While the player is busy, as in an exam on wheels, only zones count.</summary>
    public bool IsBusy
    {
        get;
        set
        {
            field = value;
            if (value)
                ExitCurrentIteractive();
        }
    }

    public SceneObject? CurrentIteractive
    {
        get;
        private set
        {
            if (field == value)
                return;
            field.OrNull()?.Get<InteractiveSpot>()?.IsOffered = false;
            field = value;
            field?.Get<InteractiveSpot>()?.IsOffered = true;
        }
    }

    /// <summary>Looks again what the place offers now.</summary>
    /// <param name="force">Enters the present thing anew.</param>
    public void CheckTrigger(bool force)
    {
        if (force)
            ExitCurrentIteractive();
        Look(isBack: force);
    }

    public void ExitCurrentIteractive()
    {
        using var left = new Snapshot<Interactive>(entered);
        foreach (var interactive in left)
            if (interactive.Exists())
                interactive.ExitAction();
        entered.Clear();
        used = CurrentIteractive ?? used;
        CurrentIteractive = null;
    }

    protected override void EachFrame()
    {
        if (Host.Clock.Time < nextLook)
            return;
        nextLook = Host.Clock.Time + EverySeconds;
        // While a place loads, the player is not at the point of arrival yet.
        if (!QuorelController.IsLoading)
            FollowZones();
        if (GameStateManager.get.IsInIdleState)
            Look();
    }

    protected override void WhenCreated() => entered.Capacity = 4;

    protected override void WhenDisabled() => ExitCurrentIteractive();

    void FollowZones()
    {
        var spots = Host.Get<InteractiveSpots>().Spots;
        // By number, since a zone may switch spots on and off.
        for (int i = 0; i < spots.Count; i++)
        {
            var spot = spots[i];
            var components = spot.Object.Components;
            for (int j = 0; j < components.Count; j++)
            {
                if (components[j] is not Interactive { IsZone: true } zone)
                    continue;
                if (spot.DistanceTo(Object.Position) <= spot.reach && zone.CanEnter)
                    zone.EnterAction();
                else
                    zone.ExitAction();
            }
        }
    }

    /// <summary>Whether what the present thing can do now is what was entered.</summary>
    bool OffersTheSame()
    {
        if (!CurrentIteractive.Exists())
            return entered.Count == 0;
        var components = CurrentIteractive.Components;
        for (int i = 0; i < components.Count; i++)
            if (components[i] is Interactive { IsZone: false } interactive && interactive.CanEnter != entered.Contains(interactive))
                return false;
        return true;
    }

    bool IsBehindWall(InteractiveSpot spot)
    {
        foreach (var wall in Host.Get<InteractiveSpots>().Barriers)
            if (wall.Separates(Object.Position, spot.HintPoint))
                return true;
        return false;
    }

    /// <summary>1 for whoever is straight ahead, 0 for whoever is beside the player.</summary>
    float AlignmentWith(InteractiveSpot spot)
    {
        var way = (spot.Object.Position - Object.Position) with { Y = 0 };
        return way.LengthSquared() < 0.01f ? 1 : Vector3.Dot(Vector3.Normalize(way), Object.Forward);
    }

    /// <summary>A person, or the counter across which one talks to its keeper.</summary>
    static bool CanTalk(SceneObject? thing) => thing.OrNull() is { } other && (other.Get<CharacterBase>() != null || other.Get<CatalogueBehaviour>() != null);

    /// <summary>Whether the player no longer stands as they did at the last look.</summary>
    bool HasMoved()
    {
        var (position, forward) = (Object.Position, Object.Forward);
        if (Vector3.Distance(position, stance.Position) < Step && ThirdPersonCharacter.Angle(forward, stance.Forward) < Glance)
            return false;
        stance = (position, forward);
        return true;
    }

    /// <param name="isBack">The player has been busy, such as with a talk, which has turned them.</param>
    void Look(bool isBack = false)
    {
        // Like the HUD, hints wait until the drone has greeted a new player.
        if (IsBusy || !Gates.CharacterMade.IsSet)
            return;
        var best = Choose(FindOffers(isBack));
        if (best == CurrentIteractive && OffersTheSame())
            return;
        ExitCurrentIteractive();
        if (best == null)
            return;
        CurrentIteractive = best;
        for (int i = 0; i < best.Components.Count; i++)
            if (best.Components[i] is Interactive { IsZone: false, CanEnter: true } offer)
                entered.Add(offer);
        using var found = new Snapshot<Interactive>(entered);
        foreach (var interactive in found)
            interactive.EnterAction();
    }

    Offers FindOffers(bool isBack)
    {
        var here = Object.Position + Object.Forward * ahead;
        bool hasMoved = HasMoved() && !(isBack && CanTalk(used));
        if (hasMoved)
            used = null;
        // Whoever is about to press a key gets what stands beside it, though somebody comes near or a door opens meanwhile.
        // So does whoever has a word with somebody, who may take a step meanwhile.
        var held = CurrentIteractive.OrNull() ?? (CanTalk(used) ? used : null);
        float step = CanTalk(held) ? LongArm : 0;
        // Somebody who is glad of a present has no ear for a moment, and nothing beside them takes their key meanwhile.
        bool holdsOn =
            !hasMoved
            && held?.Get<InteractiveSpot>() is { } present
            && (present.OffersAnything || (held == used && held.Get<CharacterBase>() != null))
            && present.DistanceTo(here) < present.reach + step;
        var offers = new Offers { Nearness = float.PositiveInfinity };
        foreach (var spot in Host.Get<InteractiveSpots>().Spots)
        {
            if (holdsOn && spot.Object != held && !spot.IsSought)
                continue;
            if (spot.onlyAheadBeforeNoon && TimeManager.get.IsBeforeNoon && !spot.IsSought && AlignmentWith(spot) < Ahead)
                continue;
            // Whoever looks at the counter does not buy from the table behind them, nor at the counter who looks at a friend before it.
            if (!holdsOn && Sells(spot.Object) && AlignmentWith(spot) < Behind)
                continue;
            var body = spot.Get<CharacterBase>();
            if (body is { IsFading: true })
                continue;
            // The present thing holds on a little, so hints don't flicker between two, and a counter offers itself again after a purchase.
            float distance = spot.DistanceTo(here) - (spot.Object == (CurrentIteractive ?? used) ? 0.2f : 0);
            if (distance >= spot.reach + LongArm || !spot.OffersAnything || IsBehindWall(spot))
                continue;
            float arm =
                spot.IsSought && body == null ? LongArm
                : holdsOn && spot.Object == held ? step
                : 0;
            Consider(ref offers, spot, isPerson: body != null, distance, isInReach: distance < spot.reach + arm);
        }
        // Whoever comes near takes no key from under the player's finger.
        offers.LooksAtSought &= !holdsOn;
        return offers;
    }

    /// <summary>Notes in which ways a spot near enough could be the one that the player means.</summary>
    void Consider(ref Offers offers, InteractiveSpot spot, bool isPerson, float distance, bool isInReach)
    {
        float alignment = AlignmentWith(spot);
        float felt = distance + spot.givesWay - HeadStartOf(spot) + (isPerson ? SideGlance * (1 - alignment) : 0);
        if (isInReach && felt < offers.Nearness)
        {
            (offers.Nearest, offers.Nearness) = (spot.Object, felt);
            bool isMeant = spot.IsSought || (distance <= Touch && (!isPerson || alignment > FaceToFace));
            offers.IsPassed = !isMeant && (isPerson || IsSeat(spot.Object));
        }
        if (spot.LeadsOn && distance < spot.reach && !OnlyTells(spot))
            offers.Way = spot.Object;
        bool isFaced = isPerson && spot.givesWay == 0 && alignment > FaceToFace;
        if (isPerson && (spot.IsMarked || (isFaced && offers.Beyond == null)))
            offers.Beyond = spot.Object;
        if (isPerson && spot.IsMarked && alignment > FaceToFace)
            offers.Beckoning = spot.Object;
        if (isFaced && distance < Near)
            offers.Faced = spot.Object;
        // Before their counter the person themselves, whichever of the two comes first here.
        bool isSoughtPerson = isPerson && spot.IsSought;
        if (isSoughtPerson || (offers.Sought == null && IsKeeperSought(spot.Object)))
            offers.Sought = spot.Object;
        offers.LooksAtSought |= isSoughtPerson && alignment > Ahead;
    }

    static float HeadStartOf(InteractiveSpot spot) =>
        spot.IsSought ? HeadStartOfSought
        : spot.IsMarked || spot.Get<PickItem>() != null ? HeadStartOfMarked
        : OnlyTells(spot) ? -OnlyWords
        : 0;

    static bool Sells(SceneObject thing) => thing.Get<InteractiveBuyItem>() != null || thing.Get<CatalogueBehaviour>() != null;

    static bool IsSought(SceneObject thing) => thing.Get<InteractiveSpot>() is { IsSought: true };

    static bool IsKeeperSought(SceneObject counter) => counter.Get<CatalogueBehaviour>()?.Keeper is { } keeper && IsSought(keeper.Object);

    static bool IsSeat(SceneObject thing) => thing.Get<PositionAnchor>() is { sitsDown: true };

    static bool OnlyTells(InteractiveSpot spot) => spot.Get<InteractiveSign>() is { CanEnter: true };

    /// <summary>The nearest thing, unless the player more likely means another one beside it.</summary>
    static SceneObject? Choose(in Offers offers)
    {
        var best = offers.Nearest;
        // Whoever waits for the tram does not take the key from it, nor does the bench beside it.
        if (offers.IsPassed)
            best = offers.Way ?? best;
        // Who is face to face with somebody does not want what is for sale beside them. A keeper is spoken to across their counter.
        if (offers.Faced != null && best != null && Sells(best) && best.Get<CatalogueBehaviour>()?.Keeper?.Object != offers.Faced)
            best = offers.Faced;
        // A stool beside the way takes no key from somebody with a sign straight ahead.
        if (offers.IsPassed && best != null && IsSeat(best))
            best = offers.Beckoning ?? best;
        if (best == null || GivesWay(best, offers) || offers.Sought?.Get<InteractiveSpot>() is { WantsWhatIsHeld: true })
            best = offers.Sought ?? best ?? offers.Beyond;
        return best;
    }

    /// <summary>
    /// Nobody who was sent to somebody wants what lies on the table beside them, the next seat, or small talk with a stranger; and who looks at
    /// them wants nothing else, but for a word with a friend whom they go right up to.
    /// </summary>
    static bool GivesWay(SceneObject best, in Offers offers)
    {
        if (IsSought(best) || IsKeeperSought(best))
            return false;
        if (best.Get<RandomCharacterController>() is { HasOnlySmallTalk: true } || best.Get<InteractiveBuyItem>() != null || IsSeat(best))
            return true;
        return offers.LooksAtSought && (best != offers.Faced || offers.IsPassed);
    }

    /// <summary>What the player could mean from where they stand.</summary>
    struct Offers
    {
        public SceneObject? Nearest;

        /// <summary>Metres to the nearest as it feels, which may be fewer than there are.</summary>
        public float Nearness;

        /// <summary>The nearest is somebody or a seat that the player neither goes right up to nor was sent to.</summary>
        public bool IsPassed;

        /// <summary>The door or tram by which the arrow leads on.</summary>
        public SceneObject? Way;

        /// <summary>Whom the player was sent to, or the counter before them.</summary>
        public SceneObject? Sought;

        /// <summary>The player looks at whom they were sent to, who is at most a little out of reach.</summary>
        public bool LooksAtSought;

        /// <summary>Somebody a little out of reach, with a sign over their head or else straight ahead.</summary>
        public SceneObject? Beyond;

        /// <summary>Somebody with a sign over their head, straight ahead and at most a little out of reach.</summary>
        public SceneObject? Beckoning;

        /// <summary>Somebody whom the player stands face to face with.</summary>
        public SceneObject? Faced;
    }
}
