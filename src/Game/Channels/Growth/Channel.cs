using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Channels;

/// <summary>A channel of Vidora: the player's, a character's or a rival's. The first in the ranking comes first.</summary>
public sealed partial class Channel : DAOData<int>, IComparable<Channel>
{
    public string name { get; set; } = "";
    public ClipcasterID owner { get; set; }
    public ChannelType channel_type { get; set; }
    public ChannelMode channel_mode { get; set; }
    public ClipcasterLevel clipcaster_level { get; set; }
    public int views { get; set; }
    public int followers { get; set; }
    public float money { get; set; }
    public string AI_level { get; set; } = "";
    public int ranking { get; set; }
    public int num_videos { get; set; }

    public int CompareTo(Channel? other) => other == null ? 1 : ranking.CompareTo(other.ranking);
}
