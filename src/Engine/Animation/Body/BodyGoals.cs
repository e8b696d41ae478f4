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

    public Vector3 LookPoint { get; private set; }
    public float BodyWeight { get; private set; }
    public float HeadWeight { get; private set; }

    public ref Hand this[BodySide side] => ref hands[(int)side];

    public void Clear()
    {
        BodyWeight = HeadWeight = 0;
        Array.Clear(hands);
    }

    public void Look(Vector3 point, float weight, float body, float head) => (LookPoint, BodyWeight, HeadWeight) = (point, weight * body, weight * head);

    public void SetHand(BodySide side, Vector3 position, float weight) => (this[side].Position, this[side].PositionWeight) = (position, weight);

    public void SetHandRotation(BodySide side, Quaternion rotation, float weight) => (this[side].Rotation, this[side].RotationWeight) = (rotation, weight);

    public void SetElbow(BodySide side, Vector3 position, float weight) => (this[side].Elbow, this[side].ElbowWeight) = (position, weight);
}
