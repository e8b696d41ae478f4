namespace Clipcaster.Game.Items;

/// <summary>A shelf that fills with the games the player stores.</summary>
public sealed class GameCasesShelf : Component
{
    /// <summary>From the emptiest to the fullest; the last one with enough games shows.</summary>
    [Authored]
    List<ShelfStageData> stages = [];

    [Authored]
    InventorySpace space;

    protected override void WhenStarted() => StorageUpdated(null);

    public void StorageUpdated(GameEventData? eventData)
    {
        int games = 0;
        foreach (var row in DataManager.get.db.Inventory.GetInventory(space))
            games += row.amount;
        var shown = stages.FindLast(stage => stage.minGames <= games);
        foreach (var stage in stages)
            stage.gameObject.SetActive(stage == shown);
    }
}

public sealed class ShelfStageData
{
    [Authored]
    public int minGames;

    [Authored]
    public SceneObject gameObject = null!;
}
