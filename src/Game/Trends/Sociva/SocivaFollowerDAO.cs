using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Trends;

public sealed class SocivaFollowerDAO(DAO db) : DAOTable<SocivaFollower, int>(db, isReadOnly: false)
{
    static SocivaFollowerDAO Table => DataManager.get.db.SocivaFollower;

    /// <summary>Whom the player follows.</summary>
    public static List<SocivaFollower> GetPlayerFollowings() => Table.All(row => row.follower == ClipcasterID.you);

    public static bool IsFollowing(ClipcasterID character) => GetPlayerFollowings().Exists(row => row.following == character);

    /// <summary>The player begins to follow somebody, or stops.</summary>
    public static void ToggleFollowing(ClipcasterID character)
    {
        if (GetPlayerFollowings().Find(row => row.following == character) is { } followed)
            Table.Delete(followed);
        else
            Table.Save(
                new SocivaFollower
                {
                    follower = ClipcasterID.you,
                    following = character,
                    start_date = TimeManager.get.Time.Value,
                }
            );
    }
}
