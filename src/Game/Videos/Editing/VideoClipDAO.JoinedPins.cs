namespace Clipcaster.Game.Videos;

/// <summary>The recorded clips, and which of their pins meet. What joined pins are worth stands in Video.HowGoodItIs.cs.</summary>
public sealed class VideoClipDAO(DAO db) : DAOTable<VideoClip, int>(db, isReadOnly: false)
{
    /// <summary>Where two facing sides link, such as "100" for "110" and "101".</summary>
    public static string GetConnections(string connectionsOut, string connectionsIn) =>
        string.Concat(connectionsOut.Zip(connectionsIn, (left, right) => left == '1' && right == '1' ? '1' : '0')).PadRight(VideoClip.NoPins.Length, '0');

    /// <summary>How many pins of two neighbours meet.</summary>
    public static int GetConnectionScore(VideoClip previous, VideoClip next) =>
        GetConnections(previous.connections_out, next.connections_in).Count(pin => pin == '1');
}
