/*
 * Searches the shaders embedded in the engine's assembly for smoothstep calls whose two edges are
 * written as numbers, and demands that the first edge is below the second. Edges given as
 * variables are not matched.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Clipcaster.Engine.Rendering;

namespace Clipcaster.Engine.Tests.Rendering;

public class ShaderTests
{
    /// <summary>The other way around, each driver answers as it likes.</summary>
    [Fact]
    public void Smooth_steps_lead_from_the_lower_edge_to_the_higher()
    {
        var assembly = typeof(RenderWorld).Assembly;
        var steps = assembly
            .GetManifestResourceNames()
            .Where(name => name.StartsWith("shaders/", StringComparison.Ordinal))
            .SelectMany(name => Regex.Matches(new StreamReader(assembly.GetManifestResourceStream(name)!).ReadToEnd(), @"smoothstep\((-?[\d.]+), (-?[\d.]+),"))
            .ToList();
        // Without this, a changed resource name or spelling would leave nothing to check and the
        // test would pass.
        Assert.NotEmpty(steps);
        Assert.All(steps, step => Assert.True(Edge(step, 1) < Edge(step, 2), step.Value));

        static float Edge(Match step, int number) => float.Parse(step.Groups[number].Value, CultureInfo.InvariantCulture);
    }
}
