namespace Clipcaster.Game.Npcs;

public sealed class ClipcasterDAO(DAO db) : DAOTable<ClipcasterRow, ClipcasterID>(db, isReadOnly: true, "Clipcaster")
{
    /// <summary>For developers: there is no limit to the presents of a day or a week.</summary>
    public bool UnlimitedGifts { get; set; }

    public SocialRelationLevel GetRelationLevel(ClipcasterID id) => GetByID(id)?.relation_level ?? SocialRelationLevel.Unknown;

    public bool IsCollaborator(ClipcasterID id) => GetByID(id)?.collaborator > 0;

    /// <summary>Whom the player has married, or none.</summary>
    public ClipcasterRow? GetSpouse() => First(character => character.relation_level == SocialRelationLevel.Married);

    /// <summary>The housemate, or none.</summary>
    public ClipcasterRow? GetHousemate() => First(character => character.living_with_player);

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

    public bool CanMoveIn(ClipcasterRow partner) =>
        partner is { can_live_with_player: true, relation_level: >= SocialRelationLevel.Mate } && GetHousemate() == null;

    /// <summary>The character lives with the player from now on, if they can.</summary>
    public void MoveIn(ClipcasterRow partner)
    {
        if (CanMoveIn(partner))
            SetHousemate(partner);
    }

    /// <summary>The character moves in as the player's spouse. Whoever lived there moves out, and a spouse for good.</summary>
    public void Marry(ClipcasterRow partner)
    {
        if (GetSpouse() != partner)
            Divorce();
        partner.ModifyRelationLevel(SocialRelationLevel.Married);
        SetHousemate(partner);
        DataManager.get.ProcessClipcastersNPC(TimeManager.get.Time);
    }

    /// <summary>The married character moves out and wants no more of the player.</summary>
    public void Divorce()
    {
        if (GetSpouse() is not { } spouse)
            return;
        SetHousemate(null);
        spouse.ModifyRelationLevel(SocialRelationLevel.Hater);
        // The friendship can be won back without its scenes; a second courtship has to be meant.
        db.ClipcasterHeartScene.HeartSceneViewed(spouse.id, SocialRelationLevel.GoodFriend);
    }

    void SetHousemate(ClipcasterRow? housemate)
    {
        GetHousemate()?.living_with_player = false;
        housemate?.living_with_player = true;
        DataManager.get.saveGame.home_companion = housemate?.id ?? ClipcasterID.None;
    }
}
