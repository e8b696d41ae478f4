using System.Numerics;
using Clipcaster.Engine.Animation;

namespace Clipcaster.Game.World;

/// <summary>All spots of the loaded places at which something can be used.</summary>
sealed class InteractiveSpots
{
    public readonly List<InteractiveSpot> Spots = [];
    public readonly List<HintBarrier> Barriers = [];
}

/// <summary>Where the player must stand to use the interactives of this object.</summary>
public sealed class InteractiveSpot : Component
{
    /// <summary>Size on the ground, around the object's own position.</summary>
    [Authored]
    public Vector2 size { get; private set; } = new(0.4f, 0.4f);

    [Authored]
    public Vector3 centre { get; private set; }

    /// <summary>Metres around it within which it offers itself.</summary>
    [Authored]
    public float reach { get; private set; } = 1.1f;

    /// <summary>The share by which it feels farther away than it is, as an ornament does beside a desk; below 0 it feels nearer.</summary>
    [Authored]
    public float givesWay { get; private set; }

    /// <summary>Before noon it offers itself only to whoever looks towards it, as a bed does, which one leaves with other plans.</summary>
    [Authored]
    public bool onlyAheadBeforeNoon { get; private set; }

    /// <summary>Where the hint floats, above the object.</summary>
    [Authored]
    public float hintHeight { get; private set; } = 1.5f;

    /// <summary>The player was sent here, so it goes before what is only a little nearer, such as a keeper's till.</summary>
    public bool IsSought
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            KeepInSight();
        }
    }

    /// <summary>The arrow leads the player on through this door, or by the tram that stops here.</summary>
    public bool LeadsOn { get; set; }

    /// <summary>Somebody who has a sign over their head, whether or not it makes way for a hint just now.</summary>
    public bool IsMarked
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            KeepInSight();
        }
    }

    /// <summary>The player holds what this person waits for, so at their counter the first key hands it over.</summary>
    public bool WantsWhatIsHeld { get; set; }

    /// <summary>The player is told of it now.</summary>
    internal bool IsOffered
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            KeepInSight();
        }
    }

    public Vector3 HintPoint => Object.ToWorld(centre) + new Vector3(0, hintHeight, 0);

    public bool OffersAnything
    {
        get
        {
            var components = Object.Components;
            for (int i = 0; i < components.Count; i++)
                if (components[i] is Interactive { IsZone: false, CanEnter: true })
                    return true;
            return false;
        }
    }

    /// <summary>Metres on the ground from a point of the world to the nearest edge; 0 inside.</summary>
    public float DistanceTo(Vector3 point)
    {
        var local = Object.ToLocal(point) - centre;
        var outside = Vector2.Max(Vector2.Abs(new Vector2(local.X, local.Z)) - size / 2, Vector2.Zero);
        return MathF.Abs(local.Y) > 2 ? float.PositiveInfinity : outside.Length();
    }

    /// <summary>Somebody whom a prompt or a sign belongs to does not fade before the camera.</summary>
    void KeepInSight() => Object.GetInChildren<Skeleton>()?.StaysSolid = IsSought || IsOffered || IsMarked;

    protected override void WhenEnabled() => Host.Get<InteractiveSpots>().Spots.Add(this);

    protected override void WhenDisabled() => Host.Get<InteractiveSpots>().Spots.Remove(this);
}
