namespace Clipcaster.Game.Channels;

/// <summary>How many rival channels start with how many subscribers.</summary>
public sealed class ChannelGeneration : DAOData<int>
{
    public int max_init_subs { get; init; }
    public int num_clipcasters { get; init; }
}

public sealed class ChannelGenerationDAO(DAO db) : DAOTable<ChannelGeneration, int>(db, isReadOnly: true);
