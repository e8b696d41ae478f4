using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Career;

/// <summary>Who has come for a brand on one day.</summary>
public sealed record BrandDealerData(BrandID BrandId, RandomNPCDefinition? Definition, int Day)
{
    /// <summary>Each has one job to give.</summary>
    public bool HasSigned { get; set; }
}
