using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Game.Channels;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Items;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Videos;

/// <summary>The beginning of a recording at one kind of place: what can be filmed there, and whether the drone can film now.</summary>
public class GameStateCapturable : GameStateBase
{
    /// <summary>Seconds in which the player gets ready and the drone takes off.</summary>
    const float GettingReady = 1;

    [Authored]
    VideoCreationData videoData = null!;

    [Authored]
    List<Screenplay> screenplays = [];

    [Authored]
    RecordingPoses poses = new();

    /// <summary>Where the player first chooses an item; empty for none.</summary>
    [Authored]
    StateName gameStateStorage;

    /// <summary>The trends of all items of this type in this space join every video made here.</summary>
    [Authored]
    InventorySpace EquipmentInventorySpace;

    [Authored]
    InventoryItemType EquipmentInventoryItemType;

    [Authored]
    bool ignoreScreenplayRequeriments;

    [Authored]
    PlayerAnimOverrider? playerAnimOverrider;

    protected virtual StateName Preparation => RecordingStates.Prepare;
    protected virtual ChannelType Channel => ChannelType.vidora;

    public List<Screenplay> GetScreenplays() => [.. screenplays];

    public override void OnEnterImpl()
    {
        videoData.ForgetSpotWhenOver();
        SetUpVideo();
        if (!DataManager.get.drone.CanBeginProject(videoData.ignoreDroneFeatures))
        {
            GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
            return;
        }

        TakePlaces();
        if (gameStateStorage.IsEmpty)
        {
            After(GettingReady, () => GameStateManager.get.ChangeGameState(Preparation));
            return;
        }
        GameStateManager.get.GetGameState<GameStateUIStorage>(gameStateStorage)?.channelType = Channel;
        GameStateManager.get.ChangeGameState(gameStateStorage);
    }

    void SetUpVideo()
    {
        videoData.Reset();
        (videoData.entryGameState, videoData.screenplays, videoData.poses) = (this, GetScreenplays(), poses);
        videoData.ignoreScreenplayRequeriments = ignoreScreenplayRequeriments;
        videoData.ApplyForcedTrends();
        if (EquipmentInventoryItemType == InventoryItemType.None)
            return;
        foreach (var row in DataManager.get.inventory.GetInventoryByType(EquipmentInventorySpace, EquipmentInventoryItemType))
            if (DataManager.get.db.ItemData.GetByID(row.id_item) is { } item)
                videoData.AddTrends([item.trend_0, item.trend_1, item.trend_2]);
    }

    void TakePlaces()
    {
        var player = PlayerManager.get.CharacterBase!;
        UIManager.get.HideHUD();
        // What they hold in town is in the video, too. Whoever works at home needs their hands.
        if (SceneManager.get.InHome || !player.IsStanding)
            PlayerManager.get.UnEquipItem();
        playerAnimOverrider?.Override();
        if (player.currentPositionAnchor.OrNull() is { } anchor)
            anchor.ApplyVODCameras();
        else
            // The place's own camera looks from the side on which it is open.
            player.Object.TurnTo(Quaternion.Identity, GettingReady / 2);
        DataManager.get.drone.GetDrone()?.MoveOutScreen();
        Performer.Play(player, poses.pPosePasive);
        if (videoData.targetCharacterBase.OrNull() is { } target)
            Performer.Play(target, poses.pPoseTargetIdle);
    }
}
