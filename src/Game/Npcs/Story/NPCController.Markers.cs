using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Items;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Npcs;

/// <summary>What stands over their head, one thing at a time: a line, a filling heart, or a sign that they have something for the player.</summary>
public abstract partial class NPCController
{
    /// <summary>Metres within which a stranger is marked as one. A square full of them would be all signs.</summary>
    const float StrangerRange = 6.5f;

    static readonly Wait refresh = Wait.Seconds(0.3f);

    readonly RepeatedTask marking;

    /// <summary>The line or heart over their head now, for which the sign makes way.</summary>
    UIWorldTooltipsBase? passing;

    protected NPCController() => marking = new(this, KeepIcons());

    NPCMarker Marker => field ??= new(Object);

    bool IsNearPlayer => PlayerManager.get.Player is { } player && (player.Position - Object.Position).Length() < StrangerRange;

    /// <summary>Shows a line over their head.</summary>
    public void Say(LocaleKey line)
    {
        Marker.Show(null);
        passing.OrNull()?.Hide();
        passing = NPCManager.get.ShowNPCSpeakingText(ClipcasterId, Object, line.key);
    }

    /// <summary>Starts showing the signs, which then come and go by themselves.</summary>
    public void ShowNPCIcons()
    {
        if (!marking.IsRunning)
            marking.Start();
    }

    public void HideNPCIcons()
    {
        marking.Stop();
        Marker.Show(null);
        passing.OrNull()?.Hide();
    }

    IEnumerable<Wait?> KeepIcons()
    {
        while (true)
        {
            yield return refresh;
            if (GameStateManager.get.currentState is not GameStateIdleBase)
                continue;
            var sign = Sign();
            var spot = Get<World.InteractiveSpot>()!;
            // Nor does a guest who has come to talk make way for a parcel beside them, or fade before the camera.
            spot.IsSought = sign is NPCTooltipIcon.Order or NPCTooltipIcon.Mission || (sign is NPCTooltipIcon.Dialog && this is TalentNPCController);
            // At a festival one comes to its people, also for a second word.
            (spot.IsMarked, spot.WantsWhatIsHeld) = (sign != null || forcedDialogue != null, WantsWhatIsHeld);
            // Between two places the player has no body.
            if (sign != null && PlayerManager.get.Player.Exists())
                WaitForPlayer();
            if (passing.OrNull() is { Object.ActiveSelf: true })
                continue;
            passing = ShowHeart();
            // The sign hides while the hints are shown, which stand in the same place.
            Marker.Show(passing != null || Offers.State == World.EState.In || !Offers.Enabled ? null : sign);
            if (Marker.Shown is UIWorldTooltipsQuest shown && FindExpecting(null) is { } mission)
                shown.Show(mission);
        }
    }

    NPCTooltipIcon? Sign() =>
        HasParcelForThem ? NPCTooltipIcon.Order
        : IsExpecting(null) ? NPCTooltipIcon.Mission
        : HasNews ? NPCTooltipIcon.Dialog
        : !Row.IsIntroduced && IsNearPlayer ? NPCTooltipIcon.Meet
        : null;

    /// <summary>Whether the player has fetched the parcel that they wait for.</summary>
    bool HasParcelForThem =>
        MissionManager.get.IsThisDeliveryForMe(ClipcasterId)
        && DataManager.get.inventory.HasItem(DataManager.get.relations.key_item_delivery_mission, InventorySpace.Bag);

    /// <summary>Whether an open mission sends the player to them with this item; without one, for any reason.</summary>
    bool IsExpecting(ItemID? item) => FindExpecting(item) != null;

    /// <summary>Of several the story's, or else one that the player follows.</summary>
    MissionLogic? FindExpecting(ItemID? item)
    {
        MissionLogic? found = null;
        var open = MissionManager.get.Opened;
        for (int i = 0; i < open.Count; i++)
            if (SendsHere(open[i], item) && (found == null || open[i].Urgency > found.Urgency))
                found = open[i];
        return found;
    }

    bool SendsHere(MissionLogic mission, ItemID? item)
    {
        if (mission is NPCMissionLogic errand)
            foreach (var extra in errand.extraDialogues)
                // Nobody is sent to one who may be asked and need not be.
                if (extra.npc == ClipcasterId && extra.IsAvailable && (item is null ? extra.required && !extra.viewed : extra.Wants(item)))
                    return true;
        return mission.CurrentStep?.Expects(ClipcasterId, item) == true;
    }

    /// <summary>All that has changed since the player last saw them fills one heart.</summary>
    UIWorldTooltipsHeart? ShowHeart()
    {
        var notifications = NotificationManager.get;
        const NotificationQueueType Queue = NotificationQueueType.FriendRelationLevelChanged;
        if (notifications.GetNotifications(Queue).Count == 0 || notifications.GetNotifications(Queue).Find(IsTheirs) is not { } first)
            return null;
        notifications.RemoveNotificationQueue(Queue, IsTheirs, removedCallback: true);
        var heart = UIManager.get.WorldTooltips?.GetWorldHeart(Object.Id, Object.Position);
        var news = FriendshipNews.Of(first);
        heart?.SetTooltipIcon(Object, news.PointsBefore, Row.relation_points, news.LevelBefore, Row.relation_level);
        return heart;
    }

    bool IsTheirs(Notification news) => news.owner == ClipcasterId;
}
