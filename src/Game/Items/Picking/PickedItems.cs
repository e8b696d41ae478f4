using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Items;

/// <summary>What lies at the spots of the town today, and what the player has picked up there. Clearing all litter starts a trend.</summary>
public sealed class PickedItems
{
    /// <summary>A town without litter shows it.</summary>
    [Provides]
    const TrendName CleanTown = TrendName.TrashtagChallenge;

    /// <summary>The value of a spot that has been emptied today.</summary>
    public const string Picked = "Picked";

    readonly Dictionary<string, ItemID> bySpot = [];
    readonly HashSet<string> taken = [];
    int litterPicked;
    bool isLitterCleared;

    public ItemID? Get(string spot) => bySpot.GetValueOrDefault(spot);

    public void Set(string spot, ItemID item)
    {
        bool isTaken = bySpot.TryGetValue(spot, out var before) && before.val != Picked && item.val == Picked;
        bySpot[spot] = item;
        if (!isTaken)
            return;
        taken.Add(before!.val!);
        if (IsLitter(before))
            CountLitter();
    }

    public bool HasTakenAll(string item)
    {
        if (!taken.Contains(item))
            return false;
        foreach (var left in bySpot.Values)
            if (left.val == item)
                return false;
        return true;
    }

    public void Clear()
    {
        bySpot.Clear();
        taken.Clear();
        litterPicked = 0;
        isLitterCleared = false;
    }

    void CountLitter()
    {
        litterPicked++;
        if (isLitterCleared)
            return;
        int left = bySpot.Values.Count(IsLitter);
        if (SpawnerManager.get.Player is { } player)
            UIManager
                .get.WorldTooltips?.GetWorldText(player.Id, player.Position)
                ?.SetTooltipText(ClipcasterID.you, player, LocaleManager.getLiteral("_ui_litter_picked", $"{litterPicked}/{left + litterPicked}"), null);
        if (left > 0)
            return;
        isLitterCleared = true;
        DataManager.get.trends.ShowTrendActivePoint(CleanTown, false, false);
    }

    static bool IsLitter(ItemID item) => item.val?.Contains("_trash_") == true;
}
