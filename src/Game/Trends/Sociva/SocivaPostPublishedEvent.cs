namespace Clipcaster.Game.Trends;

/// <summary>Tells of an authored post, or one of the player's, that has gone out.</summary>
public sealed class SocivaPostPublishedEvent : GameEvent<SocivaPostPublishedEventData>;

public sealed class SocivaPostPublishedEventData : GameEventData
{
    /// <summary>Author, trends and likes; none for a selfie that the game has posted for the player.</summary>
    public SocivaPost? Post;

    public SocivaPostDB? PostDB;

    public SocivaPostPublishedEventData() { }

    public SocivaPostPublishedEventData(SocivaPost? post, SocivaPostDB postDB) => (Post, PostDB) = (post, postDB);
}
