namespace Clipcaster.Game.Npcs;

/// <summary>The latest heart scene a character has reached.</summary>
public sealed class ClipcasterHeartScene : DAOData<int>
{
    public ClipcasterID id_clipcaster { get; set; }
    public SocialRelationLevel level { get; set; }
    public bool viewed { get; set; }
}
