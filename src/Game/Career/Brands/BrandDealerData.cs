using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Career;

/// <summary>Who has come for a brand on one day.</summary>
public sealed record BrandDealerData(BrandID BrandId, RandomNPCDefinition? Definition, int Day)
{
    /// <summary>The one job that this dealer has to give, once the player has asked.</summary>
    public PromotionLogic? Job { get; set; }
}
