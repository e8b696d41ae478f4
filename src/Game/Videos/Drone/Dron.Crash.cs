using Clipcaster.Engine.Animation;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Videos;

/// <summary>How the player's drone comes down in rain and snow. DroneDataManager.BreaksInRain.cs has the rule.</summary>
public sealed partial class Dron
{
    const string Breaking = "Drone_base_breaking";
    const float SputterTime = 3.75f;
    const float SmokeTime = 2;

    [Authored]
    SceneObject explosion = null!;

    /// <summary>The seconds of bad weather that the drone still bears. They never grow again. Only the player's drone counts them.</summary>
    float timeResistBadWeatherLeft = float.PositiveInfinity;
    FrameTask? breakingDown;

    static bool IsWeatherHarmful => SceneManager.get.IsOutdoors && DataManager.get.drone.IsHarmedBy(DataManager.get.saveGame.weather);

    bool itsBreaking => breakingDown != null;

    void BearWeather()
    {
        // It has lines to say in a scene, and the player could not take it out of the rain.
        if (!IsWeatherHarmful || GameStateManager.get.IsInHeartScene || (timeResistBadWeatherLeft -= Host.Clock.Delta) > 0)
            return;
        breakingDown = Run(BreakDown());
        DataManager.get.drone.BreakDrone();
    }

    IEnumerator<Wait?> BreakDown()
    {
        agent.ResetPath();
        SoundManager.get.PlaySound("broken", Object.Position, delay: 1, spatial: 1, pitch: 1);
        Move(Breaking);
        Climb(flyingPlace with { Y = 0.2f }, SputterTime, Ease.InCubic, () => explosion.SetActive(true));
        yield return Wait.Seconds(SputterTime + 0.1f);
        cosmetic.SetActive(false);
        if (!DataManager.get.drone.IsRepairAMission)
            NotificationManager.get.AddError("_error_drone_broke_down");
        yield return Wait.Seconds(SmokeTime);
        Object.Destroy();
    }

    /// <summary>Flies on, when repaired before it has quite come down.</summary>
    void Recover()
    {
        breakingDown?.Stop();
        climbing?.Kill();
        (breakingDown, timeResistBadWeatherLeft) = (null, DataManager.get.drone.TimeResistBadWeatherSeconds);
        explosion.SetActive(false);
        cosmetic.SetActive(true);
    }
}
