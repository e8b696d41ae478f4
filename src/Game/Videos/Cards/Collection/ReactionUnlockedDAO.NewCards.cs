using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

public sealed class ReactionUnlockedDAO(DAO db) : DAOTable<ReactionUnlocked, int>(db, isReadOnly: false)
{
    /// <summary>All cards there are.</summary>
    public static List<Reaction> Cards => GameHost.Current.Assets.LoadAll<Reaction>("Reactions");

    /// <summary>The cards of a screenplay, owned or not.</summary>
    public static List<Reaction> GetAllReactions(Screenplay screenplay) => Cards.FindAll(card => card.IsValidFor(screenplay));

    public static List<ReactionEvent> GetReactionEvents(Screenplay screenplay, int followers, ScreenplayLevel level) =>
        GameHost.Current.Assets.LoadAll<ReactionEvent>("ReactionEvents").FindAll(candidate => candidate.CanHappen(screenplay, followers, level.level));

    public ReactionUnlocked? GetByReaction_Name(string card) => First(row => row.reaction_name == card);

    public bool IsUnlocked(string card) => GetByReaction_Name(card) != null;

    public List<Reaction> GetAllUnlockedReactions(bool skipTalentReactions) =>
        Cards.FindAll(card => !(skipTalentReactions && card.isTalentReaction) && IsUnlocked(card.Name));

    /// <summary>Whether the player owns a card that carries this trend.</summary>
    public bool IsReactionTrendUnlocked(TrendName trend) => Cards.Exists(card => card.TrendName == trend && IsUnlocked(card.Name));

    /// <summary>Gives the player a card; false when they have it.</summary>
    public bool UnlockReaction(Reaction card)
    {
        if (IsUnlocked(card.Name))
            return false;
        Save(new ReactionUnlocked { reaction_name = card.Name });
        if (Cards.TrueForAll(other => IsUnlocked(other.Name)))
            DataManager.get.onAllReactionsUnlocked.Broadcast();
        return true;
    }

    /// <summary>Gives the player a card and tells them, on the screen and on the phone; false when they have it.</summary>
    public bool UnlockAndAnnounce(Reaction card, float badgeExpiry)
    {
        if (!UnlockReaction(card))
            return false;
        // Before the app is on the phone there is nothing for the badge to sit on.
        foreach (var message in Announcements(card, badgeExpiry))
            if (message.notification_queue != NotificationQueueType.NotificationApp || Gates.CardsApp.IsSet)
                NotificationManager.get.AddNotification(message, addedCallback: true);
        return true;
    }

    /// <summary>What tells of a new card: its popup, and the badge on its app.</summary>
    public static Notification[] Announcements(Reaction card, float badgeExpiry) =>
        [new CardNews(card.Name).ToNotification(), new AppNews(RecordingStates.Deck, badgeExpiry).ToNotification()];

    /// <summary>Unlocks and announces the cards that so many followers earn.</summary>
    public IEnumerator<Wait?> UnlockCardsBySubs(int followers)
    {
        float tomorrow = MathF.Floor(TimeManager.get.Time.Value) + 1;
        foreach (var card in Cards)
            if (card.unlockSubs >= 1 && card.unlockSubs <= followers && UnlockAndAnnounce(card, tomorrow))
                yield return null;
    }
}
