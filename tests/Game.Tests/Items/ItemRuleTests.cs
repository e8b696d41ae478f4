/*
 * Checks the rules around items that need little more than table rows: when stores offer them, who
 * may receive them, what they cost, and how skills and workbenches advance. Each test starts its
 * own ItemGame, loads or writes the few rows it needs and asks the data classes directly. Most
 * expected values are small sums that can be followed by hand.
 */
using Clipcaster.Game.Career;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Tests.Items;

public class ItemRuleTests
{
    [Fact]
    public void Stores_offer_an_item_when_its_time_has_come()
    {
        using var game = new ItemGame();
        // The rows hold some odd input on purpose: \"Someday\" among the days and the tag
        // \"nothing\", which has no set. Neither may keep the valid entries beside it from
        // working.
        game.Load(
            """
            ###ItemData
            id	unlock	release_day	release_season	timeframe_style	using_specified_day	days	collection	filter_tags
            plain	None
            autumn_game	Calendar	5	Summer	Advanced	True	Monday, Someday,Tuesday
            reward	Mission
            ticket	VexoTicketsUnlock
            zen_lamp	None						Zen
            set_hat	None							nothing,hats

            ###ItemCollectionsData
            id	unlock
            Zen	Mission

            ###ItemSets
            id	name
            hats	Hats

            """
        );
        Assert.Equal(["plain"], Offered(0));
        // Summer begins on day 28, a Monday.
        Assert.Equal(["plain"], Offered(33));
        // Day 35 is a Monday after the fifth of Summer, so release date and weekday both fit. Day
        // 33 was a Saturday and day 37 is a Wednesday, which the list doesn't name.
        Assert.Equal(["plain", "autumn_game"], Offered(35));
        Assert.Equal(["plain"], Offered(37));

        game.db.UnlockedItems.Unlock("ticket");
        game.Items.UnlockItemCollection(ItemCollection.Zen);
        game.Items.UnlockItemSet("hats");
        // Three ways of unlocking take effect: by the item's own id, by its collection and by its
        // set. The reward stays hidden because nothing unlocked it, and autumn_game because day 0
        // is too early.
        Assert.Equal(["plain", "ticket", "zen_lamp", "set_hat"], Offered(0));

        string[] Offered(float day) =>
            [
                .. new[] { "plain", "autumn_game", "reward", "ticket", "zen_lamp", "set_hat" }.Where(id =>
                    game.db.ItemData.GetByID(id)!.IsAvailableInStore(new GameDateTime(day))
                ),
            ];
    }

    /// <summary>
    /// After the receiver come the answers for giving it to Reme, deleting it and giving it to the
    /// player. Only AllReceivers allows deletion here, while the player may have the item in each
    /// case, even with NoneReceiver.
    /// </summary>
    [Theory]
    [InlineData("", true, false, true)]
    [InlineData("AllReceivers", true, true, true)]
    [InlineData("NoneReceiver", false, false, true)]
    [InlineData("Reme,Nobody", true, false, true)]
    [InlineData("Edgar", false, false, true)]
    public void The_receiver_column_says_who_may_have_an_item(string receiver, bool reme, bool delete, bool player)
    {
        using var game = new ItemGame();
        var item = new ItemData { id = "x", receiver = receiver };
        Assert.Equal((reme, delete, player), (item.CanGiveIt(ClipcasterID.Reme), item.CanDeleteIt(), item.CanGiveIt(ClipcasterID.you)));
    }

    [Fact]
    public void The_biggest_cut_counts_until_its_last_day()
    {
        using var game = new ItemGame();
        var cuts = game.db.ItemDiscounts;
        // The arguments are the percentage and the last day: 30 % to day 5, beside 10 % to day 9.
        cuts.CreateSpecificItemDiscount(new("test_game"), 30, 5);
        cuts.CreateSpecificItemDiscount(new("test_game"), 10, 9);
        cuts.CreateItemTypeDiscount(InventoryItemType.Torso, 15, 9);
        // This row sets what the badge is worth, 25 %; the next line makes the player hold it at
        // that tier.
        game.Load("###Badges\nid\tbadge_type\ttier\tvalue\n1\tGamer\t1\t25\n");
        game.db.CurrentBadges.Save(new() { badge_type = BadgeType.Gamer, current_tier = 1 });

        game.Now = 5.9f;
        // Day 5 counts to its end. The larger cut applies alone: 1000 less 30 % is 700, not 600 as
        // with both together.
        Assert.Equal(700, Price("test_game", InventoryItemType.VideoGame, 1000));
        // The badge takes its share of the reduced price: 700 less 25 % is 525.
        Assert.Equal(525, cuts.CalculateItemDiscount(1000, "test_game", InventoryItemType.VideoGame, BadgeType.Gamer));
        Assert.Equal(1000, Price("other", InventoryItemType.None, 1000));
        // 99 less 15 % is 84.15, and the result is rounded up.
        Assert.Equal(85, Price("test_shirt", InventoryItemType.Torso, 99));
        game.Now = 6;
        // The 30 % has run out, so the smaller cut, good to day 9, now counts.
        Assert.Equal(900, Price("test_game", InventoryItemType.VideoGame, 1000));

        float Price(string id, InventoryItemType type, float price) => cuts.CalculateItemDiscount(price, id, type, BadgeType.None);
    }

    [Fact]
    public void Skills_open_step_by_step()
    {
        using var game = new ItemGame();
        game.Load("###Skills\nid\tbranch\ttier\tprice\nHype\tStreamer\t1\t1\nSpammer\tStreamer\t2\t2\nCrush\tRRPP\t2\t0\n");
        DataManager.get.saveGame.skill_points = 2;
        var (first, second, other) = (game.db.Skills.GetByID(SkillId.Hype)!, game.db.Skills.GetByID(SkillId.Spammer)!, game.db.Skills.GetByID(SkillId.Crush)!);
        foreach (var skill in (Skills[])[first, second, other])
            skill.Setup();
        // Two points would pay for it, so the refusal comes from the first tier still being
        // closed.
        Assert.False(second.Unlock());
        Assert.True(first.Unlock());
        Assert.False(first.Unlock());
        // Opening tier 1 brings only its own branch within reach. Crush costs nothing, but no
        // skill of its branch is open yet.
        Assert.Equal((TreeTalentState.Unlocked, TreeTalentState.Reachable, TreeTalentState.Locked), (first.State, second.State, other.State));
    }

    [Fact]
    public void Workbenches_only_get_better()
    {
        using var game = new ItemGame();
        game.db.WorkbenchConfig.SetConfigValue(WorkbenchParamKey.GamingStorageSpace, 8, true);
        // The lower value comes last and must not replace the 8.
        game.db.WorkbenchConfig.SetConfigValue(WorkbenchParamKey.GamingStorageSpace, 2, true);
        Assert.Equal(8, game.db.WorkbenchConfig.GetConfigValue(WorkbenchParamKey.GamingStorageSpace));
        var bench = new ItemID("Workbench_PC");
        foreach (int level in (int[])[-1, 2, 1])
            game.db.WorkbenchesTiers.AddWorkbenchTierLvl(bench, level);
        Assert.Equal(2, game.db.WorkbenchesTiers.GetWorkbenchTierLvl(bench));
    }
}
