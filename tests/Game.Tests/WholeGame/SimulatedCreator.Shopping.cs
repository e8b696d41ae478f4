/*
 * Decides what a simulated player buys, and in what order. GoShopping is the regular round, and as
 * the budgets are worked out from the present balance whenever they are read, each stage gets only
 * what the earlier ones left. Purchases run inside Pay, which measures what they cost and adds it
 * to the running total; ImproveTheHome also books its share in spentOnHome, which in turn limits
 * HomeBudget. EatUpTo and Stock buy outside that round, the first bound by no budget, the second
 * by Spare.
 */
using Clipcaster.Game.Career;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.House;
using Clipcaster.Game.Items;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Tests.WholeGame;

/// <summary>What the money goes into. Half of it is the home's; the rest buys the computer, skills and the Depot.</summary>
sealed partial class SimulatedCreator
{
    const int LunchMoney = 80;

    static readonly InventoryItemType[] sockets = [InventoryItemType.CPU, InventoryItemType.RAM, InventoryItemType.HDD, InventoryItemType.GPU];

    /// <summary>Pieces for which the present home has had no room.</summary>
    readonly HashSet<(string Piece, HouseLevel Home)> tooLarge = [];
    /// <summary>
    /// Grows only by what Pay reports in ImproveTheHome, so that half of the earnings minus this is
    /// what the home may still claim.
    /// </summary>
    float spentOnHome;

    static bool HasGamingCorner => Data.inventory.HasItem(new ItemID("Workbench_Gaming"), InventorySpace.HomeSpace);

    /// <summary>
    /// Negative once less than the lunch money is left, and then nothing with a price passes a
    /// budget check.
    /// </summary>
    static float Spare => Data.money.GetMoney() - LunchMoney;
    float HomeBudget => Math.Min(Spare, Earned / 2 - spentOnHome);
    /// <summary>
    /// With 1080 in hand, 3000 earned and 1200 spent on the home, Spare is 1000, HomeBudget 300 and
    /// this 700. A negative HomeBudget counts as 0, or it would raise this above Spare. Once the
    /// home has no next level, nothing is held back for it.
    /// </summary>
    float OtherBudget => Data.house.HasNextLevel ? Spare - Math.Max(0, HomeBudget) : Spare;

    void GoShopping()
    {
        Pay(KeepTheComputerFit);
        if (Data.saveGame.weather == Weather.Snow && !Data.drone.IsFeatureUnlocked(DroneFeature.AntiFreeze))
            Pay(BuyAntifreeze);
        if (Day < 2)
            return;
        Pay(LearnSkills);
        // Not wrapped in Pay, since it calls Pay itself for each purchase; a second layer would
        // count the same money twice in spent.
        ImproveTheHome();
        if (wantsCrew)
            Pay(BuildTheDepot);
    }

    /// <summary>
    /// Returns the drop in the balance across the purchase, so one that is refused costs 0 and
    /// callers need not know the price.
    /// </summary>
    float Pay(Action purchase)
    {
        float before = Data.money.GetMoney();
        purchase();
        spent += before - Data.money.GetMoney();
        return before - Data.money.GetMoney();
    }

    static IEnumerable<ItemData> OnSale(Func<ItemData, bool> isWanted) =>
        Data
            .db.ItemData.Fill()
            .Where(item => isWanted(item) && item.IsAvailableInStore(TimeManager.get.Time) && item.required_level <= Data.vidoraChannel.clipcaster_level);

    bool Buy(string id, InventorySpace space) => Data.inventory.BuyItem(Inventory.LoadItemPrefab(id)!, space, 1, 0) == EPurchaseStatus.Success;

    void EatUpTo(int energy)
    {
        while (!Data.energy.HasEnergy(energy))
            Pay(() =>
            {
                // A refused purchase must end the run here, because without food the energy never
                // rises and the loop would not end.
                Assert.True(Buy("item_food_sandwich", InventorySpace.Bag), "No money for lunch.");
                Data.inventory.GetItemInventory(new ItemID("item_food_sandwich"), InventorySpace.Bag)!.LoadItem()!.Get<ItemActionFood>()!.Eat();
                BeFree();
            });
    }

