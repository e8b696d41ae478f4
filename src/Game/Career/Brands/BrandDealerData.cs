using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Career;

/// <summary>Who has come for a brand on one day.</summary>
public sealed record BrandDealerData(BrandID BrandId, RandomNPCDefinition? Definition, int Day)
{
    /// <summary>Whether the player has taken the one job that this dealer has to give.</summary>
    public bool HasSigned { get; set; }
}
