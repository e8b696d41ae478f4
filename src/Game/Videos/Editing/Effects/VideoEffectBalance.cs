namespace Clipcaster.Game.Videos;

/// <summary>Costs of a video effect.</summary>
public sealed class VideoEffectBalance : DAOData<int>
{
    public VideoEffect effect { get; init; }

    [NotNegative]
    public int render_cost { get; init; }

    [NotNegative]
    public int purchase_cost { get; init; }
}

public sealed class VideoEffectBalanceDAO(DAO db) : DAOTable<VideoEffectBalance, int>(db, isReadOnly: true);
