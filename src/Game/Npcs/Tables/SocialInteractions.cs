using Clipcaster.Game.Data;

namespace Clipcaster.Game.Npcs.Tables;

/// <summary>Points and limits of a kind of social interaction.</summary>
public sealed class SocialInteractions : DAOData<SocialInteraction>
{
    public int points { get; init; }
    public int daily_limit { get; init; }
    public int weekly_limit { get; init; }
}
