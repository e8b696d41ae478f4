using System.Numerics;

namespace Clipcaster.Engine.Animation.Shapes;

/// <summary>The one form of all heads, on which faces, hair and hats lie. Lengths are those of the head's own space.</summary>
static class HeadForm
{
    /// <summary>From the head's own space to metres.</summary>
    const float Scale = 1.13f;

    /// <summary>Its middle, seen from where the head's bone begins.</summary>
    static readonly Vector3 centre = new(0, 0.12f, 0.012f);

    /// <summary>Before it is rounded further.</summary>
    static readonly Vector3 radii = new(0.139f, 0.160f, 0.142f);

    /// <summary>From the head's own space to that of the whole body.</summary>
    public static Matrix4x4 OnBody => Matrix4x4.CreateScale(Scale) * Matrix4x4.CreateTranslation(OnBone.Cut.RestOf(Bone.Head) + centre);

    /// <summary>Side of the square that the picture of the face covers.</summary>
    public const float PictureSide = 0.26f;

    /// <summary>A point at so many degrees from the face, to its left, and from the level of the ears upwards.</summary>
    public static Vector3 Surface(float around, float up, float lift = 0)
    {
        var (sinA, cosA) = MathF.SinCos(float.DegreesToRadians(around));
        var (sinU, cosU) = MathF.SinCos(float.DegreesToRadians(up));
        var way = new Vector3(sinA * cosU, sinU, cosA * cosU);
        return Skull(way) + way * lift;
    }

    /// <summary>The reverse of <see cref="Surface"/>, near enough for hair.</summary>
    public static (float Around, float Up, float Lift) PlaceOf(Vector3 point)
    {
        var way = Vector3.Normalize(point / radii);
        return (
            float.RadiansToDegrees(MathF.Atan2(way.X, way.Z)),
            float.RadiansToDegrees(MathF.Asin(Math.Clamp(way.Y, -1, 1))),
            point.Length() - Skull(way).Length()
        );
    }

    /// <summary>Where on the picture a point lies; everything behind the cheeks takes the clear rim.</summary>
    public static Vector2 OnPicture(Vector3 point)
    {
        float side = point.X > 0 ? 1 : 0,
            height = Math.Clamp(0.5f - (point.Y + 0.01f) / PictureSide, 0, 1);
        if (point.Z > 0.03f)
            return new(Math.Clamp(0.5f + point.X / PictureSide, 0, 1), height);
        return new(side, point.Z > -0.05f ? height : 0);
    }

    static Vector3 Skull(Vector3 way)
    {
        var point = way * radii;
        var squares = way * way;
        point *= 1.05f - 0.05f * Vector3.Dot(squares, squares);
        if (point.Y < 0)
        {
            float low = -point.Y / 0.16f;
            point.X *= 1 - 0.24f * low * low;
            point.Z = point.Z > 0 ? point.Z + 0.006f * low : point.Z * (1 - 0.30f * low * low);
        }
        else if (point.Z < 0)
            point.Z *= 1.05f;
        // Round cheeks.
        float cheek = (point.Y + 0.05f) / 0.045f;
        point.X *= 1 + 0.05f * MathF.Exp(-cheek * cheek);
        return point;
    }
}
