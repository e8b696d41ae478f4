namespace Clipcaster.Game.Videos;

/// <summary>A named number of the progress of videos.</summary>
public sealed class VideoProgressionBalance : DAOData<string>
{
    public float value { get; init; }
}

public sealed class VideoProgressionBalanceDAO(DAO db) : DAOTable<VideoProgressionBalance, string>(db, isReadOnly: true);
