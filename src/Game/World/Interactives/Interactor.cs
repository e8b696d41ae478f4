using System.Numerics;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;

namespace Clipcaster.Game.World;

/// <summary>
/// Gives the keys to the one thing that the player means: whatever feels nearest to them, as <see cref="Feels"/> tells. Zones
/// count beside that thing: the player is in all of them at once.
/// </summary>
public sealed class Interactor : Component
{
    const float EverySeconds = 0.1f;

    /// <summary>Metres by which one reaches farther ahead than to the side, and less far behind.</summary>
    const float Arm = 0.5f;

    /// <summary>The share by which something feels nearer straight ahead than beside the player, and farther away behind them.</summary>
    const float Gaze = 0.7f;

    /// <summary>Metres added to every distance. The more there are, the less it counts which of two things is nearer.</summary>
    const float Ease = 0.3f;

    /// <summary>Metres by which whatever has the keys feels nearer, so that they do not jump between two things.</summary>
    const float Hold = 0.1f;

    /// <summary>How many times as far away as it is feels what the player was sent to, somebody with a sign, the way on, and what can only be read.</summary>
    const float Sought = 0.48f,
        Marked = 0.72f,
        WayOn = 0.75f,
        OnlyWords = 12;

    /// <summary>Metres and degrees within which the player still stands where they stood.</summary>
    const float Step = 0.1f,
        Glance = 10;

    /// <summary>Seconds for which whoever stands still is offered nothing else once what had the keys has gone: they may be about to press.</summary>
    const double Patience = 1;

    readonly List<Interactive> entered = [];

    /// <summary>Whatever had the keys last. It keeps them while the player is busy with it.</summary>
    InteractiveSpot? last;

    /// <summary>Where the player stood and looked. None once they have been busy, such as with a talk, which may have moved and turned them.</summary>
    (Vector3 Position, Vector3 Forward)? stance;

    /// <summary>
    /// Where the player comes to a stand, from which everything is seen. So whoever walks up to something, sees what the key is for and
    /// lets go of the walking keys, does not find it changed a step later.
    /// </summary>
    Vector3 stand;

    double nextLook;

    /// <summary>When whatever had the keys last was still there, as far as the player has stood by since.</summary>
    double lastThere = double.NegativeInfinity;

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
        Look();
    }

    /// <summary>Lets go of the present thing, since the player gets busy.</summary>
    public void ExitCurrentIteractive()
    {
        LetGo();
        (stance, lastThere) = (null, double.NegativeInfinity);
    }

    void LetGo()
    {
        using var left = new Snapshot<Interactive>(entered);
        foreach (var interactive in left)
            if (interactive.Exists())
                interactive.ExitAction();
        entered.Clear();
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
        // Who walks in a scene uses nothing on the way: that would end it.
        if (GameStateManager.get.currentState is GameStateIdleBase)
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

    /// <summary>1 for what is straight ahead, 0 for what is beside the player, -1 for what is behind them. One looks at a thing or at its hint.</summary>
    float AlignmentWith(InteractiveSpot spot) => MathF.Max(AlignmentWith(spot.Object.Position), AlignmentWith(spot.HintPoint));

    float AlignmentWith(Vector3 point)
    {
        var way = (point - stand) with { Y = 0 };
        return way.Length() < 0.02f ? 1 : Vector3.Dot(Vector3.Normalize(way), Object.Forward);
    }

    /// <summary>Whether the player has taken a step or turned since the last look.</summary>
    bool HasMoved()
    {
        var (position, forward) = (stand, Object.Forward);
        bool hasMoved =
            stance is { } before && (Vector3.Distance(position, before.Position) >= Step || ThirdPersonCharacter.Angle(forward, before.Forward) >= Glance);
        if (hasMoved || stance == null)
            stance = (position, forward);
        return hasMoved;
    }

    void Look()
    {
        // Like the HUD, hints wait until the drone has greeted a new player.
        if (IsBusy || !Gates.CharacterMade.IsSet)
            return;
        var meant = FindMeant();
        if (meant?.Object == CurrentIteractive && OffersTheSame())
            return;
        LetGo();
        if (meant == null)
            return;
        CurrentIteractive = meant.Object;
        for (int i = 0; i < meant.Object.Components.Count; i++)
            if (meant.Object.Components[i] is Interactive { IsZone: false, CanEnter: true } offer)
                entered.Add(offer);
        using var found = new Snapshot<Interactive>(entered);
        foreach (var interactive in found)
            interactive.EnterAction();
    }

    InteractiveSpot? FindMeant()
    {
        stand = PlayerManager.get.ThirdPersonCharacter!.NextStand;
        // Whoever stands still may be about to press: nobody who comes by takes the key then, and no door that opens.
        bool isStill = !HasMoved();
        if (isStill && IsStillThere(last))
            lastThere = Host.Clock.Time;
        bool stays = isStill && Host.Clock.Time - lastThere < Patience;
        InteractiveSpot? nearest = null;
        float least = float.PositiveInfinity;
        foreach (var spot in Host.Get<InteractiveSpots>().Spots)
        {
            if (stays && spot != last && !spot.IsSought)
                continue;
            float feels = Feels(spot);
            // What it offers is asked last: that can make garbage, and most things are too far away to matter.
            if (feels < least && !IsBehindWall(spot) && spot.Get<CharacterBase>() is not { IsFading: true } && spot.OffersAnything)
                (nearest, least) = (spot, feels);
        }
        if (nearest != null || !stays)
            last = nearest;
        return nearest;
    }

    /// <summary>Whether it is still within reach and of use.</summary>
    bool IsStillThere(InteractiveSpot? spot) => spot.Exists() && spot.IsActive && Feels(spot) < float.PositiveInfinity && spot.OffersAnything;

    /// <summary>
    /// How far away something feels to the player, and infinity where it is out of reach. Whoever they touch feels nearer than
    /// somebody two steps ahead.
    /// </summary>
    float Feels(InteractiveSpot spot)
    {
        float alignment = AlignmentWith(spot);
        float distance = MathF.Max(0, spot.DistanceTo(stand) - (spot == last ? Hold : 0));
        bool isForLater = spot.onlyAheadBeforeNoon && TimeManager.get.IsBeforeNoon && alignment < 0.5f && !spot.IsSought;
        if (isForLater || distance - Arm * alignment >= spot.reach)
            return float.PositiveInfinity;
        return (distance + Ease) * (1 - Gaze * alignment) * (1 + spot.givesWay) * Interest(spot);
    }

    static float Interest(InteractiveSpot spot) =>
        spot.IsSought ? Sought
        : spot.IsMarked ? Marked
        : spot.Get<InteractiveSign>() is { CanEnter: true } ? OnlyWords
        : spot.LeadsOn ? WayOn
        : 1;
}
