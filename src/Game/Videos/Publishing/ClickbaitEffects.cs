using Clipcaster.Game.Channels;

namespace Clipcaster.Game.Videos;

/// <summary>A clickbait title and what it does to a video.</summary>
public sealed class ClickbaitEffects : DAOData<int>
{
    public string key { get; init; } = "";
    public EngagementAction subs_engagement { get; init; }
    public int views_bonus { get; init; }
}

public sealed class ClickbaitEffectsDAO(DAO db) : DAOTable<ClickbaitEffects, int>(db, isReadOnly: true);
