namespace Clipcaster.Game.Videos;

/// <summary>A feature the drone has.</summary>
public sealed class DroneFeatureUnlocked : DAOData<int>
{
    public DroneFeature value { get; set; }
}
