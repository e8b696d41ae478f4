using Clipcaster.Game.Npcs;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Trends;

/// <summary>All posts on Sociva, and what the player's photos earn there.</summary>
public sealed partial class SocivaPostDBDAO(DAO db) : DAOTable<SocivaPostDB, int>(db, isReadOnly: false)
{
    const int LongestFeed = 50;

    static DataManager Game => DataManager.get;
    static float Now => TimeManager.get.Time.Value;

    public static List<SocivaPostDB> GetPlayerPosts() => Game.db.SocivaPostDB.All(post => post.clipcaster == ClipcasterID.you);

    public static List<SocivaPostDB> GetDailyPosts() => Game.db.SocivaPostDB.All(post => (int)post.publish_date == (int)Now);

    /// <summary>The dates to which friends have invited the player and which are still to come, for the maps. Whoever waits at this hour comes first.</summary>
    public static List<SocivaPostDB> GetInvitations() =>
        [.. Game.db.SocivaPostDB.All(post => post.Date != null).OrderByDescending(post => post.CanTakePlaceNow).ThenBy(post => post.id)];

    /// <summary>Those that can still take place today.</summary>
    public static IEnumerable<SocivaPostDB> GetInvitationsForToday() => GetInvitations().Where(post => post.CanTakePlaceToday);

    /// <summary>It stays on top of the feed until the two have met.</summary>
    public static SocivaPostDB? InvitationOf(ClipcasterID host) => Game.db.SocivaPostDB.First(post => post.stay_on_top && post.stay_on_top_clipcaster == host);

    public static bool HasAcceptedInvitation(ClipcasterID host) => InvitationOf(host) is { date_teleport_scene: SceneType.None };

    /// <summary>Accepts an invitation and drops any other that was accepted.</summary>
    public void Accept(SocivaPostDB invitation)
    {
        foreach (var other in GetInvitations().Where(post => post != invitation))
            other.date_teleport_scene = other.Date!.scene;
        invitation.date_teleport_scene = SceneType.None;
    }

    /// <summary>What the app shows: the pinned ones, then the newest first.</summary>
    public List<SocivaPostDB> GetFeed(bool onlyFavourites) =>
        [
            .. All(post => post.content_type != SocivaContent.None && (post.player_like || !onlyFavourites))
                .OrderByDescending(post => (post.stay_on_top, post.publish_date, post.id))
                .Take(LongestFeed),
        ];

    /// <summary>A new post never takes the number of a picture that the album has kept of an old one.</summary>
    public override void Save(SocivaPostDB o, bool autoinc = true)
    {
        if (autoinc && o.id == 0)
            SkipNumbersUpTo(db.TrendVariation.GetHighestImageNumber(SocivaPostDB.ImageFolder));
        base.Save(o, autoinc);
    }
}
