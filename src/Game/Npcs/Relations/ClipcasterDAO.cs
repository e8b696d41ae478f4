namespace Clipcaster.Game.Npcs;

public sealed partial class ClipcasterDAO(DAO db) : DAOTable<ClipcasterRow, ClipcasterID>(db, isReadOnly: true, "Clipcaster")
{
    /// <summary>For developers: there is no limit to the presents of a day or a week.</summary>
    public bool UnlimitedGifts { get; set; }

    public SocialRelationLevel GetRelationLevel(ClipcasterID id) => GetByID(id)?.relation_level ?? SocialRelationLevel.Unknown;

    public bool IsCollaborator(ClipcasterID id) => GetByID(id)?.collaborator > 0;

    /// <summary>The name to show. Strangers get one by <paramref name="randomID"/>, always the same.</summary>
    public string GetClipcasterName(ClipcasterID id, int randomID = 0) =>
        id switch
        {
            ClipcasterID.Random => db.RandomNameGenerator.GetRandomNameIndex(1, randomID),
            ClipcasterID.Drone => DataManager.get.drone.DroneName,
            ClipcasterID.you => GetByID(id)?.name ?? "",
            _ => GetByID(id) is { } character ? LocaleManager.getLiteral(character.name) : "",
        };

    /// <summary>Lets every character begin the day: what the player did with them yesterday no longer counts for today.</summary>
    public void ProcessDailyNPC(EDayOfWeek dayOfWeek)
    {
        foreach (var uses in db.ClipcasterSocialInteractions.Fill())
        {
            uses.times_day = 0;
            if (dayOfWeek == EDayOfWeek.Monday)
                uses.times_week = 0;
        }
    }
}
