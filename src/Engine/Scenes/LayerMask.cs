using System.Collections.Concurrent;

namespace Clipcaster.Engine.Scenes;

/// <summary>
/// A choice of layers, for what a camera sees or a ray hits. Content writes their names, "Default, Player", or those
/// left out: "-Hidden".
/// </summary>
public readonly record struct LayerMask(uint Bits)
{
    static readonly ConcurrentDictionary<string, uint> known = new(StringComparer.OrdinalIgnoreCase);

    public static LayerMask Everything { get; } = new(uint.MaxValue);
    public static LayerMask Nothing { get; } = new(0);

    /// <summary>The layers that it was written with, be it to take them or to leave them out.</summary>
    public IEnumerable<string> Named
    {
        get
        {
            // Only a mask that leaves layers out has the last bit.
            uint named = Bits >> 31 == 1 ? ~Bits : Bits;
            return known.Where(layer => (layer.Value & named) != 0).Select(layer => layer.Key);
        }
    }

    public static LayerMask Of(params ReadOnlySpan<string> layers)
    {
        uint bits = 0;
        foreach (string layer in layers)
            bits |= Bit(layer);
        return new(bits);
    }

    public static LayerMask Parse(string text) =>
        text switch
        {
            "Everything" => Everything,
            "Nothing" => Nothing,
            ['-', ..] => new(~Of(Names(text.Replace("-", ""))).Bits),
            _ => Of(Names(text)),
        };

    public bool Contains(string layer) => (Bits & Bit(layer)) != 0;

    public LayerMask Without(string layer) => new(Bits & ~Bit(layer));

    static string[] Names(string text) => text.Split([',', '|'], StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);

    internal static uint Bit(string layer)
    {
        if (known.TryGetValue(layer, out uint bit))
            return bit;
        lock (known)
        {
            // Names beyond the 32nd share the last bit: a mask then selects all of them or none.
            return known.GetOrAdd(layer, _ => 1u << Math.Min(known.Count, 31));
        }
    }
}
