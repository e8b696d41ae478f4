using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Input;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Videos;

/// <summary>A little scene that a story may put before a stream's result: the drone comes down, and both show how it went.</summary>
public sealed class GameStateStreamingResult : GameStateBase
{
    const float TurnTime = 0.4f;

    [Authored]
    AnimationDefinition animGoodScore = new(),
        animBadScore = new();

    [Authored]
    SoundName audioOnEnter;

    /// <summary>Seconds before and after the player's gesture.</summary>
    [Authored]
    float delayResult,
        delayEnd;

    public override void OnEnterImpl()
    {
        PlayerManager.get.SetLookAtCam(false);
        CameraManager.get?.DisableCameraControl();
        CameraManager.get?.BackToFollow();
        InputManager.get.PauseInputs();
        if (!audioOnEnter.IsEmpty)
            SoundManager.get.PlaySound(audioOnEnter);
        Run(PlayResult());
    }

    public override void OnExitImpl() => InputManager.get.RestoreInputs();

    IEnumerator<Wait?> PlayResult()
    {
        yield return Wait.Callback(done => PlayerManager.get.RestoreFromPosAnchorToWalking(done));
        var (player, drone) = (PlayerManager.get.CharacterBase!, DataManager.get.drone.GetDrone());
        PlayerManager.get.DisableWalking();
        player.Object.TurnTo(Quaternion.Identity, TurnTime);
        yield return Wait.Seconds(Math.Max(TurnTime + delayResult, drone?.MoveInScreen() ?? 0));

        var streams = DataManager.get.streaming;
        bool isPoor = streams.streamingInfo is { } stream && streams.IsPoor(stream);
        var gesture = isPoor ? animBadScore : animGoodScore;
        drone.OrNull()?.ShowMood(isGlad: !isPoor);
        Performer.Play(player, gesture);
        yield return Wait.Seconds(gesture.Duration + delayEnd);
        GameStateStreamingResultScreen.Open(dayEnded: false);
    }
}
