using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Cameras;
using Clipcaster.Game.Characters;

namespace Clipcaster.Game.Dialogues;

public enum HeartSceneShot
{
    /// <summary>Both, side by side.</summary>
    Two,

    /// <summary>The partner's face, past the player's shoulder.</summary>
    Partner,

    /// <summary>The player's face, past the partner's shoulder.</summary>
    Player,

    /// <summary>Both, small in their place.</summary>
    Wide,

    /// <summary>Both and whoever stands with them, from the front, whoever speaks.</summary>
    Group,
}

/// <summary>Glides from one view of a scene's pair to the next. Places are built to be seen from the south, so it stays on that side.</summary>
public sealed class HeartSceneCamera : VirtualCamera
{
    /// <summary>The middle of the picture lies below the faces, which leaves room for the talking box.</summary>
    const float AimHeight = 1.05f;

    public void Frame(HeartSceneShot shot, CharacterBase player, CharacterBase partner, float seconds)
    {
        var (own, theirs) = (player.Object.Position, partner.Object.Position);
        var middle = (own + theirs) / 2;
        var (aim, place) = shot switch
        {
            HeartSceneShot.Partner => Past(own, partner),
            HeartSceneShot.Player => Past(theirs, player),
            HeartSceneShot.Wide => (middle + new Vector3(0, 1.3f, 0), middle + new Vector3(0.8f, 2.4f, 7.5f)),
            HeartSceneShot.Group => (middle + new Vector3(0, 0.95f, 0), middle + new Vector3(0, 1.7f, 5)),
            _ => (middle + new Vector3(0, 0.95f, 0), middle + new Vector3(0, 1.6f, 3.3f + 0.75f * Vector3.Distance(own, theirs))),
        };
        Look(place, aim, seconds);
    }

    /// <param name="seconds">None make it a cut.</param>
    public void Look(Vector3 place, Vector3 aim, float seconds)
    {
        var turn = SceneObject.TurnAlong(aim - place) ?? Object.Rotation;
        Tween.KillAll(Object);
        if (seconds <= 0)
        {
            (Object.Position, Object.Rotation) = (place, turn);
            return;
        }
        Object.MoveTo(place, seconds).Eased(Ease.InOutCubic);
        Object.TurnTo(turn, seconds).Eased(Ease.InOutCubic);
    }

    static (Vector3 Aim, Vector3 Place) Past(Vector3 listener, CharacterBase speaker)
    {
        float size = speaker.animator!.Object.LocalScale.Y;
        var feet = speaker.Object.Position;
        return (
            Vector3.Lerp(feet, listener, 0.2f) + Vector3.UnitY * (1.6f * size - 1.6f + AimHeight + 0.12f),
            feet + new Vector3(MathF.Sign(listener.X - feet.X) * 2.1f, 1.5f, 1.9f)
        );
    }
}
