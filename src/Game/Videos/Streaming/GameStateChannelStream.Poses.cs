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

    /// <summary>Degrees to the player's side from which the third camera looks: past the desk, and still at their face.</summary>
    const float Aside = -30;

    /// <summary>What the cameras follow. They look from behind it, so it stands with its back to the viewers.</summary>
    SceneObject? cameraMark;

    /// <summary>What the third camera follows, which looks from before it.</summary>
    SceneObject? sideMark;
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
        (cameraMark, sideMark) = (Mark(180), Mark(Aside));

        static SceneObject Mark(float degrees) =>
            new("Stream") { Position = Player.Object.Position, Rotation = Player.Object.Rotation * ValueText.Turn(0, degrees, 0) };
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
        var shot = GameHost.Current.Random.Pick([CameraType.CaptureCam, CameraType.CapturePortraitCam, CameraType.CaptureBackCam]);
        var mark = shot == CameraType.CaptureBackCam ? sideMark : cameraMark;
        CameraManager.get?.EnableCamera(shot, mark, mark);
    }
}
