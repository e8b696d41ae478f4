namespace Clipcaster.Game.Videos;

/// <summary>A reaction card the player owns.</summary>
public sealed class ReactionUnlocked : DAOData<int>
{
    public string reaction_name { get; set; } = "";
    public bool viewed { get; set; }
}
