using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Videos;

/// <summary>How good a reaction card is, and what stands behind its picture.</summary>
public sealed class ReactionTierData : DataAsset
{
    [Authored]
    public ReactionTier tier { get; private set; }

    [Authored]
    public Sprite backgroundImage { get; private set; } = null!;
}
