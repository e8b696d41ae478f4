/*
 * Holds what one filled friendship level brings, and hands it over. StoryNPCHeartScenes finds the
 * entry by level, passes over it while IsAssigned is false, and calls Open when the level is
 * recorded as reached. Open branches on the type: dates, missions and items go out by their own
 * route and return, while the other rewards go on to a shared private message at the end.
 */
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Items;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Npcs;

/// <summary>An invitation, a mission or a present that comes when one level of a friendship is full.</summary>
public sealed class HeartSceneEntry
{
    /// <summary>What the character writes with it.</summary>
    [Authored]
    LocaleKey message = new();

    [Authored, Provides]
    MissionLogic? quest;

    [Authored, Provides]
    Screenplay? screenplay;

    [Authored, Provides]
    Reaction? card;

    [Authored, Provides]
    DanceID dance;

    [Authored, Provides]
    ItemID? item;

    /// <summary>Where the invitation leads.</summary>
    [Authored]
    public SceneType scene { get; private set; }

    /// <summary>The scene that is played there.</summary>
    [Authored, Provides]
    AssetName<HeartSceneGraph> plays;

    [Authored]
    public SocialRelationLevel level { get; private set; }

    [Authored]
    public HeartSceneType type { get; private set; }

    /// <summary>A friendship does not wait for a mission that it does not name.</summary>
    public bool IsAssigned => type != HeartSceneType.FriendshipQuest || quest != null;

    /// <summary>
    /// The entry keeps only the name of the scene graph; each read asks the asset store for it.
    /// </summary>
    public HeartSceneGraph Date => GameHost.Current.Assets.Load<HeartSceneGraph>(plays)!;

    static DAO Db => DataManager.get.db;

    /// <summary>
    /// The field that belongs to the type must be filled. IsAssigned vouches only for the quest, so
    /// item, screenplay and card depend on the content.
    /// </summary>
    public void Open(ClipcasterID sender)
    {
        switch (type)
        {
            case HeartSceneType.HeartScene:
                Db.SocivaPostDB.PostPrivateMessageEndDay(message.key, null, sender, sender, scene);
                return;
            case HeartSceneType.FriendshipQuest:
                MissionManager.get.AddMission(MissionManager.get.GetMissionByName(quest!.Name), sendNotif: true);
                return;
            case HeartSceneType.ItemReward:
                Db.Inventory.AddItem(item!, space: InventorySpace.Ordered);
                DataManager.get.inventory.SetMessageToSentItem(item!.ToString(), message.key, Db.Clipcaster.GetByID(sender)!.name);
                return;
            case HeartSceneType.ScreenplayReward:
                Db.ScreenplayDiscovery.Discover(screenplay!.Name);
                break;
            // The guard itself does the unlocking. If it answers false, no case matches and the
            // news is skipped, but the message below is still sent.
            case HeartSceneType.ReactionReward when Db.ReactionUnlocked.UnlockReaction(card!):
                NotificationManager.get.Add(new CardNews(card!.Name));
                break;
            case HeartSceneType.DanceReward:
                Db.DancesUnlocked.Unlock(dance);
                break;
        }
        // Reached by the cases that break; those that return would otherwise send a second
        // message.
        Db.SocivaPostDB.PostPrivateMessage(message.key, null, sender, publish_post: true, ClipcasterID.None, SceneType.None);
    }
}
