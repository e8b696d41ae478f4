using Clipcaster.Game.Characters;

namespace Clipcaster.Game.Npcs;

/// <summary>What changes about a character: relation, mood, home.</summary>
public sealed class ClipcasterData : DAOData<int>
{
    public string name { get; set; } = "";
    public ESex sex { get; set; }
    public int birthday_day { get; set; }
    public ESeasonOfYear birthday_season { get; set; }
    public SocialRelationLevel relation_level { get; set; }
    public SocialRelationLevel next_relation_level { get; set; }
    public int relation_points { get; set; }

    /// <summary>The player has won them over without a word, as by a photo, so they have yet to say who they are.</summary>
    public bool owes_introduction { get; set; }
    public bool living_with_player { get; set; }
    public int collaborator { get; set; }
    public Mood mood { get; set; }
    public float mood_last_update { get; set; }
}
