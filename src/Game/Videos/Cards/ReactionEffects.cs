namespace Clipcaster.Game.Videos;

/// <summary>An effect that reaction cards can have.</summary>
public sealed class ReactionEffects : DAOData<int>
{
    public string class_instance { get; init; } = "";
    public string description { get; init; } = "";
    public int modifier { get; init; }
}
