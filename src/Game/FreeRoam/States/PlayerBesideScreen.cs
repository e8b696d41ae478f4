using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Cameras;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Input;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.FreeRoam;

/// <summary>
/// Shows the player beside a screen while it is open, from the side from which the place is seen anyway. Stands on a
/// virtual camera.
/// </summary>
public sealed class PlayerBesideScreen : Component
{
    const float TurnTakes = 0.35f;

    /// <summary>How the player stood before they turned to the camera.</summary>
    sealed class Stance
    {
        const float Step = 0.1f;

        public Vector3 Place;
        public Quaternion? Look;

        public bool IsAt(SceneObject player) => Vector3.Distance(player.Position, Place) < Step;
    }

    /// <summary>Metres from the camera within which things such as the heads that wear a shop's hats fill the picture, and what size is no such thing.</summary>
    const float Near = 2.2f,
        Large = 1;

    /// <summary>Metres before the camera that are free of larger things, such as a stall, straight ahead and so many degrees to either side.</summary>
    const float Clear = 1.8f,
        HalfClear = 28;

    /// <summary>Degrees to either side; further round, a wall may be in the way.</summary>
    static readonly float[] detours = [0, 20, -20, 40, -40, 55, -55];

    static readonly float[] sides = [0, HalfClear, -HalfClear];

    /// <summary>Metres above the ground at which the player should be seen: shins, hips and face.</summary>
    static readonly float[] heights = [0.4f, 0.9f, 1.4f];

    /// <summary>Metres from the player on the ground.</summary>
    [Authored]
    float distance = 3.3f;

    [Authored]
    float height = 1.6f;

    /// <summary>What the player does meanwhile, looking this way; one who lies or sits stays as they are.</summary>
    [Authored]
    DialogueEmotion? emotion;

    /// <summary>An object that faces the open side of the room, for places where the previous camera doesn't.</summary>
    [Authored]
    SceneObject? along;

    /// <summary>Back on their feet, the player looks where they looked before the screens, since what they were about to use is there.</summary>
    public static void LookBack(SceneObject player)
    {
        var before = GameHost.Current.Get<Stance>();
        var look = before.Look;
        before.Look = null;
        if (look is not { } there || !before.IsAt(player))
            return;
        bool goes = false;
        Tween.Value(player, () => player.Rotation, Turn, there, TurnTakes);

        void Turn(Quaternion rotation)
        {
            goes |= InputManager.inputs.Walking.Move.Vector != default;
            if (!goes)
                player.Rotation = rotation;
        }
    }

    protected override void WhenEnabled()
    {
        var player = PlayerManager.get;
        if (player.Player.OrNull() is not { } body || Camera.Main is not { } camera || Get<VirtualCamera>() is not { } view)
        {
            Object.SetActive(false);
            return;
        }
        var way = (-along?.Forward ?? camera.Object.Position - body.Position) with { Y = 0 };
        way = way.LengthSquared() > 0.01f ? Vector3.Normalize(way) : body.Forward;
        if (along == null)
            way = PastOthers(body, way);
        if (Get<FollowStage>() is { } follow)
            follow.Offset = way * distance + new Vector3(0, height, 0);
        view.SetTargets(body, body);
        if (emotion == null || player.CharacterBase is not { isAnchored: false } character || SceneObject.TurnAlong(way) is not { } towardsCamera)
            return;
        var before = Host.Get<Stance>();
        // From one screen to the next they stay turned.
        if (before.Look == null || !before.IsAt(body))
            (before.Place, before.Look) = (body.Position, body.Rotation);
        Tween.Value(body, () => body.Rotation, turn => body.Rotation = turn, towardsCamera, TurnTakes);
        character.PlayEmotion(emotion, 0, 0, null);
    }

    /// <summary>The direction nearest to this one in which nobody stands before the player, and little right before the camera.</summary>
    Vector3 PastOthers(SceneObject player, Vector3 way)
    {
        var others = Host.Scenes.FindAll<CharacterBase>();
        others.RemoveAll(other => other.Object == player || other.IsVanished || other.characterType == CharacterType.Drone);
        var things = Host.Scenes.FindAll<ModelRenderer>();
        things.RemoveAll(thing => !thing.Visible || thing.Cutaway || thing.Object.GetInParents<CharacterBase>() != null);
        float cleared = Get<ClearForeground>()?.Depth ?? 0;
        // The first of equals is the nearest.
        return detours
            .Select(degrees => Vector3.Transform(way, ValueText.Turn(0, degrees, 0)))
            .Where(turned => !others.Exists(other => Hides(other.Object.Position, turned)))
            .DefaultIfEmpty(way)
            .MinBy(turned => things.Sum(thing => ShareOfView(thing, turned)));

        // Whoever is nearer to the camera dissolves.
        bool Hides(Vector3 other, Vector3 turned) =>
            distance - Vector3.Dot(other - player.Position, turned) >= cleared
            && TwoShotCamera.StandsBetween(other, player.Position, player.Position + turned * distance);

        float ShareOfView(ModelRenderer thing, Vector3 turned)
        {
            const float HalfView = 0.8f;
            var eye = player.Position + turned * distance + Vector3.UnitY * height;
            float before = Near * heights.Count(up => thing.Crosses(eye, player.Position + Vector3.UnitY * up));
            if (thing.Bounds.Longest > Large)
                return before + Near * sides.Count(side => thing.Crosses(eye, eye - Vector3.Transform(turned, ValueText.Turn(0, side, 0)) * Clear));
            var offset = thing.Bounds.Centre - eye;
            float away = offset.Length();
            return before + (away < Near && Vector3.Dot(offset, -turned) > HalfView * away ? thing.Bounds.Longest * (Near - away) : 0);
        }
    }
}
