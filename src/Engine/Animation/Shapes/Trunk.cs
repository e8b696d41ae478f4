using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Rendering;
using Clipcaster.Engine.Rendering.Shapes;

namespace Clipcaster.Engine.Animation.Shapes;

/// <summary>Cloth or skin around the trunk, soft at the waist. Below the hips it follows the legs, as skirts do.</summary>
public sealed class Trunk : Shape
{
    const float Roundness = 0.85f;

    static readonly (float Height, Bone Bone)[] spine = [(0.03f, Bone.Pelvis), (0.12f, Bone.Spine), (0.21f, Bone.Spine1), (0.30f, Bone.Spine2)];

    /// <summary>Where a loose hem gathers when its wearer sits: below this height over the hips, and before the part sat upon.</summary>
    const float LapTop = 0.1f,
        SeatFront = -0.09f,
        LegsBegin = -0.06f;

    /// <summary>The bare form: height over the hips, half the width, half the depth.</summary>
    static readonly Vector3[] form =
    [
        new(-0.08f, 0.171f, 0.124f),
        new(-0.03f, 0.169f, 0.125f),
        new(0.02f, 0.161f, 0.120f),
        new(0.07f, 0.147f, 0.111f),
        new(0.12f, 0.141f, 0.107f),
        new(0.18f, 0.144f, 0.109f),
        new(0.24f, 0.150f, 0.112f),
        new(0.30f, 0.154f, 0.110f),
        new(0.345f, 0.147f, 0.101f),
        new(0.380f, 0.121f, 0.086f),
        new(0.410f, 0.072f, 0.066f),
        new(0.425f, 0.045f, 0.045f),
    ];

    /// <summary>Lowest and highest point over the hips, where it follows the form of the body.</summary>
    [Authored]
    public Vector2 Span { get; set; } = new(0, 0.425f);

    /// <summary>A form of its own, from below: height over the hips, half the width, half the depth.</summary>
    [Authored]
    public List<Vector3> Rings { get; set; } = [];

    /// <summary>How far it stands off.</summary>
    [Authored]
    public float Off { get; set; }

    /// <summary>Degrees to each side of the front that are left open, as in a jacket.</summary>
    [Authored]
    public float Open { get; set; }

    /// <summary>Degrees to each side of the front that are covered, as by an apron; 0 goes all around.</summary>
    [Authored]
    public float Front { get; set; }

    /// <summary>How much of the legs' motion the lower rim takes.</summary>
    [Authored]
    public float Legs { get; set; } = 0.7f;

    /// <summary>Whether it hangs over trousers, so that its front rides up on the lap of whoever sits.</summary>
    [Authored]
    public bool Loose { get; set; }

    /// <summary>Whether it is a coat's, below which all other clothes show only their legs.</summary>
    [Authored]
    public bool Covers { get; set; }

    [Authored]
    public int Sides { get; set; } = 24;

    protected internal override void Build(ShapePainter painter)
    {
        var mesh = painter.Mesh;
        bool closed = Open <= 0 && Front <= 0;
        var rings = Rings.Count > 0 ? Rings : Fitted();
        var points = new Vector3[rings.Count, Sides];
        for (int row = 0; row < rings.Count; row++)
        for (int i = 0; i < Sides; i++)
        {
            float share = i / (float)(closed ? Sides : Sides - 1),
                open = float.DegreesToRadians(Open),
                front = float.DegreesToRadians(Front);
            float angle = Front > 0 ? front * (2 * share - 1) : open + (MathF.Tau - 2 * open) * share;
            var (sin, cos) = MathF.SinCos(angle);
            var ring = rings[row];
            // The shoulders lie a little further back than the belly.
            float back = -0.008f * Math.Clamp((ring.X - 0.25f) / 0.15f, 0, 1);
            points[row, i] = new(Oval.At(sin, Roundness) * (ring.Y + Off), OnBone.Cut.Hips + ring.X, Oval.At(cos, Roundness) * (ring.Z + Off) + back);
        }
        mesh.Skin = Weigh;
        mesh.Rings(points, closed, facing: Front > 0 ? Vector3.UnitZ : null);
        mesh.Skin = null;
    }

    /// <summary>The legs of a garment below a coat. The rest is left out, since no coat is wide enough for all clothes in every pose.</summary>
    internal static MeshData BelowCoat(MeshData garment)
    {
        var (corners, indices) = (garment.Vertices, garment.Indices);
        var legs = new List<int>(indices.Length);
        for (int i = 0; i < indices.Length; i += 3)
            if (IsLeg((Bone)corners[indices[i]].Bone))
                legs.AddRange(indices.AsSpan(i, 3));
        return new(corners, [.. legs]);

        static bool IsLeg(Bone bone) => bone is (>= Bone.LThigh and <= Bone.LToe) or (>= Bone.RThigh and <= Bone.RToe);
    }

    /// <summary>The form of the body within the span, in even steps that bend softly.</summary>
    List<Vector3> Fitted()
    {
        int steps = Math.Max(1, (int)MathF.Ceiling((Span.Y - Span.X) / 0.026f));
        return [.. Enumerable.Range(0, steps + 1).Select(step => At(Span.X + (Span.Y - Span.X) * step / steps))];

        static Vector3 At(float height)
        {
            int i = 1;
            while (i < form.Length - 1 && form[i].X < height)
                i++;
            float share = Math.Clamp((height - form[i - 1].X) / (form[i].X - form[i - 1].X), 0, 1);
            return Spline.Through(form, (i - 1 + share) / (form.Length - 1)) with { X = height };
        }
    }

    BoneWeight Weigh(Vector3 point)
    {
        float height = point.Y - OnBone.Cut.Hips;
        if (Loose && height < LapTop && point.Z > SeatFront)
        {
            float down = Math.Min((LapTop - height) / LapTop, 1),
                front = Math.Min((point.Z - SeatFront) / 0.06f, 1);
            return new((int)Bone.Pelvis, (int)Bone.Hem, down * front);
        }
        if (height < 0.02f && Legs > 0)
        {
            if (height > LegsBegin)
                return new((int)Bone.Pelvis, (int)Bone.Skirt, (0.02f - height) / (0.02f - LegsBegin));
            float down = Math.Clamp((LegsBegin - height) / 0.09f, 0, 1),
                side = Math.Clamp(MathF.Abs(point.X) / 0.09f, 0, 1);
            bool isBelowKnees = point.Y < OnBone.Cut.RestOf(Bone.Train).Y;
            var (middle, left, right) = isBelowKnees ? (Bone.Train, Bone.LTrain, Bone.RTrain) : (Bone.Skirt, Bone.LSkirt, Bone.RSkirt);
            return new((int)middle, (int)(point.X > 0 ? left : right), Legs * down * side * (2 - side));
        }
        if (height <= spine[0].Height)
            return new((int)spine[0].Bone);
        for (int i = 1; i < spine.Length; i++)
            if (height < spine[i].Height)
            {
                float share = (height - spine[i - 1].Height) / (spine[i].Height - spine[i - 1].Height);
                return new((int)spine[i - 1].Bone, (int)spine[i].Bone, share);
            }
        return new((int)Bone.Spine2);
    }
}
