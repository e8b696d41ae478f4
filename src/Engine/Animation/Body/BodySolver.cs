using System.Numerics;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Animation;

/// <summary>Turns the numbers of a pose into places and turns of all bones.</summary>
readonly ref struct BodySolver(Rig rig, Vector3[] places, Quaternion[] turns)
{
    const float Radians = MathF.PI / 180,
        HemRise = 0.085f;

    /// <summary>Radians a second: no joint of an arm turns faster, though what the hand reaches for may leap.</summary>
    const float QuickestArm = 720 * Radians;

    /// <summary>Metres by which cloth keeps clear of a thigh that a step lifts, and the angles between which it does so more and more.</summary>
    const float ClothClear = 0.06f,
        ClearFrom = 14 * Radians,
        ClearAt = 35 * Radians;

    /// <summary>The angle at which the soles of whoever stands on tiptoe are.</summary>
    const float OnToes = 30 * Radians;

    /// <summary>Metres below its standing height from which a seat carries the hips, and legs of any length bend to it.</summary>
    const float OnSeat = 0.25f;

    /// <summary>Poses are made for these measures.</summary>
    static readonly Rig usual = new();

    readonly ReadOnlySpan<Vector3> rest = rig.Rest;

    public void Trunk(ReadOnlySpan<float> pose, BodyGoals goals, SceneObject body)
    {
        var hips = Three(pose, BodyPose.Hips);
        hips.Y -= (rig.Hips - usual.Hips) * Math.Clamp(-hips.Y / OnSeat, 0, 1);
        places[(int)Bone.Pelvis] = rest[(int)Bone.Pelvis] + hips + Vector3.UnitY * goals.Rise;
        turns[(int)Bone.Pelvis] = Turn(Three(pose, BodyPose.HipsTurn));
        var spine = Three(pose, BodyPose.Spine) * 0.5f;
        var chest = Three(pose, BodyPose.Chest);
        var head = Three(pose, BodyPose.Head);
        if (goals.BodyWeight > 0 || goals.HeadWeight > 0)
            Look(goals, body, 2 * spine.Y, ref chest, ref head);
        Chain(Bone.Spine, Bone.Pelvis, spine);
        Chain(Bone.Spine1, Bone.Spine, spine);
        Chain(Bone.Spine2, Bone.Spine1, chest);
        Chain(Bone.Neck, Bone.Spine2, head * 0.4f);
        Chain(Bone.Head, Bone.Neck, head * 0.6f);
        places[(int)Bone.Hair] = places[(int)Bone.Head] + Vector3.Transform(rest[(int)Bone.Hair] - rest[(int)Bone.Head], turns[(int)Bone.Head]);
        turns[(int)Bone.Hair] = turns[(int)Bone.Head];
    }

    public void Leg(ReadOnlySpan<float> pose, int side, BodyGoals goals)
    {
        int at = side * BodyPose.SideSize,
            bone = side * BoneNames.SideSize,
            sign = side == 0 ? 1 : -1;
        var pelvis = turns[(int)Bone.Pelvis];
        var hip = places[(int)Bone.Pelvis] + Vector3.Transform(rest[(int)Bone.LThigh + bone] - rest[(int)Bone.Pelvis], pelvis);
        var sole = Three(pose, BodyPose.Foot + at);
        float outwards = pose[BodyPose.FootTurn + at] * Radians * sign,
            roll = pose[BodyPose.FootTurn + at + 1] * Radians + OnToes * Math.Max(0, goals.Rise / Animator.HighestOnToes);
        var yaw = Quaternion.CreateFromAxisAngle(Vector3.UnitY, outwards);
        var foot = yaw * Quaternion.CreateFromAxisAngle(Vector3.UnitX, roll);
        // The foot rolls over its ball or its heel, which stays where it is.
        var pivot = new Vector3(0, 0, roll > 0 ? 0.085f : -0.05f);
        var ankle = new Vector3(sign * sole.X, sole.Y, sole.Z) + Vector3.Transform(pivot, yaw) + Vector3.Transform(new Vector3(0, rig.Ankle, 0) - pivot, foot);
        var knee = new Vector3(sign * pose[BodyPose.Knee + at], 0, 1);
        Limb(hip, ref ankle, rig.Thigh, rig.Calf, Vector3.Transform(knee, pelvis), 1, (int)Bone.LThigh + bone);
        turns[(int)Bone.LSkirt + bone] = turns[(int)Bone.LThigh + bone];
        places[(int)Bone.LSkirt + bone] = hip + Vector3.Transform(rest[(int)Bone.LSkirt + bone] - rest[(int)Bone.LThigh + bone], pelvis);
        places[(int)Bone.LFoot + bone] = ankle;
        turns[(int)Bone.LFoot + bone] = foot;
        places[(int)Bone.LToe + bone] = ankle + Vector3.Transform(rest[(int)Bone.LToe + bone] - rest[(int)Bone.LFoot + bone], foot);
        turns[(int)Bone.LToe + bone] = roll > 0 ? yaw * Quaternion.CreateFromAxisAngle(Vector3.UnitX, roll * 0.2f) : foot;
    }

    /// <summary>Lays loose cloth on the lap, once both legs have their place. Tells how far the body sits, from 0 to 1.</summary>
    public float Lap()
    {
        var pelvis = turns[(int)Bone.Pelvis];
        // Only sitting lifts both thighs; a step lifts just one.
        float lifted = MathF.Max(0, MathF.Min(LiftOf(Bone.LThigh), LiftOf(Bone.RThigh))),
            sitting = MathF.Min(lifted * 0.75f, 1);
        places[(int)Bone.Hem] = places[(int)Bone.Pelvis] + Vector3.Transform(new Vector3(0, HemRise * sitting, 0), pelvis);
        turns[(int)Bone.Hem] = pelvis;
        places[(int)Bone.Skirt] = places[(int)Bone.Pelvis] + Vector3.Transform(rest[(int)Bone.Skirt] - rest[(int)Bone.Pelvis], pelvis);
        turns[(int)Bone.Skirt] = pelvis * Quaternion.CreateFromAxisAngle(Vector3.UnitX, -lifted);
        ClearCloth(Bone.LThigh, Bone.LSkirt, 1 - sitting);
        ClearCloth(Bone.RThigh, Bone.RSkirt, 1 - sitting);
        var calves = Quaternion.Slerp(turns[(int)Bone.LCalf], turns[(int)Bone.RCalf], 0.5f);
        Hang(Bone.Train, Bone.Skirt, calves, sitting);
        Hang(Bone.LTrain, Bone.LSkirt, turns[(int)Bone.LCalf], sitting);
        Hang(Bone.RTrain, Bone.RSkirt, turns[(int)Bone.RCalf], sitting);
        return sitting;
    }

    /// <summary>
    /// Lets the lower part of a long skirt go on where the upper one ends, turned like the calves of whoever sits. Of whoever walks
    /// it hangs down, or the thighs would tear its sides apart.
    /// </summary>
    void Hang(Bone train, Bone skirt, Quaternion calf, float sitting)
    {
        const float Down = 0.75f;
        places[(int)train] = places[(int)skirt] + Vector3.Transform(rest[(int)train] - rest[(int)skirt], turns[(int)skirt]);
        turns[(int)train] = Quaternion.Slerp(Quaternion.Slerp(turns[(int)skirt], turns[(int)Bone.Skirt], Down), calf, sitting);
    }

    void ClearCloth(Bone thigh, Bone skirt, float weight)
    {
        float lifted = Easing.Smooth((LiftOf(thigh) - ClearFrom) / (ClearAt - ClearFrom));
        places[(int)skirt] += Vector3.Transform(new Vector3(0, 0, ClothClear * lifted * weight), turns[(int)thigh]);
    }

    /// <summary>The angle by which a thigh is raised to the front.</summary>
    float LiftOf(Bone thigh)
    {
        var down = Vector3.Transform(-Vector3.UnitY, Quaternion.Conjugate(turns[(int)Bone.Pelvis]) * turns[(int)thigh]);
        return MathF.Atan2(down.Z, -down.Y);
    }

    /// <param name="seconds">Since the last pose; 0 to take this one at once.</param>
    public void Arm(ReadOnlySpan<float> pose, int side, BodyGoals goals, SceneObject body, float seconds)
    {
        int at = side * BodyPose.SideSize,
            bone = side * BoneNames.SideSize,
            sign = side == 0 ? 1 : -1;
        var chest = turns[(int)Bone.Spine2];
        var chestPlace = places[(int)Bone.Spine2];
        var chestRest = rest[(int)Bone.Spine2];
        var hand = Three(pose, BodyPose.Hand + at);
        hand.X *= sign;
        var goal = Vector3.Lerp(chestPlace + Vector3.Transform(hand - usual.RestOf(Bone.Spine2), chest), hand, pose[BodyPose.Still + at]);
        var elbow = Three(pose, BodyPose.Elbow + at);
        elbow = Vector3.Transform(new Vector3(sign * elbow.X, elbow.Y, elbow.Z), chest);

        ref var wish = ref goals[(BodySide)side];
        if (wish.PositionWeight > 0)
            goal = Vector3.Lerp(goal, body.ToLocal(wish.Position), wish.PositionWeight);

        var upper = rest[(int)Bone.LUpperArm + bone] - chestRest;
        var lift = new Vector3(0, pose[BodyPose.Shoulder + at], pose[BodyPose.Shoulder + at + 1]);
        // A raised arm takes the shoulder along.
        float raised = Vector3.Transform(goal - chestPlace, Quaternion.Conjugate(chest)).Y - upper.Y;
        lift.Y += 0.035f * Math.Clamp(raised / 0.4f, 0, 1);
        var shoulder = chestPlace + Vector3.Transform(upper + lift, chest);
        places[(int)Bone.LClavicle + bone] = chestPlace + Vector3.Transform(rest[(int)Bone.LClavicle + bone] - chestRest + lift * 0.5f, chest);
        // How the joints stood: shoulder, elbow and wrist.
        Quaternion shoulderBefore = TurnIn(Bone.LClavicle, Bone.LUpperArm, bone),
            elbowBefore = TurnIn(Bone.LUpperArm, Bone.LForearm, bone),
            wristBefore = TurnIn(Bone.LForearm, Bone.LHand, bone);
        turns[(int)Bone.LClavicle + bone] = chest;

        if (wish.ElbowWeight > 0)
            elbow = Vector3.Lerp(Vector3.Normalize(elbow), Vector3.Normalize(body.ToLocal(wish.Elbow) - shoulder), wish.ElbowWeight);
        Limb(shoulder, ref goal, rig.UpperArm, rig.Forearm, elbow, -1, (int)Bone.LUpperArm + bone);
        Quaternion atShoulder = TurnIn(Bone.LClavicle, Bone.LUpperArm, bone),
            atElbow = TurnIn(Bone.LUpperArm, Bone.LForearm, bone);
        if (HoldBack(ref atShoulder, shoulderBefore, seconds) | HoldBack(ref atElbow, elbowBefore, seconds))
        {
            var upperArm = turns[(int)Bone.LUpperArm + bone] = chest * atShoulder;
            var forearm = turns[(int)Bone.LForearm + bone] = upperArm * atElbow;
            var joint = places[(int)Bone.LForearm + bone] = shoulder - Vector3.Transform(new Vector3(0, rig.UpperArm, 0), upperArm);
            goal = joint - Vector3.Transform(new Vector3(0, rig.Forearm, 0), forearm);
        }

        var wrist = Three(pose, BodyPose.Wrist + at);
        var turn = turns[(int)Bone.LForearm + bone] * Turn(new Vector3(wrist.X, wrist.Y * sign, wrist.Z * sign));
        if (wish.RotationWeight > 0)
            turn = Quaternion.Slerp(turn, Quaternion.Normalize(Quaternion.Inverse(body.Rotation) * wish.Rotation), wish.RotationWeight);
        var atWrist = Quaternion.Conjugate(turns[(int)Bone.LForearm + bone]) * turn;
        if (HoldBack(ref atWrist, wristBefore, seconds))
            turn = turns[(int)Bone.LForearm + bone] * atWrist;
        places[(int)Bone.LHand + bone] = goal;
        turns[(int)Bone.LHand + bone] = turn;
        float grip = pose[BodyPose.Grip + at];
        var hold = rest[(int)Bone.LHand + bone];
        places[(int)Bone.LFingers + bone] = goal + Vector3.Transform(rest[(int)Bone.LFingers + bone] - hold, turn);
        turns[(int)Bone.LFingers + bone] = turn * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -sign * grip * 1.7f);
        places[(int)Bone.LThumb + bone] = goal + Vector3.Transform(rest[(int)Bone.LThumb + bone] - hold, turn);
        turns[(int)Bone.LThumb + bone] = turn * Quaternion.CreateFromAxisAngle(Vector3.UnitY, -sign * grip * 0.9f);
    }

    /// <summary>How a bone of one side is turned against another.</summary>
    Quaternion TurnIn(Bone parent, Bone bone, int side) => Quaternion.Conjugate(turns[(int)parent + side]) * turns[(int)bone + side];

    /// <summary>Slows down a joint that would turn faster than an arm can. Tells whether it did.</summary>
    static bool HoldBack(ref Quaternion turn, Quaternion before, float seconds)
    {
        if (seconds <= 0)
            return false;
        float angle = 2 * MathF.Acos(MathF.Min(1, MathF.Abs(Quaternion.Dot(before, turn)))),
            most = QuickestArm * seconds;
        if (angle <= most)
            return false;
        turn = Quaternion.Slerp(before, turn, most / angle);
        return true;
    }

    void Chain(Bone bone, Bone parent, Vector3 angles)
    {
        var turn = turns[(int)parent];
        places[(int)bone] = places[(int)parent] + Vector3.Transform(rest[(int)bone] - rest[(int)parent], turn);
        turns[(int)bone] = turn * Turn(angles);
    }

    /// <summary>
    /// Bends two bones so that the end reaches its goal. <paramref name="front"/> is 1 when the middle joint bends forwards
    /// (a knee), -1 when it bends backwards (an elbow).
    /// </summary>
    void Limb(Vector3 start, ref Vector3 end, float first, float second, Vector3 pole, int front, int bone)
    {
        var way = end - start;
        float length = MathF.Max(way.Length(), 0.05f),
            reach = (first + second) * 0.9995f;
        var direction = way.LengthSquared() > 1e-8f ? Vector3.Normalize(way) : -Vector3.UnitY;
        if (length > reach)
            length = reach;
        end = start + direction * length;
        float along = (first * first - second * second + length * length) / (2 * length),
            aside = MathF.Sqrt(MathF.Max(0, first * first - along * along));
        pole -= direction * Vector3.Dot(pole, direction);
        pole = pole.LengthSquared() > 1e-8f ? Vector3.Normalize(pole) : Vector3.UnitZ * front;
        var joint = start + direction * along + pole * aside;
        var hinge = Vector3.Normalize(Vector3.Cross(-direction, pole * front));
        places[bone] = start;
        turns[bone] = Basis(hinge, start - joint);
        places[bone + 1] = joint;
        turns[bone + 1] = Basis(hinge, joint - end);
    }

    /// <summary>The turn that brings x to the hinge and y to the bone's way back.</summary>
    static Quaternion Basis(Vector3 hinge, Vector3 up)
    {
        up = Vector3.Normalize(up);
        var forward = Vector3.Cross(hinge, up);
        return Quaternion.CreateFromRotationMatrix(
            new Matrix4x4(hinge.X, hinge.Y, hinge.Z, 0, up.X, up.Y, up.Z, 0, forward.X, forward.Y, forward.Z, 0, 0, 0, 0, 1)
        );
    }

    /// <param name="turned">Degrees by which the spine below the chest is turned.</param>
    void Look(BodyGoals goals, SceneObject body, float turned, ref Vector3 chest, ref Vector3 head)
    {
        var pelvis = turns[(int)Bone.Pelvis];
        var eyes = places[(int)Bone.Pelvis] + Vector3.Transform(rest[(int)Bone.Head] + new Vector3(0, 0.12f, 0.05f) - rest[(int)Bone.Pelvis], pelvis);
        var trunk = Towards(goals.BodyPoint);
        var turn = new Vector3(trunk.X * 0.5f, trunk.Y, 0) * goals.BodyWeight;
        // The head makes up for a trunk that a gesture turns elsewhere.
        var way = Towards(goals.LookPoint) - turn - new Vector3(0, turned + chest.Y, 0);
        chest += turn;
        head = Vector3.Lerp(head, new Vector3(Math.Clamp(way.X, -40, 40), Math.Clamp(way.Y, -70, 70), head.Z), goals.HeadWeight);

        Vector3 Towards(Vector3 point)
        {
            var direction = Vector3.Transform(body.ToLocal(point) - eyes, Quaternion.Conjugate(pelvis));
            float yaw = MathF.Atan2(direction.X, direction.Z) / Radians,
                pitch = -MathF.Atan2(direction.Y, MathF.Sqrt(direction.X * direction.X + direction.Z * direction.Z)) / Radians;
            // What lies behind is looked at over the nearer shoulder, not with a broken neck.
            return new(Math.Clamp(pitch, -50, 50), Math.Clamp(yaw, -95, 95), 0);
        }
    }

    static Vector3 Three(ReadOnlySpan<float> pose, int channel) => new(pose[channel], pose[channel + 1], pose[channel + 2]);

    static Quaternion Turn(Vector3 degrees) =>
        degrees == Vector3.Zero ? Quaternion.Identity : Quaternion.CreateFromYawPitchRoll(degrees.Y * Radians, degrees.X * Radians, degrees.Z * Radians);
}
