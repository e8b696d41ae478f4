using Clipcaster.Game.Channels;

namespace Clipcaster.Game.Videos;

/// <summary>A line that viewers write in the chat of a stream.</summary>
public sealed class StreamingChatLog : DAOData<int>
{
    public string key { get; init; } = "";
    public ChatLogType type { get; init; }
    public ChannelMode screenplay { get; init; }
    public int variantes { get; init; }
}

public sealed class StreamingChatLogDAO(DAO db) : DAOTable<StreamingChatLog, int>(db, isReadOnly: true);
