using System.Numerics;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Input;

namespace Clipcaster.Game.Videos;

/// <summary>What the viewers see: the player who cheers or flags, a guest, and the drone's cuts.</summary>
public sealed partial class GameStateChannelStream
{
    const int StreakToCheer = 6;
    const int CommentsPerShot = 5;
    const float GoodbyeAlone = 3;
    const float GoodbyeWithGuest = 4.5f;

    Performer player = null!;
    Performer? target;

    /// <summary>What the cameras follow. They look from behind it, so it stands with its back to the viewers.</summary>
    SceneObject? cameraMark;
    int lastCut;
    bool isExhausted;

    StreamingPoses Poses => ((GameStateStremable)videoData.entryGameState!).streamingPoses;

    /// <summary>With a guest, a higher multiplier is celebrated together.</summary>
    public void PlayComboAnimation(int combo)
    {
        if (target == null || combo < 2)
            return;
        SetAnimation(combo == 2 ? Poses.poseExtra1 : Poses.poseExtra2);
        target.Act(combo == 2 ? Poses.pPoseTargetExtra1 : Poses.pPoseTargetExtra2);
    }

    void TakePoses(Screenplay screenplay)
    {
        (isExhausted, lastCut) = (false, 0);
        Player.DisableWalking(disableNavMesh: true);
        screenplay.HandProps(Player);
        player = new Performer(Player, this);
        player.Hold(screenplay.pose.animation != "" ? screenplay.pose : videoData.poses.pPosePlaying);
        FlagIfExhausted();
        target = videoData.targetCharacterBase.OrNull() is { } guest && videoData.poses.pPoseTargetIdle.animator != null ? new Performer(guest, this) : null;
        target?.Hold(videoData.poses.pPoseTargetThink);
        cameraMark = new SceneObject("Stream")
        {
            Position = Player.Object.Position,
            Rotation = Player.Object.Rotation * Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI),
        };
    }

    void FlagIfExhausted()
    {
        if (isExhausted || !DataManager.get.energy.IsExhaust)
            return;
        isExhausted = true;
        player.Hold(Poses.poseExhausted);
    }

    /// <summary>Plays a gesture, unless the player is worn out.</summary>
    void SetAnimation(AnimationDefinition gesture)
    {
        if (!isExhausted)
            player.Act(gesture);
    }

    void PlayHappyAnimation()
    {
        if (target == null && Audience.comboStreak % StreakToCheer == 0)
            SetAnimation(Poses.poseHappy);
    }

    void PlayAngryAnimation()
    {
        SetAnimation(target == null ? Poses.poseAngry : Poses.poseExtra3);
        target?.Act(Poses.pPoseTargetExtra3);
    }

    /// <summary>Plays the goodbye and returns how many seconds it takes.</summary>
    float PlayEndAnimations(bool happy)
    {
        var (own, guests) =
            isExhausted ? (Poses.poseByeExhausted, Poses.pPoseTargetByeExhaust)
            : happy ? (Poses.poseHappy, videoData.poses.pPoseTargetBye)
            : (Poses.poseAngry, Poses.pPoseTargetByeBad);
        Player.hooksManager.OrNull()?.DespawnHooks();
        player.Act(own);
        target?.Act(guests);
        return target == null ? GoodbyeAlone : GoodbyeWithGuest;
    }

    void ChangeCameraIfDue()
    {
        if (isExhausted || Audience.TotalComments - lastCut < CommentsPerShot)
            return;
        lastCut = Audience.TotalComments;
        // From the other side viewers would see a back, and at a desk nothing but screens.
        var shot = GameHost.Current.Random.Pick([CameraType.CaptureCam, CameraType.CapturePortraitCam]);
        CameraManager.get?.EnableCamera(shot, cameraMark, cameraMark);
    }
}
