using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Navigation;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.World;
using SkiaSharp;

namespace Clipcaster.Game.Characters;

/// <summary>
/// Held over somebody who walks in the rain. It stays above all heads, closes before doors and roofs and in company, and
/// makes way where it would hide whom the player looks for.
/// </summary>
public sealed class Umbrella : Component, IBodyGoals
{
    const float OpeningTakes = 0.45f,
        LooksEvery = 0.4f;

    /// <summary>Metres to the next door or roof at which it closes, and to the line of sight that it leaves free.</summary>
    const float BeforeShelter = 1.2f,
        Canopy = 0.75f;

    /// <summary>Metres from the middle to the rim, and how near to that a way must go on.</summary>
    const float Reach = 0.48f,
        Gap = 0.22f;

    /// <summary>Metres over the ground at which no rim meets a face, and from the rim to the top.</summary>
    const float OverHeads = 1.78f,
        Dome = 0.18f;

    /// <summary>Children would hold it into the faces of others.</summary>
    const float TallEnough = 0.88f;

    /// <summary>Share of the people who have one; the others trust their raincoats.</summary>
    const float Owners = 0.7f;

    /// <summary>The fist beside the chest, and the top over the head, from the middle of the body.</summary>
    static readonly Vector3 fist = new(-0.2f, 0.02f, 0.2f);
    static readonly Vector2 top = new(-0.09f, 0.05f);

    /// <summary>Where the elbow hangs, seen from the fist.</summary>
    static readonly Vector3 elbow = new(-0.08f, -0.35f, -0.25f);

    /// <summary>The wrist, seen from what the fist holds.</summary>
    static readonly Vector3 wrist = new(-0.024f, 0, -0.052f);
    static readonly Quaternion grip = ValueText.Turn(-90, 0, 0);

    float open,
        untilLook;
    bool isWanted,
        hasColour;

    [Authored]
    ModelRenderer canopy = null!;

    [Authored]
    List<SKColor> colours = [];

    CharacterBase? Bearer => field ??= Object.GetInParents<CharacterBase>();

    void IBodyGoals.WhenPosing(Animator animator)
    {
        if (open <= 0 || animator.Skeleton is not { } body)
            return;
        float share = Easing.Smooth(open);
        var hand = body.PlaceOf(Bone.Spine2) + fist;
        var up = new Vector3(top.X, MathF.Max(OverHeads, OverHeads / Object.LocalScale.Y) + Dome, top.Y);
        var way = Vector3.Normalize(up - hand);
        var stick = canopy.Object;
        stick.LocalPosition = up;
        stick.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.Normalize(Vector3.Cross(Vector3.UnitY, way)), MathF.Acos(way.Y));
        stick.LocalScale = new Vector3(float.Lerp(0.15f, 1, share), 1, float.Lerp(0.15f, 1, share));
        animator.SetHandGoal(BodySide.Right, Object.ToWorld(hand + wrist), share);
        animator.SetElbowHint(BodySide.Right, Object.ToWorld(hand + elbow), share);
        animator.SetHandRotation(BodySide.Right, Object.Rotation * grip, share);
    }

    protected override void WhenCreated() => untilLook = LooksEvery * Object.OwnShare;

    protected override void EachFrame()
    {
        untilLook -= Host.Clock.Delta;
        if (untilLook <= 0)
        {
            untilLook = LooksEvery;
            isWanted = Bearer is { } bearer && IsOfUse(bearer);
            if (isWanted && !hasColour)
                canopy.SetColour("Main", colours[(int)(Object.OwnShare * 97) % colours.Count]);
            hasColour |= isWanted;
        }
        if (open == (isWanted ? 1 : 0))
            return;
        open = Math.Clamp(open + (isWanted ? 1 : -1) * Host.Clock.Delta / OpeningTakes, 0, 1);
        canopy.Visible = open > 0;
    }

    bool IsOfUse(CharacterBase bearer) =>
        WeatherManager.IsWet
        && SceneManager.get.IsOutdoors
        && Object.LocalScale.Y >= TallEnough
        && Object.OwnShare < Owners
        && bearer is { IsHiding: false, Rise: > -0.1f, currentEmotion: null, hooksManager: { HasItemEquipped: false } }
        && ScenePaths.get?.IsNearShelter(Object.Position, BeforeShelter) == false
        && HasRoom()
        && !HidesSomebody(bearer);

    /// <summary>Whether no wall is within its reach, nor the side of a tram: one can walk on all around.</summary>
    bool HasRoom()
    {
        foreach (var (x, z) in (ReadOnlySpan<(int, int)>)[(1, 0), (-1, 0), (0, 1), (0, -1)])
            if (!NavigationWorld.SamplePosition(Object.Position + new Vector3(x, 0, z) * Reach, Gap, out _))
                return false;
        return true;
    }

    /// <summary>Whether it is between the camera and one of the town's people whom a mission or a hint is about.</summary>
    bool HidesSomebody(CharacterBase bearer)
    {
        if (Camera.Main is not { } camera)
            return false;
        var people = NPCManager.get.StoryNPCs;
        var eye = camera.Object.Position;
        for (int i = 0; i < people.Count; i++)
            if (people[i].CharBase is { animator.Skeleton: { StaysSolid: true } } sought && sought != bearer && IsBefore(sought.Object.Position, eye))
                return true;
        return false;
    }

    bool IsBefore(Vector3 person, Vector3 eye)
    {
        var (line, off) = (new Vector2(person.X - eye.X, person.Z - eye.Z), new Vector2(Object.Position.X - eye.X, Object.Position.Z - eye.Z));
        float along = Vector2.Dot(off, line) / line.LengthSquared();
        return along is > 0 and < 1 && Vector2.Distance(off, line * along) < Canopy;
    }
}
