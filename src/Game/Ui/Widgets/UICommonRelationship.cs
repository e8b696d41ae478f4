using Clipcaster.Engine.Interface;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Ui;

/// <summary>How close a character is to the player: an icon and hearts, big where a friendship quest waits.</summary>
public sealed class UICommonRelationship : Component
{
    [Authored]
    Picture m_relationshipIcon = null!;

    /// <summary>Outlines and fillings, from the first heart on.</summary>
    [Authored]
    Picture[] m_relationshipHeartsBG = [];

    [Authored]
    Picture[] m_relationshipHearts = [];

    public static int RelationLevelToHearts(SocialRelationLevel level) =>
        level switch
        {
            SocialRelationLevel.Buddy => 1,
            SocialRelationLevel.Friend => 2,
            SocialRelationLevel.GoodFriend => 3,
            SocialRelationLevel.BestFriend => 4,
            SocialRelationLevel.Lover => 5,
            SocialRelationLevel.Mate => 6,
            SocialRelationLevel.Married => 7,
            _ => 0,
        };

    public void Setup(ClipcasterRow? clipcaster)
    {
        if (clipcaster == null || clipcaster.id == ClipcasterID.None)
        {
            Log.Error("Clipcaster cannot be null", this);
            DeactiveHearts();
            return;
        }
        var icons = IconsManager.get;
        m_relationshipIcon.Sprite = icons.GetSocialRelationsIcon(clipcaster.relation_level);
        var highlighted = GetHighlightedLevels(clipcaster.id);
        int reached = Math.Max(RelationLevelToHearts(clipcaster.relation_level), RelationLevelToHearts(clipcaster.min_relationship));
        Show(m_relationshipHeartsBG, RelationLevelToHearts(clipcaster.max_relationship), filled: false);
        Show(m_relationshipHearts, reached, filled: true);

        void Show(Picture[] hearts, int count, bool filled)
        {
            for (int i = 0; i < hearts.Length; i++)
            {
                if (!hearts[i].Exists())
                    continue;
                hearts[i].Object.SetActive(i < count);
                if (i < count)
                    hearts[i].Sprite = icons.GetHeartIcon(highlighted.Contains(i), filled);
            }
        }
    }

    public void DeactiveHearts()
    {
        foreach (var heart in m_relationshipHeartsBG.Concat(m_relationshipHearts))
            heart.OrNull()?.Object.SetActive(false);
    }

    /// <summary>Hearts at which the character has a friendship quest.</summary>
    public static List<int> GetHighlightedLevels(ClipcasterID id) =>
        NPCManager.get.GetStoryNPCByID(id)?.Get<StoryNPCHeartScenes>() is { } scenes
            ? [.. scenes.GetSocialRelationLevels(HeartSceneType.FriendshipQuest).Select(RelationLevelToHearts)]
            : [];
}
