using Clipcaster.Engine.Interface;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Npcs;

/// <summary>Who somebody is and how they stand to the player. Of a stranger it tells nothing.</summary>
public sealed class UIFriendsListProfilePanel : Component
{
    [Authored]
    Label m_name = null!,
        m_status = null!,
        m_anniversary = null!,
        m_profession = null!;

    /// <summary>Names the level, and what the next one waits for.</summary>
    [Authored]
    Label m_level = null!;

    [Authored]
    Bar m_progress = null!;

    [Authored]
    UICommonRelationship m_relationship = null!;

    [Authored]
    Picture? m_avatar;

    [Authored]
    string m_unknownDataString = "???";

    [Authored]
    Sprite? m_unknownAvatarImage;

    public void Init(ClipcasterRow contact)
    {
        var status = contact.relation_level == SocialRelationLevel.Married ? MaritalStatus.Married : contact.marital_status;
        m_name.Text = Told(LocaleManager.getLiteral(contact.name));
        m_status.Text = Told(LocaleManager.getLiteral("_ui_common_" + status.ToString().ToLowerInvariant(), contact.sex));
        m_anniversary.Text = Told(GameDateTime.OfSeason(LocaleManager.formatNumber(contact.birthday_day), contact.birthday_season));
        m_profession.Text = Told(LocaleManager.getLiteral(contact.profession));
        m_avatar?.Sprite = contact.IsKnown ? IconsManager.get.GetClipcasterIcon(contact.id) : m_unknownAvatarImage;
        m_avatar?.Enabled = m_avatar.Sprite != null;
        m_relationship.Setup(contact);
        m_level.Text = LocaleManager.getLiteral($"_relation_{contact.relation_level}") + WhatWaits(contact);
        if (ClipcasterRow.PointsOf(contact.relation_level) is { } range)
            m_progress.Value =
                (float)(contact.relation_points - range.relation_points_min) / Math.Max(1, range.relation_points_max - range.relation_points_min);

        string Told(string fact) => contact.IsKnown ? fact : m_unknownDataString;
    }

    /// <summary>What the next level waits for, or else what a full bar brings.</summary>
    static string WhatWaits(ClipcasterRow contact)
    {
        if (NPCManager.get.GetStoryNPCByID(contact.id)?.Get<StoryNPCHeartScenes>()?.WhatOpensAfter(contact.relation_level) is not { } next)
            return "";
        bool isOver = DataManager.get.db.ClipcasterHeartScene.IsHeartSceneViewed(contact.id, contact.relation_level);
        return " · "
            + LocaleManager.getLiteral(
                !contact.HasPendingLevel ? $"_relation_brings_{next}"
                : isOver ? "_relation_waits_night"
                : next == HeartSceneType.FriendshipQuest ? "_relation_waits_mission"
                : DataManager.get.db.SocivaPostDB.IsInvitationOnItsWay(contact.id) ? "_relation_waits_letter"
                : "_relation_waits_date"
            );
    }
}