    /// <summary>The game's row on the shelf, bought with its console if need be. The oldest makes room.</summary>
    Inventory? Stock(ItemData title)
    {
        // The console comes first in the list. If the game itself then proves too dear, the result
        // is null but the console stays on its shelf.
        var console = Inventory.LoadItemPrefab(title.id)!.Get<ItemRequeriments>()!.requiredItems[0];
        foreach (var (id, shelf) in new[] { (console, InventorySpace.WorkbenchConsole), (title.ItemID, InventorySpace.WorkbenchGaming) })
        {
            if (Data.inventory.HasItem(id, shelf))
                continue;
            if (Inventory.LoadItemData(id)!.price > Spare)
                return null;
            if (Data.db.Inventory.SpaceIsFull(shelf))
                Data.inventory.RemoveItem(Data.inventory.GetInventory(shelf)[0], 1);
            Pay(() => Buy(id.ToString(), shelf));
        }
        return Data.inventory.GetItemInventory(title.ItemID, InventorySpace.WorkbenchGaming);
    }

    /// <summary>Everybody replaces what broke; the keen also what a better part would outdo.</summary>
    void KeepTheComputerFit()
    {
        foreach (var socket in sockets)
        {
            var fitted = Data.inventory.GetInventoryByType(InventorySpace.WorkbenchComputer, socket);
            // Null means that there is a free socket to fill. Otherwise a broken part scores 0 and
            // so goes before any intact one with a price.
            var weakest = ComputerSockets.HasFreeOneFor(socket) ? null : fitted.MinBy(row => row.item_state == ItemState.Broken ? 0 : PriceOf(row));
            int worth = weakest is null or { item_state: ItemState.Broken } ? 0 : PriceOf(weakest);
            var better = OnSale(part => part.type == socket && part.price > worth && part.price <= OtherBudget).OrderBy(part => part.price);
            // Sorted by rising price, so the keen take the dearest part they can afford: with 700
            // to spend and a part worth 200 fitted, one for 650 wins over one for 300. Others take
            // the cheapest, and only for a broken part; a free socket they leave empty.
            if (
                (
                    habits.IsKeen ? better.LastOrDefault()
                    : weakest != null && worth == 0 ? better.FirstOrDefault()
                    : null
                )
                is not { } choice
            )
                continue;
            Data.inventory.RemoveItem(weakest, 1);
            Buy(choice.id, InventorySpace.WorkbenchComputer);
        }
        if (
            habits.IsKeen
            && !VideoEffectUtility.IsEffectAvailable(VideoEffect.Wipe)
            && VideoEffectUtility.GetEffectPurchaseCost(VideoEffect.Wipe) is var price
            && price <= OtherBudget
        )
        {
            Data.money.SpendMoney(price);
            VideoEffectUtility.PurchaseEffect(VideoEffect.Wipe);
        }

        static int PriceOf(Inventory row) => Data.db.ItemData.GetByID(row.id_item)!.price;
    }

    /// <summary>
    /// Goes by whether the money can be spent at all, not by OtherBudget, and adds the module only
    /// once it is paid for.
    /// </summary>
    static void BuyAntifreeze()
    {
        var module = Inventory.LoadItemPrefab("item_dronefeature_antifreeze")!;
        if (Data.money.SpendMoney(module.price))
            Data.drone.AddFeature(module);
    }

    /// <summary>First what helps the videos that this player makes.</summary>
    void LearnSkills()
    {
        var (gaming, computer) = (Data.WorkbenchTrees.GetTree(new ItemID("Workbench_Gaming"))!, Data.WorkbenchTrees.GetTree(new ItemID("Workbench_PC"))!);
        computer.TryUnlockTree();
        if (!gaming.IsBought && gaming.TryUnlockTree())
        {
            gaming.InstallWorkbench();
            Assert.True(game.PutDownAnywhere(), "The gaming corner does not fit into the first home.");
        }
        var screenplays = Data.ScreenplayTrees.screenplayTrees.SelectMany(tree => tree.Nodes).Cast<ScreenplayNodeData>();
        List<NodeData> wanted = [.. screenplays.Where(node => atTheComputer.Append("Gameplay").Append("FirstVlog").Contains(node.screenplayUnlock.Name))];
        if (habits.IsKeen)
            wanted.AddRange([.. computer.Nodes, .. gaming.Nodes]);
        // Searches from the start after each purchase, since money and prices have changed.
        // Screenplays stand first in the list, so they win over the nodes of the trees.
        while (wanted.Find(node => node.CanAffortNextPurchase() == ResultCanBuySmth.CanBuyIt && node.NextPrice.Money <= OtherBudget) is { } next)
            next.Purchase();
    }

