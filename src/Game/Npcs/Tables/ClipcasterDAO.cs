using Clipcaster.Game.Channels;

namespace Clipcaster.Game.Npcs;

public sealed class ClipcasterDAO(DAO db) : DAOTable<ClipcasterRow, ClipcasterID>(db, isReadOnly: true, "Clipcaster")
{
    /// <summary>The housemate, or none.</summary>
    public ClipcasterRow? GetHousemate() => First(character => character.living_with_player);

    /// <summary>The name to show. Strangers get one by <paramref name="randomID"/>, always the same.</summary>
    public string GetClipcasterName(ClipcasterID id, int randomID = 0) =>
        id switch
        {
            ClipcasterID.Random => db.RandomNameGenerator.GetRandomNameIndex(
                randomID % 2 == 0 ? GeneratedNameType.CharacterNameMale : GeneratedNameType.CharacterNameFemale,
                1,
                randomID
            ),
            ClipcasterID.Drone => DataManager.get.drone.DroneName,
            ClipcasterID.you => GetByID(id)?.name ?? "",
            _ => GetByID(id) is { } character ? LocaleManager.getLiteral(character.name) : "",
        };

    /// <summary>Lets every character begin the day: what the player did with them yesterday no longer counts for today.</summary>
    public void ProcessDailyNPC(int day, EDayOfWeek dayOfWeek)
    {
        foreach (var uses in db.ClipcasterSocialInteractions.Fill())
        {
            uses.times_day = 0;
            if (dayOfWeek == EDayOfWeek.Monday)
                uses.times_week = 0;
        }
    }

    /// <summary>The character moves in as the player's partner. Whoever lived there moves out, and a partner for good.</summary>
    public void Marry(ClipcasterRow partner)
    {
        Divorce();
        GetHousemate()?.living_with_player = false;
        partner.ModifyRelationLevel(SocialRelationLevel.Married);
        partner.living_with_player = true;
        DataManager.get.ProcessClipcastersNPC(TimeManager.get.Time);
    }

    /// <summary>The married character moves out and wants no more of the player.</summary>
    public void Divorce()
    {
        if (First(character => character.relation_level == SocialRelationLevel.Married) is not { } married)
            return;
        married.relation_level = SocialRelationLevel.Hater;
        married.next_relation_level = SocialRelationLevel.Unknown;
        married.living_with_player = false;
    }
}
