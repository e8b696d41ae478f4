namespace Clipcaster.Game.Videos;

public sealed class Record_ClipsDeck : DAOData<ClipsDeckType>
{
    public int value { get; init; }
}

public sealed class Record_ClipsDeckDAO(DAO db) : DAOTable<Record_ClipsDeck, ClipsDeckType>(db, isReadOnly: true);
