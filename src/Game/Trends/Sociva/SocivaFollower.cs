using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Trends;

/// <summary>Who follows whom on Sociva.</summary>
public sealed class SocivaFollower : DAOData<int>
{
    public ClipcasterID follower { get; set; }
    public ClipcasterID following { get; set; }
    public float start_date { get; set; }
}
