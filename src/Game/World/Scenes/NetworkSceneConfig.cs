namespace Clipcaster.Game.World;

/// <summary>The creators' house, which looks like the largest room that the player has built.</summary>
public sealed class NetworkSceneConfig : MultipleSceneConfig
{
    protected override string? GetArtSceneName() => DataManager.get.network.GetMaxNetworkRoom()?.room_scene;
}
