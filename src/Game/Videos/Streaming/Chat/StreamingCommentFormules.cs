namespace Clipcaster.Game.Videos;

/// <summary>How comments and donations flow at this number of viewers.</summary>
public sealed class StreamingCommentFormules : DAOData<int>
{
    public int actualViewers { get; init; }
    public float commentTimetMultiply { get; init; }
    public float commentViewersFactor { get; init; }
    public float donationsMultiply { get; init; }
    public float MinClipValue { get; init; }
    public float MaxClipValue { get; init; }
}

public sealed class StreamingCommentFormulesDAO(DAO db) : DAOTable<StreamingCommentFormules, int>(db, isReadOnly: true);
