namespace Clipcaster.Game.Videos;

/// <remarks>Not built yet: it answers as in a new game.</remarks>
public sealed class VideoDAO(DAO db) : DAOTable<Video, int>(db, isReadOnly: false)
{
    public IEnumerator<Wait?> RemovePublishedVideoClips()
    {
        yield break;
    }

    public IEnumerator<Wait?> RemoveEndedVideos()
    {
        yield break;
    }

    public IEnumerator<Wait?> RemoveObsoleteVideoClips()
    {
        yield break;
    }
}
