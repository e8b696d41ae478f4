namespace Clipcaster.Game.Npcs;

/// <summary>How often the player has interacted with a character lately.</summary>
public sealed class ClipcasterSocialInteractions : DAOData<int>
{
    public ClipcasterID id_clipcaster { get; set; }
    public SocialInteraction interaction { get; set; }
    public int times_day { get; set; }
    public int times_week { get; set; }
}

public sealed class ClipcasterSocialInteractionsDAO(DAO db) : DAOTable<ClipcasterSocialInteractions, int>(db, isReadOnly: false);
