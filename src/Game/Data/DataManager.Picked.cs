using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Data;

public sealed partial class DataManager
{
    const string Picked = "Picked";

    readonly Dictionary<string, ItemID> pickedItems = [];
    readonly Dictionary<string, int> temporaryValues = [];
    int trashPicked;
    bool trashPickCompleted;

    /// <summary>The item that a spot of the scene is known to hold.</summary>
    public ItemID? PickedItemGet(string id) => pickedItems.GetValueOrDefault(id);

    /// <summary>Remembers what a spot holds. Picking up all the trash of a visit completes a challenge.</summary>
    public void PickedItemSet(string id, ItemID item)
    {
        bool isTrashPicked = item.val == Picked && pickedItems.TryGetValue(id, out var before) && IsTrash(before);
        pickedItems[id] = item;
        if (!isTrashPicked)
            return;
        trashPicked++;
        if (trashPickCompleted)
            return;
        int left = pickedItems.Values.Count(IsTrash);
        ShowAbovePlayer($"{trashPicked}/{left + trashPicked}");
        if (left > 0)
            return;
        trashPickCompleted = true;
        trends.ShowTrendActivePoint(TrendName.TrashtagChallenge, false, false);
    }

    public void ClearPickedItems()
    {
        pickedItems.Clear();
        trashPicked = 0;
        trashPickCompleted = false;
    }

    /// <summary>A number that lives until the next new game.</summary>
    public int GetTemporaryValue(string name) => temporaryValues.GetValueOrDefault(name);

    public void SetTemporaryValue(string name, int value) => temporaryValues[name] = value;

    public void ClearTemporaryValue(string name) => temporaryValues.Remove(name);

    static void ShowAbovePlayer(string text)
    {
        if (SpawnerManager.get.OrNull()?.Player is { } player)
            UIManager.get.OrNull()?.WorldTooltips?.GetWorldText(player.Id, player.Position)?.SetTooltipText(ClipcasterID.you, player, text, null);
    }

    static bool IsTrash(ItemID item) => item.val != Picked && item.val?.Contains("_trash_") == true;
}
