namespace Clipcaster.Game.Npcs;

/// <summary>Points and limits of a kind of social interaction.</summary>
public sealed class SocialInteractions : DAOData<SocialInteraction>
{
    public int points { get; init; }
    public int daily_limit { get; init; }
    public int weekly_limit { get; init; }
}

public sealed class SocialInteractionsDAO(DAO db) : DAOTable<SocialInteractions, SocialInteraction>(db, isReadOnly: true);
