/*
 * Gives animation one shape, a Vector4, for the values it can move, whatever the type of the field
 * behind them. OfObject serves the built-in names of a scene object, and Of finds a member by
 * reflection once and compiles a reader and a writer for it. Both pass through the To and From
 * conversions, which must cover the same types. Parse turns written text into the same four
 * numbers, so that it can be handed to Write.
 */
using System.Collections.Concurrent;
using System.Linq.Expressions;
using System.Numerics;
using System.Reflection;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Scenes;
using SkiaSharp;

namespace Clipcaster.Engine.Animation;

/// <summary>Reads and writes one field as four numbers, without boxing them.</summary>
sealed class AnimatedField(Func<object, Vector4> read, Action<object, Vector4> write)
{
    /// <summary>
    /// Failures are kept as null too, so a name that cannot move is searched for only once per
    /// type.
    /// </summary>
    static readonly ConcurrentDictionary<(Type, string), AnimatedField?> known = new();

    /// <summary>
    /// Rotation is in degrees about x, y and z. Active switches at 0.5, so a value blended from 0
    /// to 1 turns it on halfway.
    /// </summary>
    static readonly Dictionary<string, AnimatedField> ofObjects = new(StringComparer.OrdinalIgnoreCase)
    {
        ["position"] = new(item => new(((SceneObject)item).LocalPosition, 0), (item, value) => ((SceneObject)item).LocalPosition = From<Vector3>(value)),
        ["rotation"] = new(
            item => Angles(((SceneObject)item).LocalRotation),
            (item, value) => ((SceneObject)item).LocalRotation = ValueText.Turn(value.X, value.Y, value.Z)
        ),
        ["scale"] = new(item => new(((SceneObject)item).LocalScale, 0), (item, value) => ((SceneObject)item).LocalScale = From<Vector3>(value)),
        ["active"] = new(item => new(((SceneObject)item).ActiveSelf ? 1 : 0), (item, value) => ((SceneObject)item).SetActive(value.X >= 0.5f)),
    };

    public Vector4 Read(object owner) => read(owner);

    public void Write(object owner, Vector4 value) => write(owner, value);

    public static AnimatedField? OfObject(string name) => ofObjects.GetValueOrDefault(name);

    /// <summary>An authored field or public property by name; null when there is none that can move.</summary>
    public static AnimatedField? Of(Type type, string name) => known.GetOrAdd((type, name.ToLowerInvariant()), static key => Make(key.Item1, key.Item2));

    /// <summary>
    /// A flag or a single number fills all four places: "2" becomes (2, 2, 2, 2), which scales an
    /// object evenly. Two or three numbers leave the rest at 0, none gives zeros, and numbers after
    /// the fourth are ignored. Text with # that is no colour falls through to the later tests.
    /// </summary>
    public static Vector4 Parse(string text)
    {
        if (text.StartsWith('#') && ValueText.TryParse(text, typeof(SKColor), out var colour, out _))
            return To((SKColor)colour!);
        if (bool.TryParse(text, out bool flag))
            return new(flag ? 1 : 0);
        var numbers = ValueText.Numbers(text);
        return numbers.Length switch
        {
            0 => default,
            1 => new(numbers[0]),
            2 => new(numbers[0], numbers[1], 0, 0),
            3 => new(numbers[0], numbers[1], numbers[2], 0),
            _ => new(numbers[0], numbers[1], numbers[2], numbers[3]),
        };
    }

