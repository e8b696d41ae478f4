using Clipcaster.Game.Data;

namespace Clipcaster.Game.House.Tables;

/// <summary>A song the player may own.</summary>
public sealed class AudioPlayables : DAOData<string>
{
    public bool unlocked { get; set; }
}
