/*
 * Converts attribute text into typed values, reading numbers with the invariant culture so that
 * content means the same on every machine. TryParse hands the text to Parse, which takes the first
 * case that fits the type, and turns the expected exceptions into a message. Classes without a
 * case of their own take part through a public static Parse(string), found by reflection. What is
 * learnt about a type is kept in concurrent dictionaries, so calls need no order.
 */
using System.Collections.Concurrent;
using System.Globalization;
using System.Numerics;
using System.Reflection;
using SkiaSharp;

namespace Clipcaster.Engine.Assets;

/// <summary>Turns the text of an attribute into a value of a field's class.</summary>
public static class ValueText
{
    static readonly char[] separators = [' ', ',', '\n', '\t'];
    static readonly ConcurrentDictionary<Type, MethodInfo?> parsers = new();
    static readonly ConcurrentDictionary<Type, Func<string, object>?> readers = new();

    /// <summary>Whether values of this class are written as one piece of text.</summary>
    public static bool IsPlain(Type type)
    {
        // A nullable type counts as the type inside it.
        type = Nullable.GetUnderlyingType(type) ?? type;
        return type.IsPrimitive
            || type.IsEnum
            || type == typeof(string)
            || type == typeof(Vector2)
            || type == typeof(Vector3)
            || type == typeof(Vector4)
            || type == typeof(Quaternion)
            || type == typeof(SKColor)
            || FindParser(type) != null;
    }

    /// <summary>The value, or false with the reason.</summary>
    public static bool TryParse(string text, Type type, out object? value, out string problem)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        problem = "";
        value = null;
        // Parse reports bad text by throwing. What a class's own Parse throws arrives wrapped in a
        // TargetInvocationException, because it is invoked by reflection.
        try
        {
            value = Parse(text, type);
            return true;
        }
        catch (Exception exception) when (exception is FormatException or OverflowException or ArgumentException or TargetInvocationException)
        {
            problem =
                type.IsEnum ? $"{type.Name} has no value '{text}'.{ContentError.SuggestOrList(text, Enum.GetNames(type))}"
                : type == typeof(SKColor) ? $"'{text}' is no colour such as #FF8800.{ContentError.Suggest(text, Interface.Theme.Names)}"
                : $"'{text}' is no {Describe(type)}.";
            return false;
        }
    }

    /// <summary>Makes a new object of a text that has been read before; null for plain values, which never change.</summary>
    public static Func<string, object>? ReaderOf(Type type) =>
        readers.GetOrAdd(
            type,
            static type =>
                FindParser(type) is not { } parser ? null
                : !type.IsValueType ? parser.CreateDelegate<Func<string, object>>()
                : HoldsObjects(type) ? text => parser.Invoke(null, [text])!
                : null
        );

    /// <summary>
    /// Empty pieces are dropped, so "1, 2" gives two numbers, and blank text gives an empty array
    /// instead of an error.
    /// </summary>
    public static float[] Numbers(string text) =>
        [.. text.Split(separators, StringSplitOptions.RemoveEmptyEntries).Select(part => float.Parse(part, CultureInfo.InvariantCulture))];

    static object Parse(string text, Type type)
    {
        if (type == typeof(string))
            return text;
        // Enum.Parse expects commas between flags, so "A|B" is read as "A,B" and the values are
        // combined.
        if (type.IsEnum)
            return Enum.Parse(type, text.Replace('|', ','), ignoreCase: true);
        // Must come before the primitives: Convert.ChangeType would refuse "1" and "0" for a bool.
        if (type == typeof(bool))
            return text is "1" || (text is not "0" && bool.Parse(text));
        if (type.IsPrimitive)
            return Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
        if (type == typeof(SKColor))
            return ParseColour(text);
        if (FindParser(type) is { } parser)
            return parser.Invoke(null, [text])!;
        var n = Numbers(text);
        // A single number fills all components, so "2" gives (2, 2); any count other than one or
        // two is refused.
        if (type == typeof(Vector2))
            return n.Length == 1 ? new Vector2(n[0]) : Exactly(n, 2, () => new Vector2(n[0], n[1]));
        if (type == typeof(Vector3))
            return n.Length == 1 ? new Vector3(n[0]) : Exactly(n, 3, () => new Vector3(n[0], n[1], n[2]));
        if (type == typeof(Vector4))
            return n.Length == 1 ? new Vector4(n[0]) : Exactly(n, 4, () => new Vector4(n[0], n[1], n[2], n[3]));
        // A single number turns around y: "90" means the same as "0 90 0".
        if (type == typeof(Quaternion))
            return n.Length == 1 ? Turn(0, n[0], 0) : Exactly(n, 3, () => Turn(n[0], n[1], n[2]));
        throw new FormatException();
    }

    /// <summary>A rotation from degrees around x, y and z, applied in the order z, x, y.</summary>
    public static Quaternion Turn(float x, float y, float z)
    {
        const float Radians = MathF.PI / 180;
        // The method takes yaw, pitch and roll, which are y, x and z, hence the changed order.
        return Quaternion.CreateFromYawPitchRoll(y * Radians, x * Radians, z * Radians);
    }

    /// <summary>"#RRGGBB", "#RRGGBBAA", or a name of the theme such as "Coral" or "Ink 40%".</summary>
    static SKColor ParseColour(string text)
    {
        // Names go first, so one made of hex digits alone still means the theme's colour.
        if (Interface.Theme.TryFind(text, out var named))
            return named;
        var hex = text.TrimStart('#');
        if (hex.Length is not (6 or 8))
            throw new FormatException();
        uint value = uint.Parse(hex, NumberStyles.HexNumber, CultureInfo.InvariantCulture);
        // SKColor wants alpha in the top byte. Six digits get FF there; with eight, alpha is
        // written last and moves to the front: 11223380 becomes 80112233.
        return hex.Length == 6 ? new SKColor(value | 0xFF000000) : new SKColor((value >> 8) | (value << 24));
    }

    /// <summary>
    /// Checks the count before calling make, whose indexes would otherwise run past the array.
    /// </summary>
    static T Exactly<T>(float[] numbers, int count, Func<T> make) => numbers.Length == count ? make() : throw new FormatException();

    /// <summary>
    /// Null for types of the System namespace, even those with a Parse of their own. Null is cached
    /// too, so a fruitless search is not repeated.
    /// </summary>
    static MethodInfo? FindParser(Type type) =>
        parsers.GetOrAdd(
            type,
            static type =>
                type.IsPrimitive || type.Namespace == "System"
                    ? null
                    : type.GetMethod("Parse", BindingFlags.Public | BindingFlags.Static | BindingFlags.FlattenHierarchy, [typeof(string)])
        );

    /// <summary>
    /// Copies of a struct share the objects its fields refer to, so ReaderOf parses the text anew
    /// for such a type. Strings do not count, since they cannot change.
    /// </summary>
    static bool HoldsObjects(Type type) =>
        type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
            .Any(field => !field.FieldType.IsValueType && field.FieldType != typeof(string));

    /// <summary>
    /// Type.Name gives the runtime's names, so a float arrives here as "Single".
    /// </summary>
    static string Describe(Type type) =>
        type.Name switch
        {
            "Single" or "Double" => "number",
            "Int32" or "Int64" => "whole number",
            "Boolean" => "true or false",
            var name => name,
        };
}
