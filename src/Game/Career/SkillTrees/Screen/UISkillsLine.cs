using Clipcaster.Engine.Interface;
using SkiaSharp;

namespace Clipcaster.Game.Career;

/// <summary>The line that leads to a node, in the colour of the node's state.</summary>
public sealed class UISkillsLine : Component
{
    /// <summary>The piece that ends at the node.</summary>
    [Authored]
    Panel stem = null!;

    /// <summary>The pieces that reach out to its siblings.</summary>
    [Authored]
    Panel? left,
        right;

    public void SetLocked() => Paint(Theme.Track);

    public void SetAvailable() => Paint(Theme.Sun);

    public void SetOwned() => Paint(Theme.Iris);

    public void Join(bool isRoot, bool hasLeft, bool hasRight)
    {
        stem.Object.Parent!.SetActive(!isRoot);
        left?.Object.SetActive(hasLeft);
        right?.Object.SetActive(hasRight);
    }

    void Paint(SKColor colour)
    {
        foreach (var piece in new[] { stem, left, right }.OfType<Panel>())
            piece.Colour = colour;
    }
}
