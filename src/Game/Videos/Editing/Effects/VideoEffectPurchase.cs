namespace Clipcaster.Game.Videos;

/// <summary>A video effect the player has bought.</summary>
public sealed class VideoEffectPurchase : DAOData<int>
{
    public VideoEffect effect { get; set; }
}

public sealed class VideoEffectPurchaseDAO(DAO db) : DAOTable<VideoEffectPurchase, int>(db, isReadOnly: false);