    /// <summary>Furniture and finer parts until the home has the best rank of its size, then the next size.</summary>
    void ImproveTheHome()
    {
        var (points, home) = (Data.homeSetupManager, Data.saveGame.house_level);
        while (points.GetCurrentRank(points.GetSetupPoints()) < points.GetRankLimit())
        {
            // Floor is as scarce as money, and a second piece of a kind comes only when the catalogue has nothing new.
            var offer = OnSale(piece => GainOf(piece) > 0 && !tooLarge.Contains((piece.id, home)));
            // False sorts before true, so kinds not yet in the home come first, and cost per point
            // decides among equals.
            if (offer.MinBy(piece => (Data.inventory.HasItem(piece.ItemID, InventorySpace.HomeSpace), Cost(piece))) is not { } choice)
                break;
            // Returns rather than breaks: the money is saved for this piece, and the next size of
            // home is not considered either. Only a reached rank or an empty offer leads on to the
            // upgrade below.
            if (choice.price > HomeBudget)
                return;
            var piece = Inventory.LoadItemPrefab(choice.id)!;
            if (BenchFor(choice) is { } bench)
            {
                spentOnHome += Pay(() => Data.inventory.PurchaseWorkbenchFurniture(piece, bench.config.id));
                TestGame.Home.ReplaceWorkbenchPart(piece, bench, -1);
                continue;
            }
            // A piece lying unused is taken before another is paid for.
            if (!Data.inventory.MoveFurnitureToHomeSpace(piece, InventorySpace.FurnitureUnused, -1))
                spentOnHome += Pay(() => Data.inventory.PurchaseFurniture(piece, -1));
            // Without this note the same piece would be chosen again on the next pass. It holds
            // for this size of home only, so a larger one gets a new try.
            if (!game.PutDownAnywhere())
                tooLarge.Add((choice.id, home));
        }
        if (!Data.house.IsUpgradePending && Data.house.UpgradePrice <= HomeBudget)
            spentOnHome += Pay(() => Data.house.IncrementHouse());

        // Floor counts as 10 per square: a new piece for 200, 2 by 3 in size and worth 20 points,
        // costs (200 + 60) / 20 = 13 a point. For a kind already in the home the price is left
        // out. The offer admits only gains above 0, so the division holds.
        static float Cost(ItemData piece) =>
            ((Data.inventory.HasItem(piece.ItemID, InventorySpace.HomeSpace) ? 0 : piece.price) + 10f * piece.width * piece.height) / GainOf(piece);

        static Item? BenchFor(ItemData part) => TestGame.Home.Pieces.FirstOrDefault(bench => HomeRows.GetPartType(bench.furnitureType) == part.sub_type);

        // A bench part replaces the present one, so only the difference counts: 30 points over 20
        // gain 10, and the same part again gains 0 and drops out of the offer.
        static int GainOf(ItemData piece) =>
            BenchFor(piece) != null ? piece.home_points - (TestGame.Home.GetCurrentWorkbenchPart(piece.type)?.homePoints ?? 0)
            : piece is { type: not InventoryItemType.Workbench, width: > 0, price: > 0 } ? piece.home_points
            : 0;
    }

    /// <summary>What the crew needs is saved up for. The rest of the Depot waits until the home is as large as can be.</summary>
    void BuildTheDepot()
    {
        var (network, plans) = (Data.network, Data.db.NetworkUpgradeUnlocked);
        if (network.RequiredNetworkRoomMoney <= OtherBudget)
            network.BuyNextNetworkLevel();
        NetworkUpgradeId[] forTheCrew = [NetworkUpgradeId.VideoTerminal, NetworkUpgradeId.ClipcasterSlot];
        // Union drops repeats, so the crew's two upgrades stay in front when the others join them.
        foreach (var upgrade in Data.house.HasNextLevel ? forTheCrew : forTheCrew.Union(NetworkManager.AllUpgrades))
        {
            if (plans.GetNextLevel(upgrade) is not { } next || next.room_level > network.NetworkRoomLevel)
                continue;
            // Ends the round instead of trying the next upgrade, so that a cheaper one further on
            // can't eat up the savings.
            if (next.currency > OtherBudget)
                return;
            network.AddUpgradeToBuild(upgrade);
        }
    }
}
