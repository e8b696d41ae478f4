using System.Globalization;
using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Animation;

/// <summary>A way to another state that the animator takes by itself.</summary>
public sealed class AnimatorTransition
{
    (string Parameter, char Test, float Value)[]? conditions;

    [Authored]
    public string To { get; set; } = "";

    /// <summary>What must hold, with commas between: "show", "!ready", "speed > 0.5". A trigger is used up.</summary>
    [Authored]
    public string When { get; set; } = "";

    /// <summary>Share of the clip that must have been played.</summary>
    [Authored]
    public float After { get; set; }

    [Authored]
    public float Fade { get; set; } = 0.2f;

    internal (string Parameter, char Test, float Value)[] Conditions =>
        conditions ??= [.. When.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Select(Parse)];

    static (string, char, float) Parse(string text)
    {
        int sign = text.IndexOfAny(['<', '>', '=']);
        if (sign >= 0)
            return (text[..sign].Trim(), text[sign], float.Parse(text[(sign + 1)..], CultureInfo.InvariantCulture));
        return text.StartsWith('!') ? (text[1..].Trim(), '<', 0.5f) : (text, '>', 0.5f);
    }
}
