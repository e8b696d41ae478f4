namespace Clipcaster.Game.Career;

/// <summary>What a room adds to the Depot's front.</summary>
public sealed class NetworkRoomScenery : NetworkScenery
{
    protected override int LevelBuilt => Network.NetworkRoomLevel;
    protected override bool IsNextUnderWay => !Network.IsBuildingCompleted();
}
