using System.Numerics;

namespace Clipcaster.Engine.Platform;

/// <summary>All that a window shows while the game has nothing of its own to show yet.</summary>
/// <param name="File">Leaves the ground empty when it is not there.</param>
/// <param name="Side">In canvas units, as <paramref name="Place"/>.</param>
/// <param name="Place">Of its middle, from the window's.</param>
public sealed record OpeningSign(string File, float Side, Vector2 Place);
