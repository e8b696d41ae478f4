using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Items;

/// <summary>The item teaches a screenplay or a card, and is used up by that. It stays with whoever knows these already.</summary>
public sealed class ItemActionScreenplay : ItemActions
{
    [Authored, Provides]
    Screenplay? screenplay;

    [Authored, Provides]
    Reaction? card;

    static DAO Db => DataManager.get.db;

    bool HasNews =>
        (screenplay != null && !Db.ScreenplayDiscovery.IsDiscovered(screenplay.Name)) || (card != null && !Db.ReactionUnlocked.IsUnlocked(card.Name));

    public void Learn()
    {
        if (!HasNews)
        {
            NotificationManager.get.AddError("_error_lesson_known");
            return;
        }
        if (!Belongings.UseUp(Source))
            return;
        screenplay?.Discover();
        if (card != null)
            Db.ReactionUnlocked.UnlockAndAnnounce(card, MathF.Floor(TimeManager.get.Time.Value) + 1);
    }

    protected override void LoadActionsImpl() => Offer("_ui_shortcuts_learn", Learn);
}
