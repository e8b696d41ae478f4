/*
 * Springs a hair tip in world space towards a point below the head, then turns the hair bone after
 * it. Tip and speed last between calls; the turns of head and neck and the place of the hair must
 * be set first.
 */
using System.Numerics;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Animation;

/// <summary>Lets long hair lag behind the head and settle again.</summary>
struct HairSwing
{
    static readonly Vector3 tail = new(0, -0.2f, -0.03f);

    Vector3 tip,
        speed;
    bool started;

    public void Follow(Vector3[] places, Quaternion[] turns, SceneObject body, float seconds)
    {
        var head = turns[(int)Bone.Head];
        // Hangs down half of the way when the head nods.
        var down = Vector3.Transform(tail, Quaternion.Slerp(turns[(int)Bone.Neck], head, 0.5f));
        var root = places[(int)Bone.Hair];
        var aim = body.ToWorld(root + down);
        // Snaps to rest on the first call, without passing time, or when the tip is over 0.3 m
        // off, as after a jump.
        if (!started || seconds <= 0 || Vector3.DistanceSquared(tip, aim) > 0.09f)
        {
            (tip, speed, started) = (aim, default, seconds > 0);
            turns[(int)Bone.Hair] = head;
            return;
        }
        // Small steps keep the spring calm when frames are slow.
        for (float left = MathF.Min(seconds, 0.1f); left > 0; left -= 1 / 120f)
        {
            float step = MathF.Min(left, 1 / 120f);
            speed += ((aim - tip) * 130 - speed * 11) * step;
            tip += speed * step;
        }
        var now = Vector3.Normalize(body.ToLocal(tip) - root);
        var calm = Vector3.Normalize(Vector3.Transform(tail, head));
        var axis = Vector3.Cross(calm, now);
        float sine = axis.Length();
        // Nearly parallel directions give no usable axis to divide by; otherwise the swing stops
        // at 0.6 radians, about 34 degrees.
        if (sine < 1e-4f)
            turns[(int)Bone.Hair] = head;
        else
            turns[(int)Bone.Hair] = Quaternion.CreateFromAxisAngle(axis / sine, MathF.Min(MathF.Asin(MathF.Min(sine, 1)), 0.6f)) * head;
    }
}