    static AnimatedField? Make(Type type, string name)
    {
        // DeclaredOnly makes the loop below look at one class at a time, from the type up to its
        // bases. The nearest match wins, and private members of base classes are found, which a
        // search from the derived type would miss. IgnoreCase is needed because Of passes the name
        // in lower case.
        const BindingFlags Any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.IgnoreCase | BindingFlags.DeclaredOnly;
        MemberInfo? member = null;
        for (var level = type; level != null && member == null; level = level.BaseType)
            member =
                level.GetProperty(name, Any) is { CanRead: true, CanWrite: true } property
                && (property.SetMethod!.IsPublic || property.IsDefined(typeof(AuthoredAttribute)))
                    ? property
                : level.GetField(name, Any) is { } field && field.IsDefined(typeof(AuthoredAttribute)) ? field
                : null;
        if (member == null)
            return null;
        var valueType = member is PropertyInfo info ? info.PropertyType : ((FieldInfo)member).FieldType;
        // The overloads of To decide which types can move; a string field has none and gives null.
        var to = typeof(AnimatedField).GetMethod(nameof(To), BindingFlags.Static | BindingFlags.NonPublic, [valueType]);
        if (to == null)
            return null;
        var owner = Expression.Parameter(typeof(object));
        var value = Expression.Parameter(typeof(Vector4));
        // The owner arrives as object, so it is cast to the declaring class. The same access
        // serves as source for the reader and as target for the writer.
        var place = Expression.MakeMemberAccess(Expression.Convert(owner, member.DeclaringType!), member);
        var read = Expression.Lambda<Func<object, Vector4>>(Expression.Call(to, place), owner).Compile();
        var from = typeof(AnimatedField).GetMethod(nameof(From), BindingFlags.Static | BindingFlags.NonPublic)!.MakeGenericMethod(valueType);
        var write = Expression.Lambda<Action<object, Vector4>>(Expression.Assign(place, Expression.Call(from, value)), owner, value).Compile();
        return new AnimatedField(read, write);
    }

    static Vector4 To(float value) => new(value);

    /// <summary>
    /// A float holds whole numbers exactly only up to 16,777,216; larger ones may come back
    /// changed.
    /// </summary>
    static Vector4 To(int value) => new(value);

    static Vector4 To(bool value) => new(value ? 1 : 0);

    static Vector4 To(Vector2 value) => new(value, 0, 0);

    static Vector4 To(Vector3 value) => new(value, 0);

    static Vector4 To(Vector4 value) => value;

    /// <summary>
    /// Channels stay in 0 to 255, the range that Byte expects on the way back.
    /// </summary>
    static Vector4 To(SKColor value) => new(value.Red, value.Green, value.Blue, value.Alpha);

    /// <summary>
    /// The types used here are value types, so the runtime compiles a body for each and can drop
    /// the other branches and the boxing casts. A type with a To but no branch here would reach the
    /// colour at the end and fail in its cast.
    /// </summary>
    static T From<T>(Vector4 value)
    {
        if (typeof(T) == typeof(float))
            return (T)(object)value.X;
        // Halves round to the even number: 2.5 gives 2 and 3.5 gives 4.
        if (typeof(T) == typeof(int))
            return (T)(object)(int)MathF.Round(value.X);
        if (typeof(T) == typeof(bool))
            return (T)(object)(value.X >= 0.5f);
        if (typeof(T) == typeof(Vector2))
            return (T)(object)new Vector2(value.X, value.Y);
        if (typeof(T) == typeof(Vector3))
            return (T)(object)new Vector3(value.X, value.Y, value.Z);
        if (typeof(T) == typeof(Vector4))
            return (T)(object)value;
        return (T)(object)new SKColor(Byte(value.X), Byte(value.Y), Byte(value.Z), Byte(value.W));
    }

    /// <summary>
    /// Blending may overshoot, so the value is clamped before the cast: 300 gives 255 and -4 gives
    /// 0.
    /// </summary>
    static byte Byte(float value) => (byte)Math.Clamp(MathF.Round(value), 0, 255);

    /// <summary>
    /// Undoes the rotation into degrees. A quarter turn about y has W and Y near 0.707, so yaw is
    /// Atan2(1, 0), or 90. A turn of 270 reads back as -90.
    /// </summary>
    static Vector4 Angles(Quaternion turn)
    {
        const float Degrees = 180 / MathF.PI;
        // Rounding can push the sine just past 1, where Asin would give NaN.
        float pitch = MathF.Asin(Math.Clamp(2 * (turn.W * turn.X - turn.Y * turn.Z), -1, 1));
        float yaw = MathF.Atan2(2 * (turn.W * turn.Y + turn.X * turn.Z), 1 - 2 * (turn.X * turn.X + turn.Y * turn.Y));
        float roll = MathF.Atan2(2 * (turn.W * turn.Z + turn.X * turn.Y), 1 - 2 * (turn.X * turn.X + turn.Z * turn.Z));
        return new Vector4(pitch, yaw, roll, 0) * Degrees;
    }
}
