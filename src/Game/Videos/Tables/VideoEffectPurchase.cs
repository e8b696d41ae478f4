using Clipcaster.Game.Data;

namespace Clipcaster.Game.Videos.Tables;

/// <summary>A video effect the player has bought.</summary>
public sealed class VideoEffectPurchase : DAOData<int>
{
    public VideoEffect effect { get; set; }
}
