namespace Clipcaster.Game.World;

/// <summary>Shows what belongs to the quarter in which the player lives, such as the view from their window.</summary>
public sealed class TownScenery : QuorelInitializer
{
    [Authored]
    Dictionary<Town, SceneObject> byTown = [];

    protected override void InitImpl()
    {
        foreach (var (town, scenery) in byTown)
            scenery.SetActive(town == DataManager.get.saveGame.current_town);
    }
}
