using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Rendering;

namespace Clipcaster.Game.Characters;

/// <summary>What an item of the looks, such as a build, changes in the form of a body. Clothes, hair and hats follow.</summary>
public sealed class BodyStyle : Component
{
    /// <summary>The measures of a body of either sex; none keeps its own.</summary>
    [Authored]
    public Rig? woman,
        man;

    /// <summary>Width, height and depth of the head, 1 for the usual one.</summary>
    [Authored]
    public Vector3 head = Vector3.One;

    [Authored]
    public Model? skull;
}
