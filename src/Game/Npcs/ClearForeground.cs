using System.Numerics;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Dialogues;

namespace Clipcaster.Game.Npcs;

/// <summary>Stands beside a camera that comes near. Whoever would fill its foreground dissolves meanwhile, and goes on with their day.</summary>
public sealed class ClearForeground : Component
{
    /// <summary>A drone is small and hovers above the heads: farther away it hides nothing.</summary>
    const float DroneDepth = 2;

    /// <summary>Metres before somebody that belong to them.</summary>
    const float Shoulders = 0.45f;

    /// <summary>Metres from the line between two who talk, within which a stranger seems to talk with them.</summary>
    const float Eavesdropping = 0.8f;

    readonly HashSet<PlayerVisibility> veiled = [];

    /// <summary>Who belongs to the place itself, such as a festival's dancers.</summary>
    readonly List<CharacterBase> locals = [];

    CharacterBase? subject,
        partner;

    /// <summary>Metres before the camera within which nobody is seen.</summary>
    [Authored]
    public float Depth { get; set; }

    /// <summary>The two who are shown: nobody else is seen between them, or right before one of them.</summary>
    public (CharacterBase One, CharacterBase Other)? Pair { get; set; }

    /// <summary>The distance for passers-by, where they would walk right through what is shown.</summary>
    [Authored]
    float passersByDepth;

    /// <summary>Until it is switched off, nobody is seen between the game's camera and whom it films, wherever it moves.</summary>
    public static ClearForeground Before(CharacterBase subject, CharacterBase? partner)
    {
        var view = Camera.Main!.Object.GetOrAdd<ClearForeground>();
        (view.subject, view.partner, view.Enabled) = (subject, partner, true);
        return view;
    }

    protected override void WhenEnabled()
    {
        locals.Clear();
        locals.AddRange(Host.Scenes.FindAll<CharacterBase>().Where(IsLocal));

        static bool IsLocal(CharacterBase body) =>
            body.characterType is not (CharacterType.Player or CharacterType.StoryNPC or CharacterType.Drone) && body.Get<RandomCharacterController>() == null;
    }

    protected override void EachFrame()
    {
        if (subject.Exists())
            Depth = MathF.Min(DepthOf(subject), partner.Exists() ? DepthOf(partner) : float.PositiveInfinity) - Shoulders;
        var (cast, people) = (NPCManager.get.StoryNPCs, NPCManager.get.randomNPC.People);
        for (int i = 0; i < cast.Count; i++)
            Clear(cast[i].CharBase, Depth);
        for (int i = 0; i < people.Count; i++)
            Clear(people[i].charBase, MathF.Max(Depth, passersByDepth));
        for (int i = 0; i < locals.Count; i++)
            Clear(locals[i], Depth);
        if (DataManager.get.drone.GetDrone()?.Get<CharacterBase>() is { } drone)
            Clear(drone, MathF.Min(Depth, DroneDepth));
    }

    protected override void WhenDisabled()
    {
        foreach (var body in veiled)
            body.IsVeiled = false;
        veiled.Clear();
    }

    public float DepthOf(CharacterBase body) => Vector3.Dot(body.Object.Position - Object.Position, Vector3.Normalize(Object.Forward with { Y = 0 }));

    void Clear(CharacterBase body, float depth)
    {
        if (body.playerVisibility.OrNull() is not { } visibility)
            return;
        bool isShown = Pair is { } pair && (body == pair.One || body == pair.Other);
        bool isInTheWay =
            (!isShown && DepthOf(body) < depth && Vector3.Distance(body.Object.Position, Object.Position) < 2 * depth)
            || (!isShown && HidesPair(body))
            || Covers(body, subject)
            || Covers(body, partner);
        if (isInTheWay)
            veiled.Add(visibility);
        // Checked for everybody in each frame, since the previous camera may have hidden them until now.
        if (isInTheWay || veiled.Remove(visibility))
            visibility.IsVeiled = isInTheWay;
    }

    /// <summary>Whether somebody stands so close before the one who is filmed that the usual depth takes them for a neighbour.</summary>
    bool Covers(CharacterBase body, CharacterBase? filmed) =>
        filmed.Exists() && body != subject && body != partner && TwoShotCamera.StandsBetween(body.Object.Position, filmed.Object.Position, Object.Position);

    bool HidesPair(CharacterBase body) =>
        Pair is { One: var one, Other: var other }
        && one.Exists()
        && other.Exists()
        && (
            TwoShotCamera.StandsBetween(
                body.Object.Position,
                one.Object.Position,
                other.Object.Position,
                body.Get<RandomCharacterController>() != null ? Eavesdropping : Shoulders
            )
            || Covers(body, one)
            || Covers(body, other)
        );
}
