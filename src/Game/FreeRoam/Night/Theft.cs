using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.World;

namespace Clipcaster.Game.FreeRoam;

/// <summary>Who falls asleep away from home is robbed: of a thing, or of money when there is nothing worth taking.</summary>
public static class Theft
{
    // The loss is saved with the night, and told in the morning.
    [Provides]
    internal static readonly GlobalVars LostMoney = new("theft_lost_money"),
        LostItem = new("theft_lost_item");

    public static void CheckTheft()
    {
        var data = DataManager.get;
        data.saveGame.theft_Asleep = SceneManager.get.currentScene is not (SceneType.Home_Basic or SceneType.Wedding_Garden);
        if (!data.saveGame.theft_Asleep)
            return;
        Log.Info("You fell asleep outside, a theft happened");
        float limit = TheftLimit(data.saveGame.luck);
        string? item = TheftItems(data, limit);
        int sum = item == null ? (int)MathF.Min(data.money.GetMoney() / 2, limit) : 0;
        if (sum > 0)
            data.money.SpendMoney(sum);
        data.db.Variable.SetVariable(LostMoney, sum);
        data.db.VariableString.SetVariable(LostItem, item ?? "");
    }

    /// <summary>The luckier the player, the cheaper the loss.</summary>
    public static float TheftLimit(float luck) => MathHelpers.SetRange(luck, 1, 100, 200, 20);

    /// <summary>The drone comes to say once what happened. While it is broken, the player notices by themselves.</summary>
    public static void Tell(DialogueGraph report)
    {
        var save = DataManager.get.saveGame;
        if (!save.theft_Asleep)
            return;
        save.theft_Asleep = false;
        GameStateDialogue.LaunchWhenFree(report, ClipcasterID.Drone);
    }

    /// <summary>Takes one of the three dearest things in the bag that cost no more than the limit, and answers which.</summary>
    static string? TheftItems(DataManager data, float limit)
    {
        var candidates = new List<(Inventory Row, ItemData Item)>();
        foreach (var row in data.inventory.GetInventory(InventorySpace.Bag))
            if (
                Inventory.LoadItemData(new ItemID(row.id_item)) is { } item
                && item.price <= limit
                && item.unlock != UnlockType.Mission
                && data.inventory.CanDeleteItem(row.type, new ItemID(row.id_item))
            )
                candidates.Add((row, item));
        if (candidates.Count == 0)
            return null;
        var taken = GameHost.Current.Random.Pick(candidates.OrderByDescending(thing => thing.Item.price).Take(3).ToList());
        return data.inventory.RemoveItem(taken.Row, 1) ? taken.Item.id : null;
    }
}
