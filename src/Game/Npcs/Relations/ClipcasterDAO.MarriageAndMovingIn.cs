using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Npcs;

/// <summary>Who lives with the player, and who is married to them. Whom one can win for that is in "tables/Clipcaster/cast.tsv".</summary>
public sealed partial class ClipcasterDAO
{
    /// <summary>Whom the player has married, or none.</summary>
    public ClipcasterRow? GetSpouse() => First(character => character.relation_level == SocialRelationLevel.Married);

    /// <summary>The housemate, or none.</summary>
    public ClipcasterRow? GetHousemate() => First(character => character.living_with_player);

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
        if (GetHousemate() is { } other && other != partner)
            NotificationManager.get.AddMessage(other.id, "_housemate_left");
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
        // The scenes up to here count as seen, so the friendship can be won back without them. Those of a courtship come again.
        db.ClipcasterHeartScene.HeartSceneViewed(spouse.id, SocialRelationLevel.GoodFriend);
    }

    void SetHousemate(ClipcasterRow? housemate)
    {
        GetHousemate()?.living_with_player = false;
        housemate?.living_with_player = true;
        DataManager.get.saveGame.home_companion = housemate?.id ?? ClipcasterID.None;
    }
}
