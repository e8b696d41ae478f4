using System.Numerics;

namespace Clipcaster.Engine.Animation;

/// <summary>What code asks of a body for one frame, in world space.</summary>
sealed class BodyGoals
{
    public struct Hand
    {
        public Vector3 Position,
            Elbow;
        public Quaternion Rotation;
        public float PositionWeight,
            ElbowWeight,
            RotationWeight;
    }

    readonly Hand[] hands = new Hand[2];

    /// <summary>What the head turns to, what the trunk does, and what the pupils do.</summary>
    public Vector3 LookPoint { get; private set; }
    public Vector3 BodyPoint { get; private set; }
    public Vector3 EyesPoint { get; private set; }

    public float BodyWeight { get; private set; }
    public float HeadWeight { get; private set; }
    public float EyesWeight { get; private set; }

    /// <summary>Metres by which the hips are higher than in the pose.</summary>
    public float Rise { get; set; }

    public ref Hand this[BodySide side] => ref hands[(int)side];

    public void Clear()
    {
        BodyWeight = HeadWeight = EyesWeight = Rise = 0;
        Array.Clear(hands);
    }

    public void TurnHead(Vector3 point, float weight) => (LookPoint, HeadWeight) = (point, weight);

    public void TurnBody(Vector3 point, float weight) => (BodyPoint, BodyWeight) = (point, weight);

    public void TurnEyes(Vector3 point) => (EyesPoint, EyesWeight) = (point, 1);

    public void SetHand(BodySide side, Vector3 position, float weight) => (this[side].Position, this[side].PositionWeight) = (position, weight);

    public void SetHandRotation(BodySide side, Quaternion rotation, float weight) => (this[side].Rotation, this[side].RotationWeight) = (rotation, weight);

    public void SetElbow(BodySide side, Vector3 position, float weight) => (this[side].Elbow, this[side].ElbowWeight) = (position, weight);
}
