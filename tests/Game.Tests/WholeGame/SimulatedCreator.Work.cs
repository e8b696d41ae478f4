using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Navigation;
using Clipcaster.Game.Career;
using Clipcaster.Game.Channels;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Items;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Tests.Videos;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.WholeGame;

/// <summary>Orders, videos and streams.</summary>
sealed partial class SimulatedCreator
{
    /// <summary>What a take and its edit need at most.</summary>
    const int EnergyOfAVideo = 35;
    const int EnergyOfAStream = 60;
    const float ShareOfRightAnswers = 0.9f;

    /// <summary>In the order in which they take a desk.</summary>
    static readonly ClipcasterID[] friends = [ClipcasterID.Xavier, ClipcasterID.Noor, ClipcasterID.Teo];

    static readonly string[] atTheComputer = ["JustChatting", "HomeTour", "Review"];

    /// <summary>A package is delivered at once; a wish for a video waits for the next one.</summary>
    void TakeAnOrder()
    {
        var offers = MissionManager.get.NewDailyOrders.Where(offer => offer is DeliveryLogic or VideoRequestLogic { channelType: ChannelType.vidora });
        if (
            offers.Where(offer => offer.trendsRequired.TrueForAll(CanFilm)).MaxBy(offer => offer.MoneyReward) is not { } order
            || !MissionManager.get.AcceptOrder(order)
        )
            return;
        if (order is not DeliveryLogic)
            return;
        GoTo(MissionPlaces.SceneOf(order.CurrentSpot));
        var package = Data.relations.key_item_delivery_mission;
        Data.inventory.ItemDelivered(order.Applicant, Inventory.LoadItemPrefab(package)!);
        Data.inventory.RemoveItem(package, InventorySpace.Bag, 1, forceDelete: true);
    }

    static bool CanFilm(TrendName trend) =>
        Data.db.TrendData.GetByTrend(trend) switch
        {
            { sub_type: TrendSubType.VideoGame } game => HasGamingCorner && game.GetItemData()!.IsAvailableInStore(TimeManager.get.Time),
            { type: TrendType.Location, map_spot: var spot } => Data.db.Scene.GetByID(MissionPlaces.SceneOf(spot))
                is { is_dron_restricted: false, id: not SceneType.Network_Depot },
            _ => false,
        };

    /// <summary>Fills the free desks, and asks for as many videos as the crew can make.</summary>
    void AskTheCrew()
    {
        var network = Data.network;
        if (!network.HasNetworkUpgrade(NetworkUpgradeId.VideoTerminal, 1) || !network.HasNetworkUpgrade(NetworkUpgradeId.ClipcasterSlot, 1))
            return;
        GoTo(SceneType.Network_Depot);
        foreach (var friend in friends.Where(friend => network.CanAddCollaborator() && !network.IsCollaborator(friend)))
        {
            Data.db.Clipcaster.GetByID(friend)!.relation_level = SocialRelationLevel.Friend;
            Assert.True(network.AddCollaborator(friend));
        }
        foreach (var person in network.GetAllCollaborators())
            while (network.MakeVideo(person)) { }
    }

    void MakeAVideo()
    {
        var wishes = MissionManager.get.GetOpenedMissions(MissionType.Order).OfType<OrderLogic>().SelectMany(order => order.trendsRequired);
        var wish = Data.db.TrendData.GetByTrend(wishes.FirstOrDefault(trend => CanFilm(trend) && !Data.trends.HasTrendBeenPublishedToday(trend)));
        var hot = Data.trends.GetActiveTrends().Where(row => !Data.trends.HasTrendBeenPublishedToday(row.trend) && CanFilm(row.trend));
        var subject = wish ?? (habits.IsKeen ? hot.FirstOrDefault() : null);
        if (subject is { type: TrendType.Location })
            Photograph(subject);
        GoTo(SceneType.Home_Basic);
        EatUpTo(EnergyOfAVideo);
        if (subject is { sub_type: TrendSubType.VideoGame } && Stock(subject.GetItemData()!) is { } title)
        {
            States.ChangeGameState("GameStateCapturableGaming");
            game.WaitForScreen<UIGameSelection>();
            UIInventorySelectionData.Shared.AddSelectedItem(title);
            States.ChangeGameState(RecordingStates.Prepare);
            Record("Gameplay");
        }
        else
        {
            States.ChangeGameState("GameStateCapturablePC");
            var known = atTheComputer.Where(Data.db.ScreenplayDiscovery.IsDiscovered);
            Record(habits.IsKeen ? known.MaxBy(Appeal)! : known.First());
        }
        Publish(Data.db.Video.Fill().MaxBy(video => video.id)!);

        static int Appeal(string screenplay) =>
            Screenplay.Load(screenplay)!.trend is var trend && Data.trends.HasTrendBeenPublishedToday(trend) ? -1 : TrendData.GetPopularity(trend);
    }

    /// <summary>A photo keeps a sight, and whoever stands by, for the next video. After dark there is none.</summary>
    void Photograph(TrendData sight)
    {
        GoTo(MissionPlaces.SceneOf(sight.map_spot));
        if (
            game.Scenes.FindAll<InterestObject>().Find(thing => thing.trends?.Contains(sight.trend) == true) is { } found
            && NavigationWorld.SamplePosition(found.center with { Y = 0 }, 4, out var ground)
        )
            PlayerManager.get.ThirdPersonCharacter!.Warp(ground.Position, Quaternion.Identity);
        if (Data.drone.CanRecord(showNotificationError: false))
            game.PostPhoto();
        BeFree();
    }

    void Record(string screenplay)
    {
        game.ChooseScreenplay(screenplay);
        game.PlayTake(take => game.Random.Chance(habits.CareOn(Day)) ? CardPlayers.BestVisible(take) : CardPlayers.AtRandom(take));
        game.Click("Save");
        BeFree();
    }

    void Publish(Video project)
    {
        GameStateVideoEditor.Open(project);
        game.WaitForScreen<UIEditorVideo>();
        var edit = PublishingStates.DataOf<UIVideoEditorData>(PublishingStates.Editor);
        if (game.Random.Chance(habits.CareOn(Day)))
            Cutter.WithCare(edit);
        else
            Cutter.AsRecorded(edit);
        edit.FinishEdit(Video.IsConnected(edit.UsedClips));
        project.miniature_id = edit.UsedClips[0].GetTextureId(0);
        ((GameStateVideoEditor)States.currentState!).ConsumeEnergy = true;
        States.ChangeGameState(FreeRoamStates.Idle);
        Data.videosQueue.PublishVideo(project);
        firstVideo.complete = true;
        BeFree();
    }

    /// <summary>The stream is not kept as a video.</summary>
    void Stream()
    {
        GoTo(SceneType.Home_Basic);
        EatUpTo(EnergyOfAStream);
        States.ChangeGameState("GameStateStremableComputer");
        game.AnswerLines(
            game.ChooseStream("LiveChat"),
            answer: line =>
            {
                if (game.Random.Chance(ShareOfRightAnswers))
                    game.AnswerByKey(line);
                else
                    game.Press(line.Lane == 0 ? Key.Right : Key.Left);
            }
        );
        game.WaitForStreamResult();
        States.ChangeGameState(FreeRoamStates.Idle);
        BeFree();
    }
}
