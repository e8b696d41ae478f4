using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Navigation;
using Clipcaster.Game.Characters;

namespace Clipcaster.Game.World;

/// <summary>The player's arrival in town: the tram comes in, they get off and greet whoever watches.</summary>
public sealed class TramWelcome : Component
{
    const string Tram = "Tram";

    /// <summary>Metres of rail that are seen.</summary>
    const float WayIn = 24;
    const float BrakeTime = 3.2f;

    /// <summary>In which there is nothing to see but the town and the sea.</summary>
    const float FirstLook = 1.4f;
    const float StepTime = 1.7f;

    FrameTask? playing;
    SceneObject? tram;
    Vector3 stop,
        spot;

    [Authored]
    SceneObject camera = null!;

    /// <summary>Where the camera ends up, near the player.</summary>
    [Authored]
    SceneObject nearView = null!;

    /// <summary>The tram's open door.</summary>
    [Authored]
    SceneObject door = null!;

    [Authored]
    AnimationDefinition greeting = null!;

    static SceneObject? Player => PlayerManager.get.PlayerGO;
    static SceneObject? Drone => SpawnerManager.get.Dron.OrNull();

    /// <param name="whenOut">Called when the player stands at the stop.</param>
    public void Play(Action whenOut) => playing = Run(Arrive(whenOut));

    /// <summary>Puts everything where it will be in the end.</summary>
    public void Skip()
    {
        playing?.Stop();
        Tween.KillAll(camera);
        (camera.Position, camera.Rotation) = (nearView.Position, nearView.Rotation);
        if (tram.Exists())
        {
            Tween.KillAll(tram);
            tram.LocalPosition = stop;
            tram.SetActive(true);
        }
        if (Player is { } player && playing != null)
        {
            Tween.KillAll(player);
            player.Position = spot;
            Show(player, true);
            Walk(false);
            BringDrone();
        }
    }

    IEnumerator<Wait?> Arrive(Action whenOut)
    {
        tram = Host.Scenes.FindObject(Tram);
        var player = Player;
        spot = player?.Position ?? default;
        if (player != null)
        {
            PlayerManager.get.DisableWalking();
            Show(player, false);
            Drone?.SetActive(false);
        }
        if (tram != null)
        {
            stop = tram.LocalPosition;
            tram.SetActive(false);
            yield return Wait.Seconds(FirstLook);
            tram.SetActive(true);
            tram.LocalPosition = stop with { X = stop.X + WayIn };
            tram.MoveLocallyTo(stop, BrakeTime).Eased(Ease.OutCubic);
            SoundManager.get.PlaySound("tram_arrival");
        }
        yield return Wait.Seconds(BrakeTime * 0.6f);
        camera.MoveTo(nearView.Position, BrakeTime).Eased(Ease.InOutCubic);
        camera.TurnTo(nearView.Rotation, BrakeTime).Eased(Ease.InOutCubic);
        yield return Wait.Seconds(BrakeTime * 0.4f);
        if (player != null)
        {
            player.Position = door.Position;
            Show(player, true);
            Walk(true);
            player.MoveTo(spot, StepTime).Eased(Ease.OutQuad);
            yield return Wait.Seconds(StepTime * 0.8f);
            Walk(false);
            BringDrone();
            yield return Wait.Seconds(StepTime * 0.2f);
            greeting.ReplaceAnimatorAndPlay(PlayerManager.get.animator, DataManager.get.clipcaster.sex);
        }
        whenOut();
    }

    /// <summary>It comes after the player, on the side where the picture has room for it.</summary>
    void BringDrone()
    {
        if (Drone is not { ActiveSelf: false } drone || Player is not { } player)
            return;
        // Switched off, since the drone's way is fixed here.
        drone.Get<NavAgent>()!.Enabled = false;
        drone.Position = spot - player.Right * 0.9f;
        drone.SetActive(true);
    }

    static void Show(SceneObject player, bool visible)
    {
        foreach (var body in player.GetAllInChildren<PlayerVisibility>(includeInactive: true))
            body.vanish = visible ? 0 : 1;
    }

    static void Walk(bool walks)
    {
        if (PlayerManager.get.animator is not { } animator)
            return;
        // The way is fixed here; the legs only follow it.
        animator.ApplyRootMotion = !walks;
        animator.SetFloat("Forward", walks ? 0.5f : 0);
    }
}
