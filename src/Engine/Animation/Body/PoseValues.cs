using System.Numerics;
using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Animation;

/// <summary>
/// What an author can say about a body's pose; what is left out is not touched. Lengths are metres from the point between
/// the feet, angles degrees. Left and right are written alike: x points outwards, so the same numbers mirror each other.
/// </summary>
public abstract class PoseValues
{
    /// <summary>Way of the whole body over the ground: sideways, forwards, turn.</summary>
    [Authored]
    public Vector3? Root { get; set; }

    /// <summary>Where the hips are, off their place when standing.</summary>
    [Authored]
    public Vector3? Hips { get; set; }

    /// <summary>Turns of the trunk from below to above: lean forwards, turn left, tilt right.</summary>
    [Authored]
    public Vector3? HipsTurn { get; set; }

    [Authored]
    public Vector3? Spine { get; set; }

    [Authored]
    public Vector3? Chest { get; set; }

    [Authored]
    public Vector3? Head { get; set; }

    /// <summary>Shoulders: up, forwards.</summary>
    [Authored]
    public Vector2? Shoulders { get; set; }

    [Authored]
    public Vector2? ShoulderL { get; set; }

    [Authored]
    public Vector2? ShoulderR { get; set; }

    /// <summary>Where the wrists are, as if the trunk stood upright; they go along when it moves.</summary>
    [Authored]
    public Vector3? Hands { get; set; }

    [Authored]
    public Vector3? HandL { get; set; }

    [Authored]
    public Vector3? HandR { get; set; }

    /// <summary>The direction in which the elbows point.</summary>
    [Authored]
    public Vector3? Elbows { get; set; }

    [Authored]
    public Vector3? ElbowL { get; set; }

    [Authored]
    public Vector3? ElbowR { get; set; }

    /// <summary>Hands against the forearm: thumb forwards, turn outwards, bend away from the palm.</summary>
    [Authored]
    public Vector3? Wrists { get; set; }

    [Authored]
    public Vector3? WristL { get; set; }

    [Authored]
    public Vector3? WristR { get; set; }

    /// <summary>0 is an open hand, 1 a fist.</summary>
    [Authored]
    public float? Grips { get; set; }

    [Authored]
    public float? GripL { get; set; }

    [Authored]
    public float? GripR { get; set; }

    /// <summary>1 keeps the hand where it is while the trunk moves, as on a table.</summary>
    [Authored]
    public float? Still { get; set; }

    [Authored]
    public float? StillL { get; set; }

    [Authored]
    public float? StillR { get; set; }

    /// <summary>Where the soles are, below the ankle.</summary>
    [Authored]
    public Vector3? Feet { get; set; }

    [Authored]
    public Vector3? FootL { get; set; }

    [Authored]
    public Vector3? FootR { get; set; }

    /// <summary>Feet: turn outwards, then roll; above 0 the heel rises over the ball, below 0 the toes over the heel.</summary>
    [Authored]
    public Vector2? FootTurns { get; set; }

    [Authored]
    public Vector2? FootTurnL { get; set; }

    [Authored]
    public Vector2? FootTurnR { get; set; }

    /// <summary>How far the knees point outwards; 1 is half a right angle.</summary>
    [Authored]
    public float? Knees { get; set; }

    [Authored]
    public float? KneeL { get; set; }

    [Authored]
    public float? KneeR { get; set; }

    /// <summary>Calls <paramref name="set"/> with the channel and value of everything that is said.</summary>
    internal void Visit(Action<int, float> set)
    {
        Three(BodyPose.Root, Root);
        Three(BodyPose.Hips, Hips);
        Three(BodyPose.HipsTurn, HipsTurn);
        Three(BodyPose.Spine, Spine);
        Three(BodyPose.Chest, Chest);
        Three(BodyPose.Head, Head);
        for (int side = 0; side < 2; side++)
        {
            int at = side * BodyPose.SideSize;
            bool left = side == 0;
            Two(BodyPose.Shoulder + at, (left ? ShoulderL : ShoulderR) ?? Shoulders);
            Three(BodyPose.Hand + at, (left ? HandL : HandR) ?? Hands);
            Three(BodyPose.Elbow + at, (left ? ElbowL : ElbowR) ?? Elbows);
            Three(BodyPose.Wrist + at, (left ? WristL : WristR) ?? Wrists);
            One(BodyPose.Grip + at, (left ? GripL : GripR) ?? Grips);
            One(BodyPose.Still + at, (left ? StillL : StillR) ?? Still);
            Three(BodyPose.Foot + at, (left ? FootL : FootR) ?? Feet);
            Two(BodyPose.FootTurn + at, (left ? FootTurnL : FootTurnR) ?? FootTurns);
            One(BodyPose.Knee + at, (left ? KneeL : KneeR) ?? Knees);
        }

        void One(int channel, float? value)
        {
            if (value is { } number)
                set(channel, number);
        }

        void Two(int channel, Vector2? value)
        {
            if (value is not { } pair)
                return;
            set(channel, pair.X);
            set(channel + 1, pair.Y);
        }

        void Three(int channel, Vector3? value)
        {
            if (value is not { } triple)
                return;
            set(channel, triple.X);
            set(channel + 1, triple.Y);
            set(channel + 2, triple.Z);
        }
    }
}
