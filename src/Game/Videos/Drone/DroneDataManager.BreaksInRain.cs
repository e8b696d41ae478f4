using Clipcaster.Game.Core;
using Clipcaster.Game.Items;
using Clipcaster.Game.Missions;

namespace Clipcaster.Game.Videos;

/// <summary>Which weather breaks the drone without the module for it, and how many seconds it bears that. Dron.Crash.cs shows it.</summary>
public sealed partial class DroneDataManager
{
    /// <summary>Seconds that the drone bears bad weather.</summary>
    [Authored]
    public float TimeResistBadWeatherSeconds = 3;

    /// <summary>Whether it lacks the module for this weather.</summary>
    public bool IsHarmedBy(Weather weather) =>
        weather switch
        {
            Weather.Rain or Weather.AcidRain or Weather.ElectricStorm => !IsFeatureUnlocked(DroneFeature.Waterproof),
            Weather.Snow => !IsFeatureUnlocked(DroneFeature.AntiFreeze),
            _ => false,
        };

    public void BreakDrone()
    {
        if (brokenVariable.IsSet && DroneState != ItemState.Fine)
            return;
        DroneState = ItemState.Broken;
        if (Row?.weather is Weather.Rain or Weather.AcidRain or Weather.ElectricStorm)
            MissionManager.get.AddMission(_missionRepairDrone, sendNotif: true);
        DroneBrokenEvent.Broadcast();
    }
}
